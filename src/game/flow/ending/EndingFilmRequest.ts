import type { Context } from '../../../core/Context';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Log } from '../../../core/Log';
import type { Timer } from '../../../core/time/Timer';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { StringDefine } from '../../../data/StringDefine';
import { host } from '../../../engine/Engine';
import { HTTP_HEAD } from '../../../net/Http';
import { AnySDK } from '../../../platform/AnySDK';
import { ENetworkType } from '../../../platform/ISDKDevice';
import { Ask } from '../../../view/Ask';
import { AddressOf, ChooseEnding, DrawnEnding, SizeText } from './EndingFilm';

/** Milliseconds after which a player who waits sees that something happens. */
const Patience = 500;

const { STRING_4, STRING_5, Cancel, Retry } = StringDefine;

/**
 * Finds the film of the player's ending. A file from elsewhere is asked for first, and off Wi-Fi only if the player
 * agrees; where none is served, or none arrives, it is the drawn one.
 */
export class EndingFilmRequest {
    private readonly _ending = ChooseEnding();
    private _overlay?: Timer;
    private _isOpen = true;
    private _isCovered = false;

    /** `onFound` hears it once, with what a film player takes. */
    constructor(
        private readonly _context: Context,
        private readonly _onFound: (film: string) => void,
    ) {}

    /** A question may be answered when the player has left already. */
    Start() {
        if (!this._isOpen) return;
        const sdk = AnySDK.Instance;
        const address = this._ending && AddressOf(this._ending);
        if (!address) this.Finish();
        else if (!sdk.Enable) this.LoadRemoteVideo(address);
        else {
            sdk.SDKDevice.GetNetworkType().On((answer) => {
                if (!this._isOpen) return;
                if (answer.Result === ENetworkType.WIFI) this.LoadRemoteVideo(address);
                else this.GetVideoSize(address);
            });
        }
    }

    Close() {
        this._isOpen = false;
        this.HideOverlay();
    }

    private Finish(film = this._ending && DrawnEnding(this._ending)) {
        if (film && this._isOpen) this._onFound(film);
    }

    private LoadRemoteVideo(address: string) {
        if (!this._isOpen) return;
        this._overlay = TimerMgr.Instance.AddDelayTimer(Patience, () => {
            this._overlay = undefined;
            this._isCovered = true;
            EventSingle.Instance.Dispatch(EventDefine.LOADING_SHOW);
        });
        const begun = host.clock.Elapsed;
        this._context.Res.LoadRemote(address).On(({ Error: failure }) => {
            if (!this._isOpen) return;
            Log.Debug(`Load completed, elapsed time: ${Math.round(host.clock.Elapsed - begun)} ms.`);
            this.HideOverlay();
            if (!failure) this.Finish(address);
            else this.AskAgain(`Load remote failed, url: ${address}`, failure, () => this.LoadRemoteVideo(address));
        });
    }

    private HideOverlay() {
        this._overlay?.Cancel();
        this._overlay = undefined;
        if (this._isCovered) EventSingle.Instance.Dispatch(EventDefine.LOADING_HIDE);
        this._isCovered = false;
    }

    private GetVideoSize(address: string) {
        if (!this._isOpen) return;
        HTTP_HEAD(address).On(({ Error: failure, Result: reply }) => {
            if (!this._isOpen) return;
            if (!reply) {
                this.AskAgain(`Get video size failed, url: ${address}`, failure, () => this.GetVideoSize(address));
                return;
            }
            const size =
                SizeText(Number(reply.headers['content-length'])) ?? StringDefine.UNKNOWN_SIZE_TIPS.ToLocalString();
            const text = StringDefine.NOT_WIFI_TIPS.ToLocalString(size);
            Ask(text, [STRING_5, () => this.AskForDefault()], [STRING_4, () => this.LoadRemoteVideo(address)]);
        });
    }

    private AskAgain(what: string, failure: Error | null | undefined, again: () => void) {
        Log.Error(`${what} ${failure}`);
        Ask(StringDefine.Net_Error.ToLocalString(), [Cancel, () => this.AskForDefault()], [Retry, again]);
    }

    private AskForDefault() {
        if (!this._isOpen) return;
        const text = StringDefine.DOWNLOAD_FAILED_TIPS.ToLocalString();
        Ask(text, [STRING_5, () => this.Finish()], [STRING_4, () => this.Start()]);
    }
}
