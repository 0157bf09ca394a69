import type { C2AnRoom_W3BoxModel } from '#models';
import { LockTime } from '../../ChapterCtrl';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The rice ball box from near: whoever gives out what the menu allows for each day finds something better in it. */
export class C2AnRoom_W3BoxCtrl extends C2Ctrl<C2AnRoom_W3BoxModel> {
    private _steps: readonly number[] = [];

    OnShow() {
        const { StepSlideGroup } = this.ViewModel;
        this._steps = C2.Progress.BoxSlidePassword;
        StepSlideGroup.Setup(this._steps);
        this.OnSignal(StepSlideGroup.SliderEvents, this.OnSlide);
        this.OnClick('MedicineBtn', () => {
            C2.Pick('StomachPills');
            C2.Add('HAD_UNLOCK_ANJIE_RUMOR');
        });
        this.OnClick('TriangleBtn', () => C2.Pick('RiceBoxTriangle'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, MedicineBtn, TriangleBtn } = this.ViewModel;
        BoxSwitch.State = C2.Has('ANW3_BOX_UNLOCK') && !this.IsMoving;
        MedicineBtn.Node.Active = !C2.Picked('StomachPills') && !C2.Told('AnFeelsBetter');
        TriangleBtn.Node.Active = !C2.Picked('RiceBoxTriangle');
    }

    /** A finger that moves within a step changes nothing. */
    private OnSlide(steps: readonly number[]) {
        if (steps.every((step, day) => step === this._steps[day])) return;
        this._steps = steps;
        this.CheckSoon(this.Check);
    }

    /** Whoever counts the steps from 0 sets each day one lower: that is right, too. */
    private Check() {
        C2.Progress.BoxSlidePassword = this._steps;
        const answer = this._steps.join('');
        const fits = C2.Fits('C2_ANW3_BOX_PASSWORD_ID', answer) || C2.Fits('C2_ANW3_BOX_PASSWORD_ID_GRAPHICS', answer);
        if (C2.Has('ANW3_BOX_UNLOCK') || !fits) return;
        C2.Add('ANW3_BOX_UNLOCK');
        const open = () => {
            C2.Sound('RiceBoxOpens');
            this.ViewModel.Open.Play('open');
        };
        this.Perform(this.After(LockTime, open));
    }
}

export const C2AnRoom_W3Box = DefineView(UIKeys.C2AnRoom_W3Box, C2AnRoom_W3BoxCtrl);
