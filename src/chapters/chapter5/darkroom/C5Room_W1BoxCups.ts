import type { C5Room_W1BoxModel } from '#models';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { host } from '../../../engine/Engine';
import type { Tween } from '../../../engine/Tween';
import { C5BoxPuzzleState } from '../../../state/C5Progress';
import { LockTime } from '../../ChapterCtrl';
import { SkipForAd } from '../../SkipForAd';
import { C5, C5Ctrl } from '../C5';
import { Cups } from './Cups';

const PlaceX = (place: number) => 270 * (place - 1);
const Foot = -232;
/** How far above it a lifted cup hangs. */
const Height = 196;

/** Seconds: slow enough for an eye that does not let go. */
const Time = { appear: 1, drop: 0.25, swap: 0.5, rest: 0.06 };
const Swaps = 7;

/** How far two cups keep apart where they meet, so that nobody can mix them up. */
const Bow = { y: 30, scale: 0.12 };

/** The thief's cat wants to play first: three cups, and he sits under one of them. */
export class C5Room_W1BoxCupsCtrl extends C5Ctrl<C5Room_W1BoxModel> {
    private _cups = new Cups(() => 0);
    private _turn?: Tween;

    private get Sprites(): readonly DisplayNode[] {
        return this.ViewModel.CloseCupSpriteGroup.Group.map((cup) => cup.Node);
    }

    OnShow() {
        if (C5.Progress.PassBoxPuzzleState !== C5BoxPuzzleState.None) return;
        const { CloseCupBtnGroup, SkipBtn } = this.ViewModel;
        this.OnRow(CloseCupBtnGroup.Group, this.Guess);
        this.OnClick('SkipBtn', () => SkipForAd(this.Context.UI, () => this.Win()));
        SkipBtn.Node.Active = false;
        this.LayOut();
        if (C5.Told('PandorasBox')) this.Appear();
        else this.Introduce();
    }

    private Introduce() {
        C5.Story('PandorasBox')
            .OnCompleted(() => {
                C5.ShowTarget('OpenPandorasBox');
                this.Appear();
            })
            .Show();
    }

    private LayOut() {
        const { FirstPuzzleOpacity, CatMultiSprite } = this.ViewModel;
        this._cups = new Cups(() => host.clock.Random());
        for (const [place, sprite] of this.Sprites.entries()) sprite.MoveTo(PlaceX(place), Foot);
        CatMultiSprite.Index = Math.floor(host.clock.Random() * CatMultiSprite.Length);
        FirstPuzzleOpacity.Opacity = 0;
        this.Uncover();
    }

    private Appear() {
        this.Tween(this.ViewModel.FirstPuzzleOpacity)
            .To(Time.appear, { Opacity: 255 })
            .Call(() => this.Play())
            .Start();
    }

    /** The cat is seen for three seconds, then the cups come down and change places. */
    private Play() {
        const turn = this.Tween(this);
        for (const left of [3, 2, 1]) turn.Call(() => this.Count(left)).Delay(1);
        turn.Call(() => this.Cover()).Delay(Time.drop + Time.rest);
        for (let swap = 0; swap < Swaps; swap++) turn.Call(() => this.Swap()).Delay(Time.swap + Time.rest);
        this._turn = turn.Call(() => this.Offer(true)).Start();
    }

    private Count(left: number) {
        this.ViewModel.CupCountdownNode.Active = true;
        this.ViewModel.CupCountdownLabel.Text = String(left);
    }

    /** The cups come down over the cat, which is seen until they stand. */
    private Cover() {
        const { CupCountdownNode, CupSwitch, OpenCupGroup } = this.ViewModel;
        CupCountdownNode.Active = false;
        C5.Sound('CupsChangePlaces');
        this.Tween(OpenCupGroup)
            .To(Time.drop, { Y: -Height }, 'quadIn')
            .Call(() => {
                CupSwitch.State = false;
            })
            .Start();
    }

    private Uncover() {
        const { CupSwitch, CatMultiSprite, CupCountdownNode, OpenCupGroup } = this.ViewModel;
        CatMultiSprite.Node.X = PlaceX(this._cups.CatPlace);
        OpenCupGroup.Y = 0;
        CupCountdownNode.Active = false;
        CupSwitch.State = true;
        this.Offer(false);
    }

    private Swap() {
        const [front, back] = this._cups.Swap();
        this.Carry(back, -1);
        this.Carry(front, 1);
        C5.Sound('CupsChangePlaces');
    }

    /** In a bow: `side` 1 passes in front of the other cup, -1 behind it. */
    private Carry(cup: number, side: 1 | -1) {
        const sprite = this.Sprites[cup];
        if (!sprite) return;
        const from = sprite.X;
        const to = PlaceX(this._cups.Places[cup] ?? 0);
        sprite.SiblingIndex = side > 0 ? this.Sprites.length - 1 : 0;
        const show = (way: number) => {
            const bow = side * Math.sin(way * Math.PI);
            sprite.MoveTo(from + (to - from) * way, Foot - bow * Bow.y);
            sprite.ScaleX = sprite.ScaleY = 1 + bow * Bow.scale;
        };
        this.Tween(sprite).Run(Time.swap, show, 'sineInOut').Start();
    }

    private Offer(isOffered: boolean) {
        const { Pick0, Pick1, Pick2 } = this.ViewModel;
        for (const pick of [Pick0, Pick1, Pick2]) pick.Interactable = isOffered;
    }

    /** After a miss the player sees where he was, and may go on without the game. */
    private Guess(place: number) {
        this.Uncover();
        if (place === this._cups.CatPlace) {
            C5.Sound('CatMeows');
            this.Win();
            return;
        }
        this.ViewModel.SkipBtn.Node.Active = true;
        this._turn = this.After(LockTime, this.Play);
    }

    private Win() {
        this._turn?.Stop();
        this.Uncover();
        C5.Progress.PassBoxPuzzleState = C5BoxPuzzleState.Puzzle1;
    }
}
