import type { CommonTipViewModel } from '#models';
import type { TipDefine } from '#numbers';
import { EventDefine } from '../core/events/EventDefine';
import { Log } from '../core/Log';
import { TipTableRepository } from '../data/tables/GameTables';
import { host, stage } from '../engine/Engine';
import type { TouchEvent } from '../engine/TouchEvent';
import { Tween } from '../engine/Tween';
import { AppDataMgr } from '../state/AppDataMgr';
import { WindowOpened } from '../view/ComeAndGo';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIMgr } from '../view/UIMgr';

/** Seconds for which a remark stays in any case: players look at the picture first, and then down. */
const LeastTime = 5;
/** Seconds until the player has noticed a long one, and for each character to read. */
const TimeToNotice = 2;
const TimeToRead = 0.1;
/** Seconds for which one is seen even if the player opens a window at once. */
const ShortestTime = 1.5;
const FadeSeconds = 0.5;
/**
 * Where the strip lies: over the floor of a room; above the phone, whose lowest line is the newest; between hearts and ✕
 * for whoever works at the foot of a close-up, where many locks are.
 */
const Places = { room: { x: 0, y: -332 }, phone: { x: 0, y: 322 }, lock: { x: -120, y: 244 } };
const Foot = -190;

/**
 * Shows one `TIP` at a time, until the player touches something else and has had the time to read it. A new one takes
 * its place, and who has read it taps it away. A remark belongs to the touch that brought it: where the next one leads,
 * it has nothing to say.
 */
export class CommonTipViewCtrl extends UIBaseCtrl<CommonTipViewModel> {
    private _glimpse: Tween | null = null;
    /** By the game's clock, in milliseconds: when it can have been read. */
    private _readAt = 0;
    /** By the same clock. */
    private _shownAt = 0;
    /** The player has touched something since. */
    private _isPast = false;
    /** The last touch was at the foot of a close-up. */
    private _isLow = false;

    OnShow() {
        this.Listen(EventDefine.TIP, this.OnTip);
        this.Listen(EventDefine.NEAR_VIEW_CHANGED, this.LeaveIfPast);
        // It would speak of what is out of sight; what is said on the way out comes after the touch, and stays.
        this.Listen(EventDefine.NEAR_VIEW_CLOSED, this.LeaveIfPast);
        this.Listen(EventDefine.PHONE_CLOSE, this.LeaveIfPast);
        // What was missing is there now.
        this.Listen(EventDefine.ITEMS_CHANGED, this.LeaveIfPast);
        this.OnNode(stage.Root, WindowOpened, this.MakeWay);
        // They would lie over each other.
        this.Listen(EventDefine.PLAY_DIALOGUE_STORY, this.Vanish);
        // What lies beneath has the touch as if there were no tip.
        this.OnNode(UIMgr.Instance.Root, 'touch-start', this.OnTouch, true);
    }

    private OnTouch({ Place: finger }: TouchEvent) {
        this._isPast = true;
        this._isLow = finger.y < Foot && AppDataMgr.Instance.Nears.length > 0;
        const { DialogOpacity, Reach } = this.ViewModel;
        if (!DialogOpacity.Active) return;
        const left = Reach.Contains(Reach.ToLocal(finger)) ? 0 : this._readAt - host.clock.Elapsed;
        if (this._isLow && left > 0) this.FindPlace();
        if (left > 0) this.Fade(left / 1000);
        else this.Leave();
    }

    private LeaveIfPast() {
        if (this._isPast && this.ViewModel.DialogOpacity.Active) this.Leave();
    }

    /** A window has opened, and its title stands where the remark may lie. What the window says itself stays. */
    private MakeWay() {
        this._isLow = false;
        if (!this._isPast || !this.ViewModel.DialogOpacity.Active) return;
        this._readAt = Math.min(this._readAt, this._shownAt + 1000 * ShortestTime);
        const left = this._readAt - host.clock.Elapsed;
        if (left <= 0) {
            this.Vanish();
            return;
        }
        this.FindPlace();
        this.Fade(left / 1000);
    }

    private Vanish() {
        this._readAt = 0;
        this._glimpse?.Stop();
        this.ViewModel.DialogOpacity.Active = false;
    }

    /** Further touches do not hold it. */
    private Leave() {
        if (!this._readAt) return;
        this._readAt = 0;
        this.Fade(0);
    }

    private OnTip(tip: TipDefine | 0) {
        if (!tip) {
            this.Leave();
            return;
        }
        const row = TipTableRepository.Instance.GetByPk(tip);
        if (!row) Log.Warning(`Can't find tipId: ${tip} from TipTable`);
        else if (row._Content) this.Show(row.Content.ToLocalString());
    }

    private Show(text: string) {
        const { DialogOpacity, Content } = this.ViewModel;
        this._isPast = false;
        Content.Text = text;
        this.FindPlace();
        DialogOpacity.Opacity = 255;
        DialogOpacity.Active = true;
        this._glimpse?.Stop();
        this._shownAt = host.clock.Elapsed;
        this._readAt = this._shownAt + 1000 * Math.max(LeastTime, TimeToNotice + text.length * TimeToRead);
    }

    private FindPlace() {
        const isOnPhone = UIMgr.Instance.IsShown(UIKeys.PhoneMainView);
        const { x, y } = Places[isOnPhone ? 'phone' : this._isLow ? 'lock' : 'room'];
        this.ViewModel.DialogOpacity.MoveTo(x, y);
    }

    private Fade(delay: number) {
        const { DialogOpacity } = this.ViewModel;
        this._glimpse?.Stop();
        this._glimpse = new Tween(DialogOpacity)
            .Delay(delay)
            .To(FadeSeconds, { Opacity: 0 })
            .Call(() => {
                DialogOpacity.Active = false;
            })
            .Start();
    }
}

export const CommonTipView = DefineView(UIKeys.CommonTipView, CommonTipViewCtrl);
