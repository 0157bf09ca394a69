import { test, vi } from 'vitest';
import { Stray } from './Trouble';
import { type Chapter, chapters, EndOf, PlayOn } from './walks/Story';

/** As many as one likes with `npm run stray`. */
test.each([1, 2, 3])('whoever strays still comes to the end of each chapter (%i)', async (seed) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    for (const chapter of Object.keys(chapters) as Chapter[]) {
        const player = await Stray(chapter, seed);
        await PlayOn(player, EndOf(chapter));
        await player.Close();
    }
});
