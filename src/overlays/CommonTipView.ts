import type { CommonTipViewModel } from '#models';
import { EventDefine } from '../core/EventDefine';
import { Log } from '../core/Log';
import type { TipDefine } from '../data/TipDefine';
import { TipTableRepository } from '../data/tables/GameTables';
import type { TouchEvent } from '../engine/TouchEvent';
import { Tween } from '../engine/Tween';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIMgr } from '../view/UIMgr';

/** Seconds until the player has noticed a tip, and for each character to read. */
const TimeToNotice = 2;
const TimeToRead = 0.07;
const FadeSeconds = 0.5;

/**
 * Shows one `TIP` at a time; a new one takes the place of the last, and who has read it taps it away. A remark belongs
 * to the touch that brought it: where the next one leads, it has nothing to say.
 */
export class CommonTipViewCtrl extends UIBaseCtrl<CommonTipViewModel> {
    private _glimpse: Tween | null = null;
    /** The player has touched something since. */
    private _isPast = false;

    OnShow() {
        this.Listen(EventDefine.TIP, this.OnTip);
        this.Listen(EventDefine.NEAR_VIEW_OPENED, this.OnPlaceChanged);
        this.Listen(EventDefine.NEAR_VIEW_CHANGED, this.OnPlaceChanged);
        // What lies beneath has the touch as if there were no tip.
        this.OnNode(UIMgr.Instance.Root, 'touch-start', this.OnTouch, true);
    }

    private OnTouch({ X: x, Y: y }: TouchEvent) {
        this._isPast = true;
        const { DialogOpacity, Reach } = this.ViewModel;
        if (DialogOpacity.Active && Reach.Contains(Reach.ToLocal({ x, y }))) this.Fade(0);
    }

    private OnPlaceChanged() {
        if (this._isPast && this.ViewModel.DialogOpacity.Active) this.Fade(0);
    }

    private OnTip(tip: TipDefine) {
        const row = TipTableRepository.Instance.GetByPk(tip);
        if (!row) Log.Warning(`Can't find tipId: ${tip} from TipTable`);
        else if (row._Content) this.Show(row.Content.ToLocalString());
    }

    private Show(text: string) {
        const { DialogOpacity, Content } = this.ViewModel;
        this._isPast = false;
        Content.Text = text;
        DialogOpacity.Opacity = 255;
        DialogOpacity.Active = true;
        this.Fade(TimeToNotice + text.length * TimeToRead);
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
