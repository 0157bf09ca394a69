import type { C2AnRoom_W1DoorLockModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The wardrobe's lock from near, laid out like a dance mat. Wrong steps do no harm. */
export class C2AnRoom_W1DoorLockCtrl extends C2Ctrl<C2AnRoom_W1DoorLockModel> {
    private _steps = '';

    OnShow() {
        this.OnRow(this.ViewModel.LockBtns.Group, this.OnStep);
        this.OnClick('CloseBtn', this.Close);
        this._steps = '';
        this.Light(0);
        // Killed before it had closed.
        if (C2.Has('ANW1_DOOR_UNLOCK')) this.CheckSoon(this.Close);
    }

    /** The dance counts as soon as its last step is done, whatever was danced before. */
    private OnStep(direction: number) {
        if (C2.Has('ANW1_DOOR_UNLOCK')) return;
        this._steps += direction;
        const lamps = this.ViewModel.Lamps.Group.length;
        this.Light(((this._steps.length - 1) % lamps) + 1);
        if (!C2.FitsLast('C2_ANW1_DIRECTIONAL_PASSWORD_ID', this._steps)) {
            if (this._steps.length % lamps === 0) this.CheckSoon(() => this.Refuse(lamps));
            return;
        }
        C2.Sound('WardrobeUnlocks');
        C2.Add('ANW1_DOOR_UNLOCK');
        this.CheckSoon(this.Close);
    }

    /** All lamps go out, unless she dances on already. */
    private Refuse(lamps: number) {
        if (this._steps.length % lamps !== 0) return;
        C2.Sound('BoltHolds');
        this.Light(0);
    }

    /** A lamp for each step of this dance. */
    private Light(steps: number) {
        for (const [place, lamp] of this.ViewModel.Lamps.Group.entries()) lamp.Node.Active = place < steps;
    }
}

export const C2AnRoom_W1DoorLock = DefineView(UIKeys.C2AnRoom_W1DoorLock, C2AnRoom_W1DoorLockCtrl);
