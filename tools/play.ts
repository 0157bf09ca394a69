import { readdirSync } from 'node:fs';
import { HeadlessHands } from '../tests/HeadlessHands';
import type { Player } from '../tests/Play';

/** Plays a walkthrough of tests/walks/ without a screen and prints each step: `npm run play Prologue`. */
const [, , name = ''] = process.argv;
const walks = readdirSync('tests/walks').map((file) => file.replace(/\.ts$/, ''));
if (!walks.includes(name)) {
    console.error(`There is no walk ${name}. There are: ${walks.join(', ')}.`);
    process.exit(1);
}
const { Walk } = (await import(`../tests/walks/${name}.ts`)) as { Walk: (player: Player) => Promise<void> };
const began = performance.now();
const player = await HeadlessHands.Start(undefined, (step) => console.log(step));
await Walk(player);
console.log(`${name}: ${player.story.length} steps in ${((performance.now() - began) / 1000).toFixed(1)} s`);
