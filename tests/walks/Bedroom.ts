import type { Player } from '../Play';
import { Walk as Prologue } from './Prologue';

/** From the title to the end of the tutorial, before the bedroom's second wall. */
export async function Walk(player: Player) {
    await Prologue(player);
    await Follow(player);
}

/** Longer than any scene in which the player has nothing to do. */
const Quiet = 8;
const rings = ['ShapeOval', 'ShapeRect', 'RoundShapeRect'];

/** Does as a new player does: reads on, and touches what the ring surrounds, until nobody asks for anything more. */
export async function Follow(player: Player) {
    for (let quiet = 0; quiet < Quiet; quiet += 0.2) {
        const wish = await FirstInReach(player, ['DialogueView/NextBtn', ...rings]);
        if (wish) {
            await player.Tap(wish);
            quiet = 0;
        }
        await player.Wait(0.2);
    }
}

/** A ring is seen a moment longer than it can be touched, while what it asked for opens. */
async function FirstInReach(player: Player, parts: readonly string[]) {
    for (const part of parts) if (await player.CanTap(part)) return part;
    return undefined;
}
