import type { C1Bedchamber_W1ExpressBoxModel } from '#models';
import type { Tips } from '#names';
import { UISlider } from '../../../widgets/sliders/UISlider';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** How much of the tape has to be cut. */
const Enough = 0.8;

/** The parcel from near: something sharp cuts its tape, and a crank lies in it. */
export class C1Bedchamber_W1ExpressBoxCtrl extends C1Ctrl<C1Bedchamber_W1ExpressBoxModel> {
    OnShow() {
        this.OnClick('EmptyBtn', () => this.OnTape('ParcelNeedsBlade'));
        // A tap and a pull mean the same, wherever the finger lifts.
        this.OnNode(this.ViewModel.TapeEndBtn.Node, 'touch-end', () => this.OnTape('TapeEndHolds'));
        this.OnClick('LabelBtn', () => C1.UseSelected('BrassKnuckles') || C1.Tip('LabelLostItsStar'));
        this.OnClick('PickableBtn', () => C1.Pick('Crank'));
        this.OnNode(this.ViewModel.Slider.Node, UISlider.EventSlide, this.OnCut);
        this.ViewModel.Slider.Progress = 0;
        this.Draw(this.Refresh);
        this.OnFlag('EXPRESS_BOX_OPEN', () => this.ViewModel.OpenNode.Play('open'));
    }

    private Refresh() {
        const { EmptyBtn, LabelBtn, Slider, OpenNode, PickableBtn } = this.ViewModel;
        const isOpen = C1.Has('EXPRESS_BOX_OPEN');
        const isKnifeOn = C1.Used('BrassKnuckles');
        EmptyBtn.Node.Active = LabelBtn.Node.Active = !isOpen && !isKnifeOn;
        Slider.Node.Active = !isOpen && isKnifeOn;
        OpenNode.Node.Active = isOpen;
        PickableBtn.Node.Active = !C1.Picked('Crank');
    }

    private OnTape(remark: keyof typeof Tips) {
        if (C1.UseSelected('BrassKnuckles')) return;
        // The loose end can be touched while the blade is in the tape, too.
        if (!C1.Used('BrassKnuckles')) C1.Tip(remark);
        this.ViewModel.Closed.Play('nudge');
    }

    private OnCut() {
        if (C1.Has('EXPRESS_BOX_OPEN') || this.ViewModel.Slider.Progress < Enough) return;
        C1.Sound('ParcelIsCutOpen');
        C1.Add('EXPRESS_BOX_OPEN');
    }
}

export const C1Bedchamber_W1ExpressBox = DefineView(UIKeys.C1Bedchamber_W1ExpressBox, C1Bedchamber_W1ExpressBoxCtrl);
