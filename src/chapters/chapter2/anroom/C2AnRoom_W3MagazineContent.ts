import type { C2AnRoom_W3MagazineContentModel } from '#models';
import { Items } from '#names';
import { StringDefine } from '../../../data/StringDefine';
import { ItemTableRepository } from '../../../data/tables/ItemTables';
import { C2CakeRecipe } from '../../../state/C2Progress';
import { Ask } from '../../../view/Ask';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { HoldPlayer } from './C2AnRoom_W3Magazine';

const { None, Macha, Coco, Cheese } = C2CakeRecipe;

/** Each choice, and what the player thinks of it. */
const cakes = {
    [Coco]: { item: Items.CocoaCake, thought: 'CocoaCakeChosen' },
    [Macha]: { item: Items.MatchaCake, thought: 'MatchaCakeChosen' },
    [Cheese]: { item: Items.BasqueCake, thought: 'BasqueCakeChosen' },
} as const;

/** The question is put when the page has come to rest. */
const TurnTime = 0.75;

/** The cake magazine: two pages of recipes, and one of three cakes to be chosen for good. */
export class C2AnRoom_W3MagazineContentCtrl extends C2Ctrl<C2AnRoom_W3MagazineContentModel> {
    /** Both pages have been read: nobody turns back before they have chosen. */
    private _mustChoose = false;

    OnShow() {
        const { CoverNode, UITurnPage } = this.ViewModel;
        const hasChosen = C2.Progress.CurrentSelectCake !== None;
        this.OnClick('CoverBtn', this.OnCover);
        this.OnClick('NextPageBtn', this.OnNextPage);
        this.OnClick('BackPageBtn', this.OnBackPage);
        this.OnClick('PlayStoryBtn', this.OnStory);
        this.OnClick('MachaBtn', () => this.Confirm(Macha));
        this.OnClick('CocoBtn', () => this.Confirm(Coco));
        this.OnClick('CheeseBtn', () => this.Confirm(Cheese));
        CoverNode.Active = true;
        UITurnPage.Node.Active = false;
        this._mustChoose = C2.Told('SugarNote') && !hasChosen;
        this.ShowPage();
        if (!hasChosen) HoldPlayer(true);
    }

    /** It is found again as it lay in the cabinet: shut, with the first page behind the cover. */
    OnHide() {
        this.ViewModel.UITurnPage.BackPage();
    }

    /** What can be touched on the open page. */
    private ShowPage() {
        const { UITurnPage, PlayStoryBtn, NextPageBtn, BackPageBtn, SelectCakeGroupNode } = this.ViewModel;
        const isLast = UITurnPage.PageIdx > 0;
        PlayStoryBtn.Node.Active = !C2.Told(isLast ? 'SugarNote' : 'CakeRecipes');
        NextPageBtn.Node.Active = !isLast;
        BackPageBtn.Node.Active = isLast && !this._mustChoose;
        SelectCakeGroupNode.Active = false;
    }

    private OnCover() {
        C2.Sound('MagazinePageTurns');
        this.ViewModel.CoverNode.Active = false;
        this.ViewModel.UITurnPage.Node.Active = true;
    }

    private OnNextPage() {
        this.ViewModel.UITurnPage.NextPage();
        C2.Sound('MagazinePageTurns');
        this.ShowPage();
        this.After(TurnTime, () => this.OfferCakes());
    }

    private OnBackPage() {
        this.ViewModel.UITurnPage.BackPage();
        C2.Sound('MagazinePageTurns');
        this.ShowPage();
    }

    private OfferCakes() {
        if (this._mustChoose) this.OfferChoice(this.ViewModel.SelectCakeGroupNode);
    }

    /** Who has passed over the first page tells about both on the second. */
    private OnStory() {
        this.ViewModel.PlayStoryBtn.Node.Active = false;
        if (C2.Told('CakeRecipes')) {
            this.TellLastPage();
            return;
        }
        C2.Story('CakeRecipes')
            .OnCompleted(() => {
                if (this.ViewModel.UITurnPage.PageIdx > 0) this.TellLastPage();
            })
            .Show();
    }

    private TellLastPage() {
        C2.Story('SugarNote')
            .OnCompleted(() => {
                this._mustChoose = true;
                this.ViewModel.BackPageBtn.Node.Active = false;
                this.OfferCakes();
            })
            .Show();
    }

    private Confirm(cake: keyof typeof cakes) {
        const { SELECT_CAKE_CONTENT, SELECT_CAKE_CONFIRM, SELECT_CAKE_CANCEL } = StringDefine;
        const look = { Title: ItemTableRepository.Instance.GetByPk(cakes[cake].item)?.Name.ToLocalString() };
        const choose = () => this.Choose(cake);
        Ask(SELECT_CAKE_CONTENT.ToLocalString(), [SELECT_CAKE_CONFIRM, choose], [SELECT_CAKE_CANCEL, () => {}], look);
    }

    private Choose(cake: keyof typeof cakes) {
        this._mustChoose = false;
        this.ShowPage();
        C2.Progress.CurrentSelectCake = cake;
        C2.Story(cakes[cake].thought).Show();
        C2.ShowTarget('BakeCake');
        HoldPlayer(false);
    }
}

export const C2AnRoom_W3MagazineContent = DefineView(UIKeys.C2AnRoom_W3MagazineContent, C2AnRoom_W3MagazineContentCtrl);
