import type { C2AnRoom_W3MagazineContentModel } from '#models';
import { StringDefine } from '../../../data/StringDefine';
import type { Tween } from '../../../engine/Tween';
import { C2CakeRecipe } from '../../../state/C2Progress';
import { AlertMgr } from '../../../view/AlertMgr';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { HoldPlayer } from './C2AnRoom_W3Magazine';

const { None, Macha, Coco, Cheese } = C2CakeRecipe;

/** What the player thinks of each choice. */
const thoughts = { [Coco]: 'STORY_18_3', [Macha]: 'STORY_18_4', [Cheese]: 'STORY_18_5' } as const;

/** The question is put when the page has come to rest. */
const TurnTime = 0.75;

/** The cake magazine: two pages of recipes, and one of three cakes to be chosen for good. */
export class C2AnRoom_W3MagazineContentCtrl extends C2Ctrl<C2AnRoom_W3MagazineContentModel> {
    private _mustChoose = false;
    private _question: Tween | null = null;

    OnShow() {
        const { CoverNode, UITurnPage, SelectCakeGroupNode } = this.ViewModel;
        this.OnClick('CoverBtn', this.OnCover);
        this.OnClick('NextPageBtn', this.OnNextPage);
        this.OnClick('BackPageBtn', this.OnBackPage);
        this.OnClick('PlayStoryBtn', this.OnStory);
        this.OnClick('MachaBtn', () => this.Ask(Macha));
        this.OnClick('CocoBtn', () => this.Ask(Coco));
        this.OnClick('CheeseBtn', () => this.Ask(Cheese));
        CoverNode.Active = true;
        UITurnPage.Node.Active = false;
        SelectCakeGroupNode.Active = false;
        this._mustChoose = false;
        this.LetTurn(true);
        this.OfferStory(!C2.Told('STORY_18_1'));
        if (C2.Progress.CurrentSelectCake === None) HoldPlayer(true);
    }

    /** It is found again as it lay in the cabinet: shut, with the first page behind the cover. */
    OnHide() {
        if (this.ViewModel.UITurnPage.PageIdx === 1) this.ViewModel.UITurnPage.BackPage();
    }

    private OfferStory(isOffered: boolean) {
        this.ViewModel.PlayStoryBtn.Node.Active = isOffered;
    }

    private LetTurn(canTurn: boolean) {
        this.ViewModel.NextPageBtn.Interactable = canTurn;
        this.ViewModel.BackPageBtn.Interactable = canTurn;
    }

    private OnCover() {
        C2.Sound('AUDIO_175');
        this.ViewModel.CoverNode.Active = false;
        this.ViewModel.UITurnPage.Node.Active = true;
    }

    private OnNextPage() {
        if (!this.ViewModel.UITurnPage.NextPage()) return;
        C2.Sound('AUDIO_175');
        this.OfferStory(!C2.Told('STORY_18_2'));
        this.OfferCakesSoon();
    }

    private OnBackPage() {
        if (this._mustChoose) return;
        C2.Sound('AUDIO_175');
        this.ViewModel.UITurnPage.BackPage();
        this.ViewModel.SelectCakeGroupNode.Active = false;
    }

    /** Whoever has read both pages, and has not chosen, is asked again. */
    private OfferCakesSoon() {
        this._mustChoose = C2.Told('STORY_18_2') && C2.Progress.CurrentSelectCake === None;
        this._question?.Stop();
        this._question = this.Tween(this)
            .Delay(TurnTime)
            .Call(() => {
                this.ViewModel.SelectCakeGroupNode.Active = this._mustChoose;
            })
            .Start();
    }

    /** The second page is read when the first has been, whichever lies open. */
    private OnStory() {
        this.OfferStory(false);
        if (!C2.Told('STORY_18_1')) {
            C2.Story('STORY_18_1')
                .OnCompleted(() => this.OfferStory(this.ViewModel.UITurnPage.PageIdx > 0))
                .Show();
        } else if (!C2.Told('STORY_18_2')) {
            C2.Story('STORY_18_2')
                .OnCompleted(() => {
                    this.ViewModel.SelectCakeGroupNode.Active = true;
                    this.LetTurn(false);
                })
                .Show();
        }
    }

    private Ask(cake: keyof typeof thoughts) {
        AlertMgr.Instance.Open((alert) => {
            const close = () => AlertMgr.Instance.Close(alert);
            alert.Content = StringDefine.SELECT_CAKE_CONTENT.ToLocalString();
            alert.LeftOption = {
                EvName: StringDefine.SELECT_CAKE_CONFIRM.ToLocalString(),
                Callback: () => {
                    this.Choose(cake);
                    close();
                },
            };
            alert.RightOption = { EvName: StringDefine.SELECT_CAKE_CANCEL.ToLocalString(), Callback: close };
        }, this);
    }

    private Choose(cake: keyof typeof thoughts) {
        this._mustChoose = false;
        this.LetTurn(true);
        this.ViewModel.SelectCakeGroupNode.Active = false;
        this.OfferStory(false);
        C2.Progress.CurrentSelectCake = cake;
        C2.Story(thoughts[cake]).Show();
        C2.Target = 'Target_14';
        C2.Raise('TargetExpand');
        HoldPlayer(false);
    }
}

export const C2AnRoom_W3MagazineContent = DefineView(UIKeys.C2AnRoom_W3MagazineContent, C2AnRoom_W3MagazineContentCtrl);
