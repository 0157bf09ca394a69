import type { C2AnRoom_W4Model } from '#models';
import { ItemService } from '../../../game/systems/items/ItemService';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { C2CakeRecipe } from '../../../state/C2Progress';
import { ChapterType } from '../../../state/ChapterType';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { C2AnRoom_W4StoryCtrl } from './C2AnRoom_W4Story';
import { FrameOfOvenClock } from './OvenClock';
import { FrameOfCake } from './Recipes';

const { Macha, Coco, Cheese } = C2CakeRecipe;

/** What stands on the table: for which cake, and what the player thinks of it otherwise. */
const goods = [
    { button: 'CornBtn', item: 'CornStarch', recipe: Macha, otherwise: 'NoStarchNeeded' },
    { button: 'OatBtn', item: 'Oats', recipe: Coco, otherwise: 'NoOatsNeeded' },
    { button: 'FlourBtn', item: 'CakeFlour', recipe: Cheese, otherwise: 'NoFlourNeeded' },
] as const;

/** What changes under running water. */
const washable = ['DrySoap', 'EmptyKettle', 'EmptyCatBowl'] as const;

/** Where the lower half of the window hangs: stuck, and once soap has freed it. */
const Sash = { stuck: 117, free: 248 };

/** Seconds until the tap turns itself off. */
const WaterTime = 5;

/** 安婕's kitchen: all that a cake needs, and a window stuck on a coin. */
export class C2AnRoom_W4Ctrl extends C2Ctrl<C2AnRoom_W4Model> {
    private _isWaterRunning = false;

    OnShow() {
        this.OnClick('BakeBtn', () => this.IfCalm(() => C2.OpenNear('C2AnRoom_W4Bake')));
        this.OnClick('OvenBtn', () => this.IfCalm(() => C2.OpenNear('C2AnRoom_W4Oven')));
        this.OnClick('FreezerBtn', () => this.IfCalm(() => C2.OpenNear('C2AnRoom_W4Freezer')));
        this.OnClick('WindowBtn', () => this.IfCalm(this.OnWindow));
        this.OnClick('StoveBtn', this.OnStove);
        this.OnClick('WaterBtn', this.OnWater);
        this.OnClick('PlateBtn', this.OnPlate);
        for (const one of goods) this.OnClick(one.button, () => this.IfCalm(() => this.Take(one)));
        this.TurnWater(false);
        this.Draw(this.Refresh);
    }

    OnHide() {
        if (this._isWaterRunning) this.TurnWater(false);
    }

    private Refresh() {
        const { CoinSpineNode, Glint, PlateBtn, CakeMultiSprite, ShadowNode } = this.ViewModel;
        const { DownWindowNode, BagSprite, BowlSprite, Minutes } = this.ViewModel;
        const cake = C2.Progress.GetCakeItemId;
        const isBaked = cake !== 0 && ItemService.Instance.HasPick(cake);
        const isEaten = isBaked && ItemService.Instance.HasUse(cake);
        for (const { button, item, recipe } of goods) {
            this.ViewModel[button].Node.Active = !C2.Picked(item);
            SetItemButtonTransition(this.ViewModel[button], C2.Progress.CurrentSelectCake === recipe);
        }
        CoinSpineNode.Node.Active = !C2.Picked('WindowCoin');
        // It calls nobody who may not come yet.
        Glint.Active = C2.Told('AnFeelsBetter');
        PlateBtn.Node.Active = isBaked;
        CakeMultiSprite.Node.Active = isBaked && !isEaten && !C2.Has('ANW4_EAT_CAKE_COMPLETED');
        if (isBaked) CakeMultiSprite.Index = FrameOfCake(cake);
        ShadowNode.Active = !isEaten;
        Minutes.Index = FrameOfOvenClock();
        DownWindowNode.Y = C2.Used('WetSoap') ? Sash.free : Sash.stuck;
        BagSprite.Active = C2.Used('Basket');
        BowlSprite.Active = C2.Used('BowlOfWater');
    }

    /** Nobody bakes before 安婕 has her medicine. */
    private IfCalm(act: (this: this) => void) {
        if (C2.Told('AnFeelsBetter')) act.call(this);
        else C2.Tip('MedicineComesFirst');
    }

    private Take({ item, recipe, otherwise }: (typeof goods)[number]) {
        const chosen = C2.Progress.CurrentSelectCake;
        if (chosen === C2CakeRecipe.None) C2.Tip('RecipeComesFirst');
        else if (chosen === recipe) C2.Pick(item);
        else C2.Tip(otherwise);
    }

    private OnWindow() {
        if (!C2.Picked('WindowCoin')) C2.OpenNear('C2AnRoom_W4Window');
        else this.GiveWay(this.ViewModel.WindowBtn, 'GlassIsTouched');
    }

    /** Later the player comes back to cook for a cat. */
    private OnStove() {
        if (AppDataMgr.Instance.CurrentChapter >= ChapterType.Chapter4) C2.OpenNear('C2AnRoom_W4Stove');
        else if (C2.IsSelected('EmptyKettle')) C2.Tip('KettleIsEmpty');
        else if (C2.IsSelected('FullKettle') && !C2.Used('KettleBase')) C2.Tip('KettleNeedsBase');
        else C2.Tip('StoveFacesWindow');
    }

    private OnPlate() {
        C2.ShowPicture('Plate', { needFrame: true });
    }

    private OnWater() {
        if (this._isWaterRunning) {
            const thing = this.InHand;
            if (thing) C2.Exchange(thing);
            return;
        }
        if (this.InHand) C2.Tip('WaterHasCome');
        this.TurnWater(true);
        this.After(WaterTime, () => this.TurnWater(false));
    }

    private get InHand() {
        return washable.find((item) => C2.IsSelected(item));
    }

    private TurnWater(isRunning: boolean) {
        this._isWaterRunning = isRunning;
        this.ViewModel.WaterSpine.Node.Active = isRunning;
        if (isRunning) C2.Sound('FaucetRuns');
        else C2.Hush('FaucetRuns');
    }
}

export const C2AnRoom_W4 = DefineView(UIKeys.C2AnRoom_W4, C2AnRoom_W4Ctrl, C2AnRoom_W4StoryCtrl);
