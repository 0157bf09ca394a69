import type { C5Office_W3DartModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { SkipForAd } from '../../SkipForAd';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

const Goal = 120;
const DartCount = 3;

/** Seconds until the next dart is in the hand. */
const ReachTime = 0.15;

/** How fast the aim wanders after as many lost games: whoever has slow thumbs is given the time. */
const Speeds = [1, 0.7, 0.5, 0.35];

/** The dartboard from near: three darts for 120 points, and the aim never keeps still for long. */
export class C5Office_W3DartCtrl extends C5Ctrl<C5Office_W3DartModel> {
    /** Darts in the hand; none while nobody plays. */
    private _left = 0;
    private _lost = 0;

    OnShow() {
        this.OnClick('DartBtn', this.OnBoard);
        this.OnClick('AgainBtn', this.Begin);
        this.OnClick('RuleBtn', () => C5.ShowPicture('C5OfficeW3DartRule', { needFrame: true }));
        this.OnClick('UniverseBtn', () => C5.Tip('LuckilyIAnswered'));
        this.OnClick('ScoreBtn', () => C5.Tip('ScoreMustReachZero'));
        this.OnClick('HandleBtn', () => C5.Pick('DrawerHandle'));
        this.OnClick('SkipBtn', () => SkipForAd(this.Context.UI, () => this.Win()));
        // A dart flies when the finger comes down: the aim has moved on when it lifts.
        this.OnNode(this.ViewModel.FireBtn.Node, 'touch-start', this.Fire);
        // Who touches the board instead sees where one throws.
        this.OnNode(this.ViewModel.DartGame.Node, 'touch-start', () =>
            Nudge(this.ViewModel.FireBtn.Node, { Scale: 1.15 }),
        );
        this.ClearBoard();
        this.EndGame();
        this.ViewModel.Score.num = C5.Has('HAS_PASS_OFFICE_W3_DART') ? 0 : Goal;
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.DartGame.DoCancel();
    }

    private Refresh() {
        const { GridNode, HandleBtn } = this.ViewModel;
        GridNode.Active = C5.Has('HAS_PASS_OFFICE_W3_DART');
        HandleBtn.Node.Active = !C5.Picked('DrawerHandle');
    }

    private OnBoard() {
        if (C5.IsSelected('Darts')) this.Begin();
        else C5.Tip(C5.Used('Darts') ? 'BoardIsBeaten' : 'DartboardNeedsDarts');
    }

    private Begin() {
        const { Score, DartBtn, SkipBtn, AgainBtn, DartGame } = this.ViewModel;
        DartGame.Speed = Speeds[this._lost] ?? Math.min(...Speeds);
        AgainBtn.Node.Active = false;
        this._left = DartCount;
        C5.EndTip();
        Score.num = Goal;
        DartBtn.Node.Active = false;
        SkipBtn.Node.Active = true;
        this.ClearBoard();
        this.Aim();
    }

    private ClearBoard() {
        for (const dart of this.ViewModel.Darts.Group) dart.Node.Active = false;
    }

    private Aim() {
        const { DartGame, FireBtn } = this.ViewModel;
        DartGame.DoStart();
        this.After(ReachTime, () => {
            FireBtn.Node.Active = this._left > 0;
        });
    }

    private Fire() {
        const { DartGame, FireBtn, Darts, Score } = this.ViewModel;
        FireBtn.Node.Active = false;
        const hit = DartGame.DoFire();
        if (!hit) return;
        this._left--;
        C5.Sound('DartHits');
        const dart = Darts.Group[this._left]?.Node;
        dart?.MoveTo(hit.x, hit.y);
        if (dart) dart.Active = true;
        Score.num -= hit.points;
        if (Score.num === 0) this.Win();
        else if (this._left > 0) this.Aim();
        else this.Lose();
    }

    private Lose() {
        this.EndGame();
        this._lost++;
        this.ViewModel.AgainBtn.Node.Active = true;
        C5.Sound('DartGameIsLost');
        C5.Tip('ScoreIsAboveZero');
    }

    private Win() {
        this.EndGame();
        this.ViewModel.Score.num = 0;
        if (C5.Has('HAS_PASS_OFFICE_W3_DART')) return;
        C5.Sound('DartGameIsWon');
        C5.Add('HAS_PASS_OFFICE_W3_DART');
        C5.Use('Darts');
    }

    private EndGame() {
        const { DartGame, DartBtn, FireBtn, SkipBtn, AgainBtn } = this.ViewModel;
        this._left = 0;
        DartGame.DoCancel();
        DartBtn.Node.Active = true;
        FireBtn.Node.Active = false;
        SkipBtn.Node.Active = false;
        AgainBtn.Node.Active = false;
    }
}

export const C5Office_W3Dart = DefineView(UIKeys.C5Office_W3Dart, C5Office_W3DartCtrl);
