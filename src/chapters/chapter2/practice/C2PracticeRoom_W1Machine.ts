import type { C2PracticeRoom_W1MachineModel } from '#models';
import { Items } from '#names';
import { ItemTableRepository } from '../../../data/tables/ItemTables';
import { C2CakeRecipe } from '../../../state/C2Progress';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** What is not sold out, by its button: the recipe that needs it, and what the machine sings to all others. */
const stock = {
    0: { recipe: C2CakeRecipe.Macha, drink: 'Yoghurt', otherwise: 'NoYogurtNeeded' },
    6: { recipe: C2CakeRecipe.Cheese, drink: 'LemonJuice', otherwise: 'NoLemonJuiceNeeded' },
    9: { recipe: C2CakeRecipe.Coco, drink: 'Milk', otherwise: 'NoMilkNeeded' },
} as const;

type Goods = (typeof stock)[keyof typeof stock];
const goodsAt = (button: number): Goods | undefined => stock[button as keyof typeof stock];

/** Seconds until the goods lie in the tray, and between two signs of the show before. */
const FallTime = 1.615;
const LightTime = 0.15;

/** The vending machine from near: two coins buy one drink, and only what the recipe asks for. */
export class C2PracticeRoom_W1MachineCtrl extends C2Ctrl<C2PracticeRoom_W1MachineModel> {
    private _isFalling = false;
    private _isShowing = false;

    OnShow() {
        this.OnRow(this.ViewModel.BtnGroupSerialize.Group, this.OnProduct);
        this.OnClick('CoinBtn', this.OnCoin);
        this.OnClick('NoCoinBtn', () => C2.Tip('CoinsComeFirst'));
        this._isFalling = false;
        this._isShowing = false;
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Yogurt, Lemon, Milk } = this.ViewModel;
        Yogurt.Active = !C2.Picked('Yoghurt');
        Lemon.Active = !C2.Picked('LemonJuice');
        Milk.Active = !C2.Picked('Milk');
        if (this._isShowing) return;
        const isPaid = C2.Has('HAS_USE_COIN');
        this.ViewModel.NoCoinBtn.Node.Active = !isPaid;
        this.ViewModel.FirstCoin.Active = C2.Used('WindowCoin') !== C2.Used('RobotCoin');
        this.Light((button) => isPaid && !goodsAt(button));
    }

    private Light(isOn: (button: number) => boolean) {
        for (const [button, light] of this.ViewModel.PressSpriteGroupSerialize.Group.entries()) {
            light.Node.Active = isOn(button);
        }
    }

    private OnCoin() {
        if (!C2.UseSelected('WindowCoin') && !C2.UseSelected('RobotCoin')) {
            if (!C2.Has('HAS_USE_COIN')) C2.Tip('CoinsComeFirst');
            return;
        }
        C2.Sound('CoinGoesIn');
        if (!C2.Used('WindowCoin', 'RobotCoin')) return;
        this._isShowing = true;
        this.ViewModel.NoCoinBtn.Node.Active = false;
        C2.Add('HAS_USE_COIN');
        this.Welcome();
    }

    /** "Sold out" runs over the buttons, then it stands on all, and then what can be bought is free. */
    private Welcome() {
        this.Light(() => false);
        const show = this.Tween(this).Delay(0.5);
        const count = this.ViewModel.PressSpriteGroupSerialize.Length;
        for (let step = 0; step < count; step++) {
            show.Call(() => this.Light((button) => button === step)).Delay(LightTime);
        }
        show.Call(() => this.Light(() => true)).Delay(LightTime);
        show.Call(() => {
            this._isShowing = false;
            this.Refresh();
        }).Start();
    }

    private OnProduct(button: number) {
        const recipe = C2.Progress.CurrentSelectCake;
        const goods = goodsAt(button);
        if (!C2.Has('HAS_USE_COIN')) C2.Tip('CoinsComeFirst');
        else if (recipe === C2CakeRecipe.None) C2.Tip('RecipeComesFirst');
        else if (!goods) C2.Tip('GoodsAreSoldOut');
        else if (goods.recipe !== recipe) C2.Tip(goods.otherwise);
        else if (!this._isFalling && !C2.Picked(goods.drink)) this.Sell(goods.drink);
    }

    /** Who leaves before the goods have fallen has not paid yet. */
    private Sell(drink: Goods['drink']) {
        this._isFalling = true;
        C2.Sound('DrinkDropsOut');
        const row = ItemTableRepository.Instance.GetByPk(Items[drink]);
        if (row) this.ViewModel.DropIcon.SetSprite(this.Context.Res, row.Icon);
        this.ViewModel.Drop.Play('drop');
        this.After(FallTime, () => {
            this._isFalling = false;
            C2.Pick(drink);
            C2.Forget('HAS_USE_COIN');
        });
    }
}

export const C2PracticeRoom_W1Machine = DefineView(UIKeys.C2PracticeRoom_W1Machine, C2PracticeRoom_W1MachineCtrl);
