import { afterEach, expect, test } from 'vitest';
import { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { ChapterType } from '../src/state/ChapterType';
import { StartAfterChapter } from './BetweenChapters';
import { BrowserHands } from './BrowserHands';

let browser: Awaited<ReturnType<typeof BrowserHands.Start>> | undefined;
afterEach(() => browser?.player.Close());

test('in a browser, with music and a real pointer, notes are hit by sight', async () => {
    const store = new MemoryStore();
    const before = await StartAfterChapter(ChapterType.Chapter1, store);
    await before.Wait(1.1);
    await before.Close();
    browser = await BrowserHands.Start({ isLive: true });
    const { hands, player } = browser;
    await hands.Remember(store);
    await player.Tap('ContinueBtn');
    await player.Tap('MusicGameView/StartBtn');
    for (let note = 0; (await hands.ReadTexts('ProgressLabel'))[0] === '0%'; note++) {
        let { at } = await hands.LookFor(`note_${note}`);
        while (!at) ({ at } = await hands.LookFor(`note_${note}`));
        // A unit is a millisecond; the ring hangs at -525. On a busy machine a touch is late, nobody knows by how much.
        const late = 20 * (note % 5);
        await player.Wait(Math.max(0, at.x + 525 - late) / 1000);
        await hands.page.mouse.down();
        await hands.page.mouse.up();
        await player.Wait(0.1);
    }
    expect(hands.errors).toEqual([]);
});
