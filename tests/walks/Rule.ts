import type { HintDefine } from '#numbers';
import type { Player } from '../player/Play';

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

/** A tutorial on any of these screens: what the player finds without being shown. */
export function OnTutorial(screens: readonly string[], find: Rule['Do']): Rule {
    return {
        IsDue: async (player) => {
            if ((await player.AskHint()) !== undefined) return false;
            for (const screen of screens) if (await player.Sees(screen)) return true;
            return false;
        },
        Do: find,
    };
}
