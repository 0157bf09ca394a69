import type { C1Bedchamber_W2WashingMachineModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** The washing machine from near: detergent into its drawer, clothes into its drum, and what they had in their pockets. */
export class C1Bedchamber_W2WashingMachineCtrl extends C1Ctrl<C1Bedchamber_W2WashingMachineModel> {
    private _isPouring = false;
    private _isWashing = false;

    OnShow() {
        this.OnClick('LaundryBoxBtn', this.OnDetergentBox);
        this.OnClick('DoorSwitchOffBtn', () => C1.Add('WM_DOOR_OPEN'));
        this.OnClick('DoorSwitchOnBtn', () => C1.Forget('WM_DOOR_OPEN'));
        this.OnClick('Clothes_EmptyBtn', () => C1.UseSelected('DirtyClothes'));
        this.OnClick('PowerBtn', this.OnPower);
        this.OnClick('FaultBtn', () => C1.Tip('OutOfOrder'));
        this.OnClick('KeyPickUpBtn', () => C1.Pick('LeftDrawerKey'));
        // Before the drawing, which shows what is on its way only when it has arrived.
        this.OnUsed('Detergent', this.Pour);
        this.OnFlag('WM_CLOTHES_CLEAN', this.Wash);
        this.Draw(this.Refresh);
    }

    /** Who leaves in the middle finds everything done. */
    OnHide() {
        this._isPouring = false;
        if (this._isWashing) this.EndWash();
    }

    private Refresh() {
        const { LaundrySprite, LaundrySpine, LaundryTag, TagLight, DoorSwitch } = this.ViewModel;
        const { PowerTag, PowerSprite, BoardFolded, BoardOpen } = this.ViewModel;
        const { Clothes_EmptyBtn, Clothes_Washing, Clothes_Washed, KeyPickUpBtn, UnInputMask } = this.ViewModel;
        const isFilled = C1.Used('Detergent') && !this._isPouring;
        const isClean = C1.Has('WM_CLOTHES_CLEAN') && !this._isWashing;
        LaundrySprite.Active = C1.Has('WM_LAUNDRY_BOX_OPEN') && !isFilled;
        LaundrySpine.Node.Active = this._isPouring;
        LaundryTag.Active = !isFilled;
        DoorSwitch.State = C1.Has('WM_DOOR_OPEN');
        PowerTag.State = C1.Has('POWER_UP');
        TagLight.Active = PowerTag.State;
        BoardOpen.Active = C1.Has('IRON_BOARD_OPEN');
        BoardFolded.Active = !BoardOpen.Active;
        PowerSprite.Node.Active = this._isWashing;
        UnInputMask.Active = this._isWashing;
        Clothes_EmptyBtn.Node.Active = !C1.Used('DirtyClothes');
        Clothes_Washing.Active = C1.Used('DirtyClothes') && !isClean;
        Clothes_Washed.Active = isClean;
        KeyPickUpBtn.Node.Active = isClean && !C1.Picked('LeftDrawerKey');
    }

    private OnDetergentBox() {
        if (!C1.Has('WM_LAUNDRY_BOX_OPEN')) {
            C1.Sound('DetergentDrawerOpens');
            C1.Add('WM_LAUNDRY_BOX_OPEN');
        } else if (C1.UseSelected('Detergent')) {
            C1.Sound('DetergentPours');
        } else {
            this.GiveWay(this.ViewModel.LaundryBoxBtn, 'MetalIsTouched');
        }
    }

    /** What the machine still lacks stirs. */
    private OnPower() {
        if (!C1.Has('POWER_UP')) {
            C1.Tip('WasherNeedsPower');
            return;
        }
        if (C1.Has('WM_CLOTHES_CLEAN')) {
            this.GiveWay(this.ViewModel.PowerBtn, 'MetalIsTouched');
            return;
        }
        if (!C1.Used('Detergent')) Nudge(this.ViewModel.LaundryTag, { Scale: 1.3 });
        if (!C1.Used('DirtyClothes')) Nudge(this.ViewModel.DoorSwitch.Node, { Scale: 1.04 });
        if (!C1.Used('DirtyClothes', 'Detergent')) return;
        C1.Forget('WM_DOOR_OPEN');
        C1.Sound('WashingMachineStarts');
        C1.Add('WM_CLOTHES_CLEAN');
    }

    private Pour() {
        this._isPouring = true;
        this.Refresh();
        this.ViewModel.LaundrySpine.SetAnimation('animation', false, () => {
            this._isPouring = false;
            this.Refresh();
        });
    }

    /** A second of soaking, then three turns of the drum. */
    private Wash() {
        const { Drum, Clothes_Washed, Clothes_Washing } = this.ViewModel;
        this._isWashing = true;
        this.Refresh();
        Drum.Play('tumble');
        this.Tween(Clothes_Washed)
            .Delay(1)
            .Call(() => C1.Sound('WashingMachineRuns'))
            .To(0.6, { Angle: 360 })
            .Call(() => {
                Clothes_Washed.Active = true;
                Clothes_Washing.Active = false;
            })
            .To(1.2, { Angle: 1080 })
            .Call(() => this.EndWash())
            .Start();
    }

    private EndWash() {
        this._isWashing = false;
        this.ViewModel.Drum.Stop();
        this.ViewModel.Clothes_Washed.Angle = 0;
        C1.Add('WM_DOOR_OPEN');
    }
}

export const C1Bedchamber_W2WashingMachine = DefineView(
    UIKeys.C1Bedchamber_W2WashingMachine,
    C1Bedchamber_W2WashingMachineCtrl,
);
