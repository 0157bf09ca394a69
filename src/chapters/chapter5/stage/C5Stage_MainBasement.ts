import type { C5Stage_MainBasementModel } from '#models';
import type { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The hatch in the stage's floor. It opens to whoever presses its flames as they burn. */
export class C5Stage_MainBasementCtrl extends C5Ctrl<C5Stage_MainBasementModel> {
    OnShow() {
        this.ViewModel.BtnGroup.Hold(C5.Progress.HatchFlames);
        this.OnSignal(this.ViewModel.Keyboard.KeyEvent, this.OnKey);
        this.OnClick('ItemBtn', () => C5.Pick('DryIce'));
        this.OnClick('FrozenLantern', () =>
            this.GiveWay(this.ViewModel.FrozenLantern, 'GlassIsTouched', 'LanternIsFrozen'),
        );
        this.OnClick('MaskBtn', this.Close);
        this.Draw(this.Refresh);
        this.Judge();
    }

    private Refresh() {
        const { LockNode, UnlockNode, ItemBtn } = this.ViewModel;
        UnlockNode.Active = C5.Has('HAS_UNLOCK_BASEMENT');
        LockNode.Active = !UnlockNode.Active;
        ItemBtn.Node.Active = !C5.Picked('DryIce');
    }

    private OnKey(_: EKeyboardType, digit = '') {
        C5.Progress.HatchFlames += digit;
        this.Judge();
    }

    private Judge() {
        const isFull = C5.Progress.HatchFlames.length === C5.LengthOf('C5_STAGE_MAINBASEMENT_ID');
        if (isFull && !C5.Has('HAS_UNLOCK_BASEMENT')) this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        if (C5.Fits('C5_STAGE_MAINBASEMENT_ID', C5.Progress.HatchFlames)) {
            C5.Sound('HatchOpens');
            C5.Add('HAS_UNLOCK_BASEMENT');
            return;
        }
        C5.Sound('HatchRefuses');
        C5.Progress.HatchFlames = '';
        this.ViewModel.BtnGroup.Twinkle();
    }
}

export const C5Stage_MainBasement = DefineView(UIKeys.C5Stage_MainBasement, C5Stage_MainBasementCtrl);
