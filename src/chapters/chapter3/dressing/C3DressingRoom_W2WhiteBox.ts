import type { C3DressingRoom_W2WhiteBoxModel } from '#models';
import type { Tween } from '../../../engine/Tween';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** Seconds for which the bulb that was pressed last shines, and in which it goes out again. */
const ShineTime = 1.2;
const FadeTime = 0.3;

/** The white box from near: its keys are the bulbs of the mirror, and want to be pressed as those flash. */
export class C3DressingRoom_W2WhiteBoxCtrl extends C3Ctrl<C3DressingRoom_W2WhiteBoxModel> {
    private _shining?: Tween;
    private _presses = '';

    OnShow() {
        this._presses = '';
        this.Shine();
        this.Fill(0);
        this.OnRow(this.ViewModel.BtnGroup.Group, this.OnBulb);
        this.OnClick('ClothBtn', () => C3.Tip('ClothSticksOut'));
        this.OnClick('RolledClothBtn', this.OnCloth);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.BoxSwitch.State = C3.Has('DRESSING_WHITE_BOX_UNLOCK') && !this.IsMoving;
    }

    private OnBulb(place: number) {
        this.Shine(place);
        if (C3.Has('DRESSING_WHITE_BOX_UNLOCK')) return;
        this._presses += place + 1;
        const places = this.ViewModel.Places.Length;
        this.Fill(((this._presses.length - 1) % places) + 1);
        // A full row that is wrong makes room for the next try.
        this.CheckSoon(() => this.Fill(this._presses.length % places));
        if (!C3.FitsLast('C3_DRESSING_W2_WHITE_BOX_ID', this._presses)) return;
        C3.Sound('WhiteBoxOpens');
        C3.Add('DRESSING_WHITE_BOX_UNLOCK');
        this.Perform();
    }

    /** Shows how many bulbs have been pressed, in the groups in which they flash. */
    private Fill(count: number) {
        for (const [place, { Node: light }] of this.ViewModel.Places.Group.entries()) light.Active = place < count;
    }

    /** One bulb alone, or none. */
    private Shine(place = -1) {
        this._shining?.Stop();
        for (const [one, { Node: glow }] of this.ViewModel.Glows.Group.entries()) {
            glow.Opacity = one === place ? 255 : 0;
            if (one === place) this._shining = this.Tween(glow).Delay(ShineTime).To(FadeTime, { Opacity: 0 }).Start();
        }
    }

    private OnCloth() {
        if (C3.Has('DRESSING_W1_HAS_MEND_SKY')) C3.Tip('ClothMendedCeiling');
        else if (!C3.Has('DRESSING_W1_HAS_MEASURED')) C3.Tip('HoleNeedsMeasuring');
        else if (C3.Progress.CurrentClothLength > 0) C3.Tip('TryClothFirst');
        else C3.OpenNear('C3DressingRoom_W2CutOut');
    }
}

export const C3DressingRoom_W2WhiteBox = DefineView(UIKeys.C3DressingRoom_W2WhiteBox, C3DressingRoom_W2WhiteBoxCtrl);
