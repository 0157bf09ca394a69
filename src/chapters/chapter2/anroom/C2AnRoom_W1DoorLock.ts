import type { C2AnRoom_W1DoorLockModel } from '#models';
import { UIIndexButtonGroup } from '../../../widgets/UIIndexButtonGroup';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The wardrobe's lock from near, laid out like a dance mat. Wrong steps do no harm. */
export class C2AnRoom_W1DoorLockCtrl extends C2Ctrl<C2AnRoom_W1DoorLockModel> {
    private _steps = '';

    OnShow() {
        const buttons = new UIIndexButtonGroup(this.ViewModel.LockBtns.Group);
        this.OnSignal({ on: (call) => buttons.AddListener(call), off: () => buttons.RemoveListener() }, this.OnStep);
        this.OnClick('CloseBtn', () => C2.CloseNear('C2AnRoom_W1DoorLock'));
        this._steps = '';
    }

    /** The dance counts as soon as its last step is done, whatever was danced before. */
    private OnStep(direction: number) {
        if (C2.Has('ANW1_DOOR_UNLOCK')) return;
        this._steps += direction;
        const isDanced = Array.from(this._steps, (_, from) => this._steps.slice(from)).some((dance) =>
            C2.Fits('C2_ANW1_DIRECTIONAL_PASSWORD_ID', dance),
        );
        if (!isDanced) return;
        C2.Sound('AUDIO_200');
        C2.Add('ANW1_DOOR_UNLOCK');
        this.CheckSoon(() => C2.CloseNear('C2AnRoom_W1DoorLock'));
    }
}

export const C2AnRoom_W1DoorLock = DefineView(UIKeys.C2AnRoom_W1DoorLock, C2AnRoom_W1DoorLockCtrl);
