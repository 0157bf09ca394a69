import { Stray } from '../tests/player/Trouble';
import { type Chapter, chapters, EndOf, PlayOn } from '../tests/walks/Story';
import { Print } from './Print';

/**
 * Lets players stray in each chapter, and tells who never comes to its end, with all their steps:
 * `npm run stray`, or `npm run stray 200 12` for the seeds from 200 on, twelve of them.
 */
const [first = 1, count = 50] = process.argv.slice(2).map(Number);
let failed = 0;
console.error = () => {};
for (let seed = first; seed < first + count; seed++) {
    for (const chapter of Object.keys(chapters) as Chapter[]) {
        const player = await Stray(chapter, seed);
        try {
            await PlayOn(player, EndOf(chapter));
        } catch (error) {
            failed++;
            Print(`\n${chapter}, seed ${seed}:\n${player.story.join('\n')}\n${error}`);
        }
        await player.Close();
    }
    process.stdout.write('.');
}
Print(`\n${count} players, ${failed} dead ends`);
process.exit(failed ? 1 : 0);
