import type { C5Stage_MainDryIceModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The smoke machine from near. It has lost its wheels, and its belly is empty. */
export class C5Stage_MainDryIceCtrl extends C5Ctrl<C5Stage_MainDryIceModel> {
    OnShow() {
        this.OnClick('MachineBtn', this.OnMachine);
        // Wheels find their place wherever they are held against it.
        this.OnClick('CoverBtn', () => (C5.IsSelected('Wheels') ? this.OnMachine() : this.OnCover()));
        this.OnClick('GasBtn', () => (C5.IsSelected('Wheels') ? this.OnMachine() : this.OnBelly()));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { WheelNode, GasSprite, StateSwitch, CoverSwitch } = this.ViewModel;
        WheelNode.Active = C5.Used('Wheels');
        GasSprite.Active = C5.Used('DryIce');
        StateSwitch.State = C5.Used('DryIce');
        CoverSwitch.State = C5.Has('HAS_OPEN_DRYICE_COVER') || this.IsMoving;
    }

    private OnCover() {
        if (this.IsMoving) return;
        C5.Sound('SmokeMachineCoverMoves');
        if (C5.Has('HAS_OPEN_DRYICE_COVER')) C5.Forget('HAS_OPEN_DRYICE_COVER');
        else C5.Add('HAS_OPEN_DRYICE_COVER');
    }

    private OnMachine() {
        if (C5.IsSelected('DryIce')) C5.Tip('IceGoesInBelly');
        else if (!C5.Used('Wheels') && !C5.UseSelected('Wheels')) C5.Tip('SmokeMachineNeedsWheel');
        else if (C5.Used('DryIce')) this.Finish();
        else C5.Tip('SmokeMachineIsEmpty');
    }

    private OnBelly() {
        if (!C5.UseSelected('DryIce')) {
            C5.Tip(C5.Used('DryIce') ? 'SmokeMachineNeedsWheel' : 'BellyAwaitsIce');
            return;
        }
        if (C5.Used('Wheels')) {
            this.Finish();
            return;
        }
        C5.Forget('HAS_OPEN_DRYICE_COVER');
        this.Perform(this.After(0.5, () => C5.Sound('SmokeMachineCoverMoves')));
    }

    /** Now it can be pushed. */
    private Finish() {
        C5.Pick('SmokeMachine');
        this.Close();
    }
}

export const C5Stage_MainDryIce = DefineView(UIKeys.C5Stage_MainDryIce, C5Stage_MainDryIceCtrl);
