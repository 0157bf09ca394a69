import type { C3FangRoom_W4TapeModel } from '#models';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** Seconds for a screw. */
const ScrewTime = 4 / 3;
const Screws = 4;

/** The glass case from near: a tape behind four screws. */
export class C3FangRoom_W4TapeCtrl extends C3Ctrl<C3FangRoom_W4TapeModel> {
    OnShow() {
        this.OnClick('GlassBtn', this.OnGlass);
        this.OnClick('TapeButton', this.OnTape);
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    OnHide() {
        C3.Hush('ScrewTurns');
        this.ViewModel.GlassAnimation.Stop();
    }

    private Refresh() {
        const { TapeButton, GlassNode, WrenchNode } = this.ViewModel;
        TapeButton.Node.Active = !C3.Picked('EyelidTape');
        SetItemButtonTransition(TapeButton, this.IsOpen);
        GlassNode.Active = !this.IsOpen;
        WrenchNode.Active = this.IsMoving;
    }

    private get IsOpen() {
        return C3.Used('GuitarWrench') && !this.IsMoving;
    }

    private OnGlass() {
        const { GlassAnimation } = this.ViewModel;
        if (this.IsMoving) return;
        if (!C3.UseSelected('GuitarWrench')) {
            C3.Tip('GlassHasScrews');
            return;
        }
        const turn = () => {
            C3.Hush('ScrewTurns');
            C3.Sound('ScrewTurns');
        };
        this.Tween(this).Call(turn).Delay(ScrewTime).Repeat(Screws).Start();
        this.Perform(this.Tween(this).Delay(GlassAnimation.Length('unscrew')));
        GlassAnimation.Play('unscrew');
    }

    private OnTape() {
        if (this.IsOpen) C3.Pick('EyelidTape');
    }
}

export const C3FangRoom_W4Tape = DefineView(UIKeys.C3FangRoom_W4Tape, C3FangRoom_W4TapeCtrl);
