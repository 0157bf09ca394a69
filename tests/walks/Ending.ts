import type { Player } from '../player/Play';
import { manners } from './Manners';
import { OnScreen } from './Rule';

/** What is left to watch when everybody is safe. */
export const Ending = {
    WatchEnding: OnScreen('EndingVideo', (player) => watch(player, 'EasterEggView')),
    HearCall: OnScreen('EasterEggView', (player) => watch(player, 'CreditsView')),
    ReadCredits: OnScreen('CreditsView', LeaveCredits),
};

/** There is nothing to do, unless the film gets stuck and asks. */
async function watch(player: Player, next: string) {
    for (let waited = 0; waited < 40 && !(await player.Sees(next)); waited += 0.5) {
        if (await player.FirstInReach(manners)) return;
        await player.Wait(0.5);
    }
}

/** The way out waits for a touch. */
export async function LeaveCredits(player: Player) {
    await player.Tap('CreditsView');
    await player.Wait(0.5);
    await player.Tap('ReturnBtn');
}
