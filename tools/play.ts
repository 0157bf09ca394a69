import { parseArgs } from 'node:util';
import { StartAt } from '../tests/Saves';
import { BeginningOf, type Chapter, chapters, EndOf, PlayOn, type Turn, turns } from '../tests/walks/Story';

/**
 * Plays a chapter by its hints, without a screen, and prints each step: `npm run play Chapter1`, or from any turn of
 * the story on: `npm run play Chapter1 -- --from PowerUp`.
 */
const { values, positionals } = parseArgs({ allowPositionals: true, options: { from: { type: 'string' } } });
const chapter = OneOf(positionals[0], Object.keys(chapters) as Chapter[], 'chapter');
const from = values.from ? OneOf(values.from, Object.keys(turns) as Turn[], 'turn') : BeginningOf(chapter);

// The game's own log would stand between the steps.
console.info = () => {};
const began = performance.now();
const player = await StartAt(from, (step) => console.log(step));
await PlayOn(player, EndOf(chapter), async (turn) => console.log(`\n${turn}`));
console.log(`${player.story.length} steps in ${((performance.now() - began) / 1000).toFixed(1)} s`);
process.exit();

function OneOf<T extends string>(name: string | undefined, names: readonly T[], what: string) {
    const found = names.find((one) => one === name);
    if (found) return found;
    console.error(`There is no ${what} ${name ?? 'without a name'}. There are: ${names.join(', ')}.`);
    process.exit(1);
}
