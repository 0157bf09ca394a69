import type { C4Studio_W1BoxModel } from '#models';
import { ShakeNode, type Shaker } from '../../../core/Shaker';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The trunk from near. Of five balloons in it, one is whole. */
export class C4Studio_W1BoxCtrl extends C4Ctrl<C4Studio_W1BoxModel> {
    private _shaker?: Shaker;

    OnShow() {
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('KeyBtn', this.OnKeyhole);
        this.OnClick('Caught', () => C4.Tip('BalloonIsCaught'));
        this.OnClick('BalloonBtn', () => C4.Pick('FlatBalloon'));
        const { KeyHoleGroup } = this.ViewModel;
        if (C4.Has('STUDIO_W1_BOX_UNLOCKED')) KeyHoleGroup.Pose('open', KeyHoleGroup.Length('open'));
        this.Draw(this.Refresh);
    }

    OnHide() {
        this._shaker?.Stop();
        this.ViewModel.KeyHoleGroup.Stop();
    }

    private Refresh() {
        const { CoverNode, BalloonBtn, KeyNode } = this.ViewModel;
        CoverNode.Active = !C4.Has('STUDIO_W1_BOX_UNLOCKED') || this.IsMoving;
        BalloonBtn.Node.Active = !C4.Picked('FlatBalloon');
        KeyNode.Active = C4.Has('STUDIO_W1_BOX_UNLOCKED');
    }

    private OnKeyhole() {
        const { KeyHoleGroup } = this.ViewModel;
        if (C4.UseSelected('BalloonBoxKey')) {
            C4.Add('STUDIO_W1_BOX_UNLOCKED');
            C4.Sound('StudioBoxUnlocks');
            KeyHoleGroup.Play('open');
            this.Perform(this.After(KeyHoleGroup.Length('open')));
        } else {
            C4.Sound('StudioBoxIsLocked');
            this._shaker?.Stop();
            this._shaker = ShakeNode(KeyHoleGroup.Node).SetOffset(2);
            this._shaker.Start();
        }
    }
}

export const C4Studio_W1Box = DefineView(UIKeys.C4Studio_W1Box, C4Studio_W1BoxCtrl);
