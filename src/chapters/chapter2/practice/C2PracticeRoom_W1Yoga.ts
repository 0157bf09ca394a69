import type { C2PracticeRoom_W1YogaModel } from '#models';
import { Items } from '#names';
import { ItemService } from '../../../game/systems/items/ItemService';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { LockTime } from '../../ChapterCtrl';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** When the scissors snap, in seconds. */
const snips = [0.1, 0.5, 0.9];

/** The strap from near, which holds 安婕 by one foot. */
export class C2PracticeRoom_W1YogaCtrl extends C2Ctrl<C2PracticeRoom_W1YogaModel> {
    OnShow() {
        this.ViewModel.YogaSwitch.State = !C2.Used('FirstAidScissors');
        this.OnClick('LegBtn', this.OnStrap);
        this.OnNode(this.ViewModel.ScissorAnimation.Node, UIAnimation.EventFinished, this.OnCut);
    }

    OnHide() {
        this.ViewModel.ScissorAnimation.Stop();
    }

    private OnStrap() {
        if (!C2.IsSelected('FirstAidScissors')) {
            if (!C2.Used('FirstAidScissors')) C2.Tip('StrapIsTight');
            return;
        }
        const { ScissorAnimation } = this.ViewModel;
        ScissorAnimation.Play('cut');
        // The wall closes this a moment later, and then 安婕 speaks.
        this.HoldInput(ScissorAnimation.Length('cut') + LockTime);
        for (const after of snips) {
            this.After(after, () => C2.Sound('ScissorsCutStrap'));
        }
        ItemService.Instance.UseRangeItem([Items.FirstAidScissors, Items.DailySchedule]);
    }

    private OnCut() {
        this.ViewModel.YogaSwitch.State = false;
        C2.Sound('ClothIsTouched');
        C2.Raise('C2_CUT_YOGA_COMPLETED');
    }
}

export const C2PracticeRoom_W1Yoga = DefineView(UIKeys.C2PracticeRoom_W1Yoga, C2PracticeRoom_W1YogaCtrl);
