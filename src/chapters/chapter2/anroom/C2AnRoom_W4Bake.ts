import type { C2AnRoom_W4BakeModel } from '#models';
import { KeyValue } from '../../../core/KeyValue';
import { StringDefine } from '../../../data/StringDefine';
import type { Tween } from '../../../engine/Tween';
import { ItemService } from '../../../game/systems/items/ItemService';
import { C2DataMgr } from '../../../state/C2DataMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { UISpine } from '../../../widgets/movements/UISpine';
import { UILabel } from '../../../widgets/texts/UILabel';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { BatterColor, CakeOf, Egg, ingredients, MostKinds, ReadAmount } from './Recipes';

/** Seconds until something is poured. */
const PourTime = 2.8;

const isIngredient = (item: number | undefined) => ingredients.some((one) => one.item === item);

/** The mixing bowl from near. The kitchen scale asks how much, and a sticky note counts. */
export class C2AnRoom_W4BakeCtrl extends C2Ctrl<C2AnRoom_W4BakeModel> {
    /** What is weighed at the moment. */
    private _item = 0;
    private _amount = 0;
    private _pouring: Tween | null = null;

    OnShow() {
        this.OnClick('BowlBtn', this.OnBowl);
        this.OnClick('StirBtn', this.Stir);
        this.OnClick('CloseBtn', this.PutAwayScale);
        this.OnSignal(this.ViewModel.QuantityKeyboard.KeyEvent, this.OnKey);
        this.OnEvent('ITEM_SELECTED_RESULT', () => {
            if (this._item) this.Weigh(ItemService.Instance.CurrentItem);
        });
        this.ViewModel.StirSpine.Node.Active = false;
        this.ViewModel.StirNode.Active = false;
        this.LetTouch(true);
        this.PutAwayScale();
        this.WriteNote();
    }

    OnHide() {
        this.ViewModel.StirSpine.Stop();
    }

    private get Bowl() {
        return C2DataMgr.Instance.CurrentMat;
    }

    private LetTouch(isFree: boolean) {
        this.ViewModel.BowlBtn.Interactable = isFree;
        this.ViewModel.StirBtn.Interactable = isFree;
        this.ViewModel.StirBtn.Node.Active = !this.ViewModel.StirSpine.Node.Active;
    }

    private OnBowl() {
        if (this._item) return;
        const item = ItemService.Instance.CurrentItem;
        if (isIngredient(item)) this.Weigh(item);
        else if (C2.Picked('CakeBatter')) C2.Sound('GlassIsTouched');
        else C2.Tip('BowlIsWaiting');
    }

    private Weigh(item: number | undefined) {
        if (item === undefined || !isIngredient(item) || C2.Picked('CakeBatter')) return;
        this._item = item;
        this.ViewModel.UnitLabel.Text = unitOf(item);
        this.ViewModel.QuantityNode.Active = true;
        this.Write(0);
    }

    private Write(amount: number) {
        this._amount = amount;
        this.ViewModel.QuantityLabel.Text = `${amount}`;
    }

    private OnKey(kind: EKeyboardType, digit = '') {
        const typed = `${this._amount}`;
        if (kind === EKeyboardType.Submit) this.Confirm();
        else if (kind === EKeyboardType.Deleted) this.Write(Number(typed.slice(0, -1)));
        else this.Write(ReadAmount(typed + digit, this._item));
    }

    /** A full bowl takes nothing more: it is poured away. */
    private Confirm() {
        const [item, amount] = [this._item, this._amount];
        this.PutAwayScale();
        if (this.Bowl.size >= MostKinds) {
            this.Empty();
        } else if (amount > 0) {
            C2DataMgr.Instance.SetCurrentMat(item, (this.Bowl.get(item) ?? 0) + amount);
            this.WriteNote();
            this.Pour(item);
        }
    }

    private PutAwayScale() {
        this._item = 0;
        this._amount = 0;
        this.ViewModel.QuantityNode.Active = false;
    }

    private Pour(item: number) {
        const { StirNode, StirGroupSerialize } = this.ViewModel;
        const kind = ingredients.findIndex((one) => one.item === item);
        const sound = ingredients[kind]?.sound;
        StirNode.Active = true;
        for (const [place, picture] of StirGroupSerialize.Group.entries()) {
            picture.Node.Active = place === kind;
            if (place === kind && picture instanceof UISpine) picture.Play('animation');
        }
        this.LetTouch(false);
        const wait = KeyValue.UnlockInterval / 1000;
        this._pouring?.Stop();
        this._pouring = this.Tween(this)
            .Delay(wait)
            .Call(() => sound && C2.Sound(sound))
            .Delay(PourTime - wait)
            .Call(() => {
                StirNode.Active = false;
                this.LetTouch(true);
            })
            .Start();
    }

    /** Who leaves before the whisk rests has not stirred. */
    private Stir() {
        const { StirSpine } = this.ViewModel;
        if (this._item) return;
        if (!this.Bowl.size) {
            this.OnBowl();
            return;
        }
        C2.Sound('WhiskStirs');
        StirSpine.Node.Active = true;
        this.LetTouch(false);
        StirSpine.SetAnimation('animation', false, () => {
            StirSpine.Node.Active = false;
            this.LetTouch(true);
            this.Judge();
        });
    }

    private Judge() {
        const cake = CakeOf(this.Bowl);
        this.Empty();
        if (cake) {
            C2.Progress.GetCakeItemId = cake;
            ItemService.Instance.UseRangeItem(ingredients.map(({ item }) => item));
            C2.Pick('CakeBatter');
        } else {
            C2.Tip('BatterLacksSomething');
            C2.LoseHeart('WrongCakeMix');
        }
    }

    private Empty() {
        C2DataMgr.Instance.ClearCurrentMat();
        this.WriteNote();
    }

    private WriteNote() {
        const { RecipeLabelGroup, Content, Batter } = this.ViewModel;
        const lines = [...this.Bowl].map(([item, amount], place) => {
            const name = ItemDataMgr.Instance.GetItemById(item)?.Name ?? '';
            return `${place + 1}.${name}${amount}${unitOf(item)}`;
        });
        for (const [place, label] of RecipeLabelGroup.Group.entries()) {
            if (label instanceof UILabel) label.Text = lines[place] ?? '';
        }
        Content.Active = this.Bowl.size > 0;
        Batter.Color = BatterColor([...this.Bowl.keys()]);
    }
}

function unitOf(item: number) {
    return item === Egg ? StringDefine.C2_CAKE_MAT_UNIT.ToLocalString() : 'g';
}

export const C2AnRoom_W4Bake = DefineView(UIKeys.C2AnRoom_W4Bake, C2AnRoom_W4BakeCtrl);
