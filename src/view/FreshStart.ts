import { Singleton } from '../core/Singleton';
import { StringDefine } from '../data/StringDefine';
import { host } from '../engine/Engine';
import { Ask } from './Ask';

/**
 * The way on for a player who stands before nothing, because a room or the code of a screen could not be loaded. It
 * also finds a newer version of the game, whose coming takes the old one's files away.
 */
export class FreshStart extends Singleton {
    static get Instance() {
        return Singleton.Of(FreshStart);
    }

    private _isOffered = false;

    /** Several things fail at once; one question answers for all. */
    Offer() {
        if (this._isOffered) return;
        this._isOffered = true;
        Ask(StringDefine.Net_Error.ToLocalString(), [StringDefine.Retry, () => host.system.Restart()]);
    }
}
