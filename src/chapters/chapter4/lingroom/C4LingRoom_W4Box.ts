import type { C4LingRoom_W4BoxModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Seconds for each round of the drum, and for which one hears what he does next. */
const RoundTime = 0.4;
const Rounds = 5;
const FallTime = 1.5;

/** The litter box from near. It turns for a cat's weight, and gives back what he has buried. */
export class C4LingRoom_W4BoxCtrl extends C4Ctrl<C4LingRoom_W4BoxModel> {
    /** `hasCat`: from the wall he is seen lying on it. */
    OnShow(hasCat?: boolean) {
        this.ViewModel.Cat.Active = hasCat === true;
        this.ViewModel.CircleSprite.Angle = 0;
        this.OnClick('CatBoxBtn', this.OnBox);
        this.OnClick('ItemBtn', () => C4.Pick('RightDiamondHalf'));
        this.Draw(this.Refresh);
    }

    /** Who leaves while it turns takes him along. */
    OnHide() {
        C4.Hush('LitterBoxTurns');
    }

    private Refresh() {
        const { CatBoxBtn, Closed, Opened, Eyes, ItemBtn } = this.ViewModel;
        const isOpen = C4.Used('Cat');
        CatBoxBtn.Node.Active = !isOpen;
        Closed.Active = !isOpen;
        Opened.Node.Active = isOpen;
        ItemBtn.Node.Active = !C4.Picked('RightDiamondHalf');
        Eyes.Active = this.IsMoving;
    }

    private OnBox() {
        if (this.IsMoving) return;
        if (C4.IsSelected('Cat')) this.Turn();
        else if (C4.IsSelected('LaserPointer')) C4.Tip('BoxIsNoPlayground');
        else C4.Tip(this.ViewModel.Cat.Active ? 'CatLiesOutside' : 'LitterBoxNeedsWeight');
    }

    private Turn() {
        C4.Sound('LitterBoxTurns');
        const rounds = this.Tween(this.ViewModel.CircleSprite).By(RoundTime * Rounds, { Angle: -360 * Rounds });
        this.Perform(rounds.Call(() => this.Open()));
    }

    private Open() {
        C4.Hush('LitterBoxTurns');
        C4.Use('Cat');
        C4.Add('LINGROOM_CLIMBING_FALLED');
        C4.Tip('CatRanOff');
        C4.Sound('ClimbingFrameFalls');
        this.HoldInput(FallTime);
    }
}

export const C4LingRoom_W4Box = DefineView(UIKeys.C4LingRoom_W4Box, C4LingRoom_W4BoxCtrl);
