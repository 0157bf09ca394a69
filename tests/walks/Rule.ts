import type { HintDefine } from '../../src/data/HintDefine';
import type { Player } from '../Play';

/**
 * What a player does when its time has come. It may begin anywhere and be broken off after any step; then it begins
 * anew. So it looks before it does what may be done already:
 *
 *     if (await player.Sees('LaundryBtn')) await player.Take('LaundryBtn');
 */
export interface Rule {
    readonly hint?: HintDefine;
    /** `hint`: what the game would say to a player who asks now, while no tutorial leads them. */
    readonly IsDue: (player: Player, hint?: number) => Promise<boolean>;
    readonly Do: (player: Player) => Promise<void>;
}

/** How a hint is followed. It is done when the game gives another one. */
export function OnHint(hint: HintDefine, follow: Rule['Do']): Rule {
    return { hint, IsDue: async (_, asked) => asked === hint, Do: follow };
}

/** What is done at a screen for which there is no hint. */
export function OnScreen(screen: string, act: Rule['Do']): Rule {
    return { IsDue: (player) => player.Sees(screen), Do: act };
}

/** A tutorial that begins at that screen. It says itself what to do, or lets the player find it. */
export function OnTutorial(screen: string, find: Rule['Do'] = (player) => player.PutAway()): Rule {
    return { IsDue: async (player, asked) => asked === undefined && player.Sees(screen), Do: find };
}
