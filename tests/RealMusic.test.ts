import { expect, test } from 'vitest';
import { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { ChapterType } from '../src/state/ChapterType';
import { StartAfterChapter } from './BetweenChapters';
import { BrowserHands } from './BrowserHands';

test('in a browser, with music and a real pointer, notes are hit by sight', { timeout: 120_000 }, async () => {
    const store = new MemoryStore();
    const before = await StartAfterChapter(ChapterType.Chapter2, store);
    await before.Wait(1.1);
    await before.Close();
    const { hands, player } = await BrowserHands.Start({ width: 560, height: 252 });
    await hands.Remember(store);
    await player.Restart();
    await player.Tap('ContinueBtn');
    await player.Tap('MusicGameView/StartBtn');
    for (let note = 0; note < 8; note++) {
        let seen = await hands.LookFor(`note_${note}`);
        while (!seen.at) seen = await hands.LookFor(`note_${note}`);
        // A unit is a millisecond; the ring hangs at -525.
        await player.Wait((seen.at.x + 525) / 1000);
        await hands.page.mouse.down();
        await hands.page.mouse.up();
    }
    await player.Wait(0.5);
    const [share = ''] = await hands.ReadTexts('ProgressLabel');
    expect(Number.parseInt(share, 10)).toBeGreaterThan(5);
    expect(hands.errors).toEqual([]);
    await player.Close();
});
