import { expect, test, vi } from 'vitest';
import { BeginningOf, type Chapter, EndOf, PlayOn } from '../walks/Story';
import { StartAt } from './Saves';
import { KillEverywhere, Stray } from './Trouble';

/** The longest plays of all. Each chapter has a file for them, since files are tested side by side. */
export function TestChapter(chapter: Chapter) {
    test('can be played to its end by its hints, killed once in every situation', async () => {
        const player = await StartAt(BeginningOf(chapter));
        const situations = KillEverywhere(player);
        await PlayOn(player, EndOf(chapter));
        // Nobody does anything but watch how it ends.
        expect(situations.size > 0).toBe(chapter !== 'Ending');
        await player.Close();
    });

    /** As many as one likes with `npm run stray`. */
    test.each([1, 2, 3])('whoever strays still comes to its end (%i)', async (seed) => {
        vi.spyOn(console, 'error').mockImplementation(() => {});
        const player = await Stray(chapter, seed);
        await PlayOn(player, EndOf(chapter));
        await player.Close();
    });
}
