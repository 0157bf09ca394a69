import { afterEach, expect, test, vi } from 'vitest';
import { UIKeys } from '../src/view/UIKeys';
import { UIMgr } from '../src/view/UIMgr';
import { ReadBuiltAsset } from './DiskFiles';
import { StartAt } from './Saves';
import { KillEverywhere } from './Trouble';
import { BeginningOf, type Chapter, chapters, EndOf, PlayOn } from './walks/Story';

const names = Object.keys(chapters) as Chapter[];

afterEach(() => vi.restoreAllMocks());

/** Every step by which the story goes on, each chapter from its own save to the beginning of the next. */
test.each(names)('%s can be played to its end by its hints, killed once in every situation', async (chapter) => {
    const opened = vi.spyOn(UIMgr.prototype, 'New');
    const player = await StartAt(BeginningOf(chapter));
    const situations = KillEverywhere(player);
    await PlayOn(player, EndOf(chapter));
    expect(situations.size).toBeGreaterThan(0);
    await player.Close();
    const seen = new Set(opened.mock.calls.map(([{ name }]) => name));
    const missed = ScreensOf(chapter).filter((name) => !seen.has(name));
    // The last chapter may have rooms to which the story does not lead yet.
    const help = 'add a step to the walk, or to tests/walks/Clues.ts what only shows the answer of a lock';
    if (chapter !== names.at(-1)) expect(missed, help).toEqual([]);
});

function ScreensOf(chapter: Chapter) {
    const drawn = Object.values(UIKeys).filter(({ key }) => ReadBuiltAsset(`${key}.json`));
    return drawn.filter(({ key }) => key.startsWith(`${chapter}/`)).map(({ name }) => name);
}
