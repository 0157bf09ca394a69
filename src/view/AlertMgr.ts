import { GameAudioMgr } from '../audio/GameAudioMgr';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Singleton } from '../core/Singleton';

/** How a dialog comes and goes; the numbers are those of its clips. */
export enum UIAlertAni {
    None = -1,
    Centre_Zoom_Entry = 0,
    Centre_Zoom_Exist = 1,
}

export interface AlertEventOption {
    /** What stands on the button. */
    EvName: string;
    /** Marks the button with a film reel. */
    ShowAd?: boolean;
    /** The dialog stays; whoever wants it gone calls `AlertMgr.Close`. */
    Callback?: () => void;
}

export interface AlertStateOption {
    Ani: UIAlertAni;
    /** Called when the dialog has appeared or gone, with what was given to `Open` or `Close`. */
    Callback?: (state: unknown) => void;
}

export interface AlertCloseOption {
    state?: unknown;
}

/** One dialog. A button without its option is not shown; callbacks are called on `Caller`. */
export interface AlertOptions {
    readonly InstanceID: number;
    readonly Caller: unknown;
    Title?: string;
    Content: string;
    ShowOption?: AlertStateOption;
    HideOption?: AlertStateOption;
    LeftOption?: AlertEventOption;
    RightOption?: AlertEventOption;
    /** The right answer is the golden one: the left one loses something. */
    IsRightSafe?: boolean;
    CloseOption?: AlertCloseOption;
}

/**
 * Asks the player something, in front of everything else.
 *
 *     AlertMgr.Instance.Open((alert) => {
 *         alert.Content = 'Leave?';
 *         alert.LeftOption = { EvName: 'Stay', Callback: () => AlertMgr.Instance.Close(alert) };
 *     }, this);
 */
export class AlertMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(AlertMgr);
    }

    private _instanceId = 0;

    /** `sound` is heard as the dialog appears. */
    Open<Caller>(fill: (this: Caller, alert: AlertOptions) => void, caller: Caller, state?: unknown, sound?: number) {
        const alert: AlertOptions = { InstanceID: ++this._instanceId, Caller: caller, Content: '' };
        fill.call(caller, alert);
        EventSingle.Instance.Dispatch(EventDefine.ALERT_OPEN, alert, state);
        if (sound !== undefined) GameAudioMgr.Instance.PlaySound(sound);
    }

    Close(alert: AlertOptions, state?: unknown) {
        EventSingle.Instance.Dispatch(EventDefine.ALERT_CLOSE, alert.InstanceID, state);
    }
}
