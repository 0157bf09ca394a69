import type { C5Stage_MainBasementModel } from '#models';
import type { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The hatch in the stage's floor. It opens to whoever presses its flames as they burn. */
export class C5Stage_MainBasementCtrl extends C5Ctrl<C5Stage_MainBasementModel> {
    /** In their order, also for whoever goes to look at the stage again; no save keeps them. */
    private _pressed = '';

    OnShow() {
        this.ViewModel.BtnGroup.Hold(this._pressed);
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
        this._pressed += digit;
        this.Judge();
    }

    private Judge() {
        const isFull = this._pressed.length === C5.LengthOf('C5_STAGE_MAINBASEMENT_ID');
        if (isFull && !C5.Has('HAS_UNLOCK_BASEMENT')) this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        if (C5.Fits('C5_STAGE_MAINBASEMENT_ID', this._pressed)) {
            C5.Sound('HatchOpens');
            C5.Add('HAS_UNLOCK_BASEMENT');
            return;
        }
        C5.Sound('HatchRefuses');
        this._pressed = '';
        this.ViewModel.BtnGroup.Twinkle();
    }
}

export const C5Stage_MainBasement = DefineView(UIKeys.C5Stage_MainBasement, C5Stage_MainBasementCtrl);
