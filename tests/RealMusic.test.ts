import { afterEach, expect, test } from 'vitest';
import { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { ChapterType } from '../src/state/ChapterType';
import { StartAfterChapter } from './player/BetweenChapters';
import { BrowserHands } from './player/BrowserHands';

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
    // A busy machine misses some, and goes on with the next that is seen.
    const notes = Array.from({ length: 100 }, (_, number) => `note_${number}`);
    for (let tries = 0; (await hands.ReadTexts('ProgressLabel'))[0] === '0%'; ) {
        const note = await hands.FirstInReach(notes);
        const { at } = note ? await hands.LookFor(note) : {};
        if (!note || !at) {
            // Whoever has missed all of them sings again.
            if (await player.Sees('GoOn')) {
                await player.Tap('SettlementBtn');
                await player.Tap('MusicGameView/StartBtn');
            }
            continue;
        }
        notes.splice(0, notes.indexOf(note) + 1);
        // A unit is a millisecond; the ring hangs at -525. On a busy machine a touch is late, nobody knows by how much.
        const late = 20 * (tries++ % 5);
        await player.Wait(Math.max(0, at.x + 525 - late) / 1000);
        await hands.page.mouse.down();
        await hands.page.mouse.up();
        await player.Wait(0.1);
    }
    expect(hands.errors).toEqual([]);
});
