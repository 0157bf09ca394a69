import type { C2PracticeRoom_W2CabinetModel } from '#models';
import { C2CakeRecipe } from '../../../state/C2Progress';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

const { Macha, Coco } = C2CakeRecipe;

/** What stands on the shelf: for which recipe (all, where none is named), and what the player thinks of it otherwise. */
const goods = [
    { button: 'SugarBtn', item: 'Sugar' },
    { button: 'MatchaBtn', item: 'MatchaPowder', recipe: Macha, otherwise: 'NoMatchaNeeded' },
    { button: 'CocoBtn', item: 'CocoaPowder', recipe: Coco, otherwise: 'NoCocoaNeeded' },
] as const;

type Goods = (typeof goods)[number];

/** The snack cabinet from near: it opens for a member's card, and with a certain weight on its scale. */
export class C2PracticeRoom_W2CabinetCtrl extends C2Ctrl<C2PracticeRoom_W2CabinetModel> {
    OnShow() {
        this.OnClick('CreditCardBtn', this.OnCard);
        this.OnClick('OpenDoorBtn', this.OnDoor);
        this.OnClick('EmptyBtn', () => C2.Tip('NoIngredientsLeft'));
        for (const one of goods) this.OnClick(one.button, () => this.Take(one));
        this.Draw(this.Refresh);
        // Nobody asks for what stands on the scale already.
        if (!C2.Told('SnacksByWeight') && !C2.Used('Suitcase')) C2.Story('SnacksByWeight').Show();
    }

    private Refresh() {
        const { CardScreenSwitch, CardSpriteNode, WeighingSwitch, EmptyBtn } = this.ViewModel;
        CardScreenSwitch.State = C2.Has('SNACK_CABINET_HAS_CREDIT') && !this.IsMoving;
        CardSpriteNode.Active = this.IsMoving;
        WeighingSwitch.State = !C2.Used('Suitcase');
        for (const one of goods) {
            const button = this.ViewModel[one.button];
            button.Node.Active = !C2.Picked(one.item);
            SetItemButtonTransition(button, this.IsNeeded(one));
        }
        EmptyBtn.Node.Active = goods.every((one) => !this.IsNeeded(one) || C2.Picked(one.item)) && C2.Picked('Sugar');
    }

    private IsNeeded(one: Goods) {
        const chosen = C2.Progress.CurrentSelectCake;
        return chosen !== C2CakeRecipe.None && (!('recipe' in one) || one.recipe === chosen);
    }

    /** The card is only shown: the clock-in machine wants it, too. */
    private OnCard() {
        if (C2.Has('SNACK_CABINET_HAS_CREDIT')) return;
        if (!C2.IsSelected('StaffCard')) {
            C2.Tip('CardIsMissing');
            return;
        }
        C2.Sound('SnackCabinetReadsCard');
        C2.Add('SNACK_CABINET_HAS_CREDIT');
        this.Perform();
    }

    private OnDoor() {
        const { Door, DoorSwitch, Handle } = this.ViewModel;
        if (C2.Has('SNACK_CABINET_HAS_CREDIT') && C2.Used('Suitcase')) {
            DoorSwitch.State = true;
            C2.Sound('SnackCabinetOpens');
            Door.Play('open');
        } else {
            Handle.Play('refuse');
            C2.Tip('SnackDoorWantsBoth');
        }
    }

    private Take(one: Goods) {
        if (C2.Progress.CurrentSelectCake === C2CakeRecipe.None) C2.Tip('RecipeComesFirst');
        else if (this.IsNeeded(one)) C2.Pick(one.item);
        else if ('otherwise' in one) C2.Tip(one.otherwise);
    }
}

export const C2PracticeRoom_W2Cabinet = DefineView(UIKeys.C2PracticeRoom_W2Cabinet, C2PracticeRoom_W2CabinetCtrl);
