import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { UIKeys } from '../../src/view/UIKeys';
import { UIMgr } from '../../src/view/UIMgr';
import { ReadBuiltAsset } from '../outside/DiskFiles';
import { ReadExamples, WatchExamples } from '../player/Examples';
import { StartLate } from '../player/Trouble';
import { BeginningOf, type Chapter, chapters, EndOf, PlayOn } from './Story';

const names = Object.keys(chapters) as Chapter[];

/** The names of all screens that somebody has opened on their way. */
const seen = new Set<string>();

afterEach(() => vi.restoreAllMocks());

/**
 * A screen that comes late has not heard what was said before: it must know by itself what to do. Nor does it show what
 * the artist has only drawn as an example.
 */
test.each(names)('%s can be played where every file comes seconds late', async (chapter) => {
    const opened = vi.spyOn(UIMgr.prototype, 'New');
    const player = await StartLate(BeginningOf(chapter), 4);
    onTestFinished(WatchExamples());
    await player.Continue();
    await PlayOn(player, EndOf(chapter));
    await player.Close();
    expect(ReadExamples()).toEqual([]);
    for (const [{ name }] of opened.mock.calls) seen.add(name);
});

/** Later chapters open what was shut in earlier ones. */
test('the walks open every screen', () => {
    const screens = names.flatMap(ScreensOf);
    const help = 'add a step to the walk, or to tests/walks/Clues.ts what only shows the answer of a lock';
    expect(
        screens.filter((name) => !seen.has(name)),
        help,
    ).toEqual([]);
});

function ScreensOf(chapter: Chapter) {
    const drawn = Object.values(UIKeys).filter(({ key }) => ReadBuiltAsset(`${key}.json`));
    return drawn.filter(({ key }) => key.startsWith(`${chapter}/`)).map(({ name }) => name);
}
