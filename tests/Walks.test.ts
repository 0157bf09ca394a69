import { expect, test, vi } from 'vitest';
import { StartAt } from './Saves';
import { KillEverywhere, Stray } from './Trouble';
import { BeginningOf, type Chapter, chapters, EndOf, PlayOn } from './walks/Story';

const names = Object.keys(chapters) as Chapter[];

/** Every step by which the story goes on, each chapter from its own save to the beginning of the next. */
test.each(names)('%s can be played to its end by its hints, killed once in every situation', async (chapter) => {
    const player = await StartAt(BeginningOf(chapter));
    const situations = KillEverywhere(player);
    await PlayOn(player, EndOf(chapter));
    expect(situations.size).toBeGreaterThan(0);
    await player.Close();
});

/** As many as one likes with `npm run stray`. */
test.each([1, 2, 3])('whoever strays still comes to the end of each chapter (%i)', async (seed) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    for (const chapter of names) {
        const player = await Stray(chapter, seed);
        await PlayOn(player, EndOf(chapter));
        await player.Close();
    }
});
