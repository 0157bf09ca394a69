import type { C2AnRoom_W4FreezerModel } from '#models';
import { C2CakeRecipe } from '../../../state/C2Progress';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** What only one cake needs, and what the player thinks of it otherwise. */
const dairy = [
    { button: 'CheeseBtn', item: 'CreamCheese', otherwise: 'NoCreamCheeseNeeded' },
    { button: 'CreamBtn', item: 'Cream', otherwise: 'NoCreamNeeded' },
] as const;

/** The fridge from near: what 安婕 has saved stands on its door, what she has not eaten behind it. */
export class C2AnRoom_W4FreezerCtrl extends C2Ctrl<C2AnRoom_W4FreezerModel> {
    OnShow() {
        this.ViewModel.FreezerSwitch.State = false;
        this.OnClick('FreezerBtn', this.OnDoor);
        this.OnSignal(this.ViewModel.LeftClosePolygonBtn.OnNodeClicked, this.Shut);
        this.OnSignal(this.ViewModel.RightClosePolygonBtn.OnNodeClicked, this.Shut);
        this.OnClick('EggBtn', () => (C2.Told('AnFeelsBetter') ? C2.Pick('Eggs') : C2.Tip('FridgeHasNoMedicine')));
        for (const one of dairy) this.OnClick(one.button, () => this.Take(one));
        this.OnClick('EmptyBtn', () => C2.Tip('NoIngredientsLeft'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { EggBtn, EmptyBtn } = this.ViewModel;
        EggBtn.Node.Active = !C2.Picked('Eggs');
        SetItemButtonTransition(EggBtn, C2.Told('AnFeelsBetter'));
        for (const { button, item } of dairy) {
            this.ViewModel[button].Node.Active = !C2.Picked(item);
            SetItemButtonTransition(this.ViewModel[button], this.NeedsDairy);
        }
        EmptyBtn.Node.Active = C2.Picked('Eggs') && (!this.NeedsDairy || C2.Picked('Cream', 'CreamCheese'));
    }

    private get NeedsDairy() {
        return C2.Progress.CurrentSelectCake === C2CakeRecipe.Cheese;
    }

    private OnDoor() {
        if (!C2.Has('MAGAZINE_LOCK_UNLOCK')) {
            this.ViewModel.Grip.Play('refuse');
            C2.Tip('SumsNeedCalculator');
            return;
        }
        this.ViewModel.FreezerSwitch.State = true;
        this.ViewModel.Leaf.Play('open');
    }

    private Shut() {
        this.ViewModel.FreezerSwitch.State = false;
    }

    private Take({ item, otherwise }: (typeof dairy)[number]) {
        if (!C2.Told('AnFeelsBetter')) C2.Tip('FridgeHasNoMedicine');
        else if (C2.Progress.CurrentSelectCake === C2CakeRecipe.None) C2.Tip('RecipeComesFirst');
        else if (this.NeedsDairy) C2.Pick(item);
        else C2.Tip(otherwise);
    }
}

export const C2AnRoom_W4Freezer = DefineView(UIKeys.C2AnRoom_W4Freezer, C2AnRoom_W4FreezerCtrl);
