import type { C4LingRoom_W3UnoModel } from '#models';
import { CloneBranch } from '../../../engine/assets/Build';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { ComeFrom, Nudge } from '../../../engine/Guise';
import { UISprite } from '../../../widgets/pictures/UISprite';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { CommaCards } from './CommaCards';
import type { UIUnoComponent } from './UIUnoComponent';

/** Each card lies so much higher than the one below it. */
const Thickness = 5;
const FlyTime = 0.25;

/** A game that nobody has finished. The player plays all three hands, and there is one way through it. */
export class C4LingRoom_W3UnoCtrl extends C4Ctrl<C4LingRoom_W3UnoModel> {
    private _heap: DisplayNode[] = [];
    /** Whoever has left the room may have forgotten them. */
    private _hasReadRules = false;

    OnShow() {
        const { RuleCloseBtn } = this.ViewModel;
        this.OnRow(this.Cards, this.OnCard);
        this.OnClick('CardBox', () => this.ShowRules(true));
        this.OnClick('RuleCloseBtn', () => this.ShowRules(false));
        this.ClearHeap();
        this.Draw(this.Refresh);
        RuleCloseBtn.Node.Active = !this._hasReadRules && C4.Progress.UnoCardIndexs.length === 0;
    }

    /** A card's place in this list is what the record holds. */
    private get Cards(): readonly UIUnoComponent[] {
        const { H1_Green2, H1_Green1, H1_Yellow8, H1_Red3, H1_Blue9 } = this.ViewModel;
        const { H2_Green1, H2_Green8, H2_Yellow3, H2_Red9, H3_Blue4, H3_Yellow0, H3_Blue8, H3_Red9 } = this.ViewModel;
        const first = [H1_Green2, H1_Green1, H1_Yellow8, H1_Red3, H1_Blue9];
        const second = [H2_Green1, H2_Green8, H2_Yellow3, H2_Red9];
        return [...first, ...second, H3_Blue4, H3_Yellow0, H3_Blue8, H3_Red9];
    }

    private get Game() {
        return new CommaCards(this.Cards, C4.Progress.UnoCardIndexs);
    }

    private get Arrows() {
        const { Arrow1, Arrow2, Arrow3 } = this.ViewModel;
        return [Arrow1, Arrow2, Arrow3];
    }

    private Refresh() {
        const played = C4.Progress.UnoCardIndexs;
        const { Turn, IsOver } = this.Game;
        if (played.length < this._heap.length) this.ClearHeap();
        for (const [place, card] of this.Cards.entries()) card.Node.Active = !played.includes(place);
        for (const place of played.slice(this._heap.length)) this.LayDown(this.Cards[place]);
        for (const [hand, arrow] of this.Arrows.entries()) arrow.Active = hand === Turn && !IsOver;
    }

    private ClearHeap() {
        for (const card of this._heap) card.Destroy();
        this._heap = [];
    }

    private LayDown(card?: UIUnoComponent) {
        const { HeapCenter, OutCard } = this.ViewModel;
        const copy = CloneBranch(OutCard.Node);
        this._heap.push(copy);
        copy.MoveTo(0, this._heap.length * Thickness);
        const sprite = copy.GetComponent(UISprite);
        if (sprite && card) sprite.Frame = card.OutSpriteFrame;
        HeapCenter.Add(copy);
        copy.Active = true;
    }

    private OnCard(place: number) {
        const card = this.Cards[place];
        const { Game: game } = this;
        if (!card) return;
        if (game.IsOver) C4.Tip('CardGameIsStuck');
        else if (!game.IsTurnOf(card)) this.PointAtTurn(game.Turn);
        else if (!game.Matches(card)) this.Refuse(card);
        else this.Play(place, card);
    }

    private PointAtTurn(hand: number) {
        const arrow = this.Arrows[hand];
        if (arrow) Nudge(arrow, { Scale: 1.3 });
    }

    private Refuse({ Node: node }: UIUnoComponent) {
        Nudge(node, { Angle: 4 });
        C4.Tip('CardDoesNotMatch');
        if (C4.Has('LINGROOM_UNO_ERROR')) C4.LoseHeart('WrongCard');
        else C4.Add('LINGROOM_UNO_ERROR');
    }

    private Play(place: number, { Node: hand }: UIUnoComponent) {
        const from = this.ViewModel.HeapCenter.ToLocal(hand.ToWorld({ x: hand.Guise?.X ?? 0, y: hand.Guise?.Y ?? 0 }));
        C4.Progress.UnoCardIndexs = [...C4.Progress.UnoCardIndexs, place];
        this.Refresh();
        const laid = this._heap.at(-1);
        if (laid) ComeFrom(laid, FlyTime, { X: from.x - laid.X, Y: from.y - laid.Y });
        if (this.Game.IsOver) C4.Tip('CardGameIsStuck');
    }

    private ShowRules(isShown: boolean) {
        C4.Sound('PaperIsTouched');
        this._hasReadRules = true;
        this.ViewModel.RuleCloseBtn.Node.Active = isShown;
    }
}

export const C4LingRoom_W3Uno = DefineView(UIKeys.C4LingRoom_W3Uno, C4LingRoom_W3UnoCtrl);
