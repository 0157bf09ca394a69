import { parseArgs } from 'node:util';
import { BrowserHands } from '../tests/BrowserHands';
import { BuildPage } from '../tests/BuildPage';
import { HeadlessHands } from '../tests/HeadlessHands';
import { Player } from '../tests/Play';
import { SaveAt } from '../tests/Saves';
import { BeginningOf, type Chapter, chapters, EndOf, PlayOn, type Turn, turns } from '../tests/walks/Story';
import { Print } from './Print';

/**
 * Plays a chapter by its hints, and prints each step: `npm run play Chapter1`. After a lone `--`, `--from PowerUp` says
 * at which turn of the story to begin, and `--browser` shows it all in a window, in real time.
 */
const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: { from: { type: 'string' }, browser: { type: 'boolean' } },
});
const chapter = OneOf(positionals[0], Object.keys(chapters) as Chapter[], 'chapter');
const from = values.from ? OneOf(values.from, Object.keys(turns) as Turn[], 'turn') : BeginningOf(chapter);

const began = performance.now();
const player = await (values.browser ? StartInWindow() : HeadlessHands.Start(await SaveAt(from), Print));
await player.Continue();
await PlayOn(player, EndOf(chapter), async (turn) => Print(`\n${turn}`));
Print(`${player.story.length} steps in ${((performance.now() - began) / 1000).toFixed(1)} s`);
await player.Close();
process.exit();

async function StartInWindow() {
    const forget = await BuildPage();
    process.once('exit', forget);
    const { hands } = await BrowserHands.Start({ width: 1120, height: 504, isLive: true, isShown: true });
    await hands.Remember(await SaveAt(from));
    return new Player(hands, Print);
}

function OneOf<T extends string>(name: string | undefined, names: readonly T[], what: string) {
    const found = names.find((one) => one === name);
    if (found) return found;
    console.error(`There is no ${what} ${name ?? 'without a name'}. There are: ${names.join(', ')}.`);
    process.exit(1);
}
