import type { CommonTipViewModel } from '#models';
import { EventDefine } from '../core/EventDefine';
import { Log } from '../core/Log';
import type { TipDefine } from '../data/TipDefine';
import { TipTableRepository } from '../data/tables/GameTables';
import { Tween } from '../engine/Tween';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** Seconds that a tip stays at least and at most, and that a character needs. */
const [ShortestLook, LongestLook] = [1.5, 2.5];
const TimeToRead = 0.125;

/** Shows one `TIP` at a time; a new one takes the place of the last. */
export class CommonTipViewCtrl extends UIBaseCtrl<CommonTipViewModel> {
    private _glimpse: Tween | null = null;

    OnShow() {
        this.Listen(EventDefine.TIP, this.OnTip);
    }

    private OnTip(tip: TipDefine) {
        const row = TipTableRepository.Instance.GetByPk(tip);
        if (!row) Log.Warning(`Can't find tipId: ${tip} from TipTable`);
        else if (row._Content) this.Show(row.Content.ToLocalString());
    }

    private Show(text: string) {
        const { DialogOpacity, Content } = this.ViewModel;
        Content.Text = text;
        DialogOpacity.Opacity = 255;
        DialogOpacity.Active = true;
        this._glimpse?.Stop();
        this._glimpse = new Tween(DialogOpacity)
            .Delay(Math.min(LongestLook, Math.max(ShortestLook, text.length * TimeToRead)))
            .To(0.5, { Opacity: 0 })
            .Call(() => {
                DialogOpacity.Active = false;
            })
            .Start();
    }
}

export const CommonTipView = DefineView(UIKeys.CommonTipView, CommonTipViewCtrl);
