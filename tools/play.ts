import { rmSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { BuildPage } from '../tests/BuildPage';
import { BrowserHands } from '../tests/player/BrowserHands';
import { HeadlessHands } from '../tests/player/HeadlessHands';
import { Player } from '../tests/player/Play';
import { SaveAt } from '../tests/player/Saves';
import { StartLate } from '../tests/player/Trouble';
import { BeginningOf, type Chapter, chapters, EndOf, PlayOn, type Turn, turns } from '../tests/walks/Story';
import { OneOf, OrGiveUp } from './Command';
import { Print } from './Print';

/**
 * Plays a chapter by its hints, and prints each step: `npm run play Chapter1`; without a name, the whole game. After a
 * lone `--`, `--from PowerUp` says at which turn of the story to begin and `--to IronPaper` at which to end. `--browser`
 * shows it all in a window, in real time; `--pictures` leaves in build/play/ what the player sees after each step, under
 * its number; with `--late 4` each file comes up to four seconds late.
 */
const { values, positionals } = OrGiveUp(() =>
    parseArgs({
        allowPositionals: true,
        options: {
            from: { type: 'string' },
            to: { type: 'string' },
            browser: { type: 'boolean' },
            pictures: { type: 'boolean' },
            late: { type: 'string' },
        },
    }),
);
const names = Object.keys(chapters) as Chapter[];
const chapter = positionals[0] ? OneOf(positionals[0], names, 'chapter') : undefined;
const from = TurnOf(values.from) ?? BeginningOf(chapter ?? 'Prologue');
const to = TurnOf(values.to) ?? EndOf(chapter ?? 'Ending');

const began = performance.now();
const player = await (values.browser || values.pictures
    ? StartInBrowser()
    : values.late
      ? StartLate(from, Number(values.late), Print)
      : HeadlessHands.Start(await SaveAt(from), Print));
await player.Continue();
await PlayOn(player, to, async (turn) => Print(`\n${turn}`));
Print(`${player.story.length} steps in ${((performance.now() - began) / 1000).toFixed(1)} s`);
await player.Close();
process.exit();

async function StartInBrowser() {
    const forget = await BuildPage();
    process.once('exit', forget);
    const isShown = values.browser === true;
    const { hands } = await BrowserHands.Start({ width: 1120, height: 504, isLive: isShown, isShown });
    await hands.Remember(await SaveAt(from));
    if (!values.pictures) return new Player(hands, Print);
    rmSync('build/play', { recursive: true, force: true });
    const player = new Player(hands, (step) => Print(`${player.story.length} ${step}`));
    player.AfterStep = async () => {
        // Who sings has no time for pictures.
        if (player.story.at(-1)?.includes('note_')) return;
        // What has been touched comes to rest.
        await player.Wait(0.8);
        await hands.Photograph({ path: `build/play/${player.story.length}.png` });
    };
    return player;
}

function TurnOf(name: string | undefined) {
    return name === undefined ? undefined : OneOf(name, Object.keys(turns) as Turn[], 'turn');
}
