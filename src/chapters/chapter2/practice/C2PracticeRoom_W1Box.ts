import type { C2PracticeRoom_W1BoxModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The emergency kit from near. A paper clip takes the place of the zipper's pull. */
export class C2PracticeRoom_W1BoxCtrl extends C2Ctrl<C2PracticeRoom_W1BoxModel> {
    OnShow() {
        // A tap and a pull mean the same, wherever the finger lifts.
        this.OnNode(this.ViewModel.ZipperBtn.Node, 'touch-end', this.OnZipper);
        this.OnClick('ScissorsBtn', () => C2.Pick('FirstAidScissors'));
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.PinAnimation.Stop();
    }

    private Refresh() {
        const { PinSpriteNode, ZipperSwitch, ScissorsBtn } = this.ViewModel;
        PinSpriteNode.Active = C2.Used('Paperclip');
        ZipperSwitch.State = C2.Has('W1_BOX_OPEN') && !this.IsMoving;
        ScissorsBtn.Node.Active = !C2.Picked('FirstAidScissors');
    }

    private OnZipper() {
        if (C2.Has('W1_BOX_OPEN') || C2.UseSelected('Paperclip')) return;
        if (!C2.Used('Paperclip')) {
            this.ViewModel.Slider.Play('refuse');
            C2.Tip('ZipperLostItsTab');
            return;
        }
        const { PinAnimation } = this.ViewModel;
        C2.Sound('ZipperOpens');
        PinAnimation.Play('pull');
        this.Perform(this.HoldInput(PinAnimation.Length('pull')));
        C2.Add('W1_BOX_OPEN');
    }
}

export const C2PracticeRoom_W1Box = DefineView(UIKeys.C2PracticeRoom_W1Box, C2PracticeRoom_W1BoxCtrl);
