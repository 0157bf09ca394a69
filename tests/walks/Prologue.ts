import type { Player } from '../player/Play';
import { OnScreen } from './Rule';

export const Prologue = {
    /** The fan club's poster. Its code is drawn on it. */
    Poster: OnScreen('OpeningViewNew', async (player) => {
        const button = await player.FirstInReach(['NextBtn', 'OpeningViewNew/ConfirmBtn']);
        if (button === 'NextBtn') await player.Tap(button);
        else if (button) await EnterCode(player, '31415');
    }),
};

export async function EnterCode(player: Player, code: string) {
    for (const [place, digit] of [...code].entries()) await player.TurnTo(`Key${place + 1}`, digit);
    await player.Tap('OpeningViewNew/ConfirmBtn');
}
