import type { C4LingRoom_W1ClockModel } from '#models';
import type { Tween } from '../../../engine/Tween';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { MarkAt } from './Pendulum';
import { EPendulumType, PendulumContent } from './PendulumContent';

/** How many pulls make a word, one for each board under the dial. */
const Pulls = 4;

/** How far a board's weight sinks when its pull is done. */
const WeightWay = 26;

/** Behind the dial, out at its open corner, and down. */
const fall = [
    { seconds: 0.3, X: 83, Y: 197, Angle: 0 },
    { seconds: 0.6, X: -18, Y: 100, Angle: 0 },
    { seconds: 0.15, X: -37.5, Y: 68, Angle: 15 },
    { seconds: 0.9, X: -85, Y: -220, Angle: 45 },
];

/** 绫花's clock from near. It listens to where its pendulum is let go, and has swallowed a piece of wood. */
export class C4LingRoom_W1ClockCtrl extends C4Ctrl<C4LingRoom_W1ClockModel> {
    private _marks = '';
    private _ticks?: Tween;
    /** Where the piece is wedged. */
    private _wedged = { x: 0, y: 0 };

    OnShow() {
        const { PendulumContent: pendulum, Handle, Rod, PropSprite } = this.ViewModel;
        this._wedged = { x: PropSprite.Node.X, y: PropSprite.Node.Y };
        this._marks = '';
        this.ShowPulls();
        pendulum.Reset();
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('TipBtn', () => C4.Tip('ClockHasPawPrints'));
        for (const { Node: grip } of [Handle, Rod]) this.OnNode(grip, 'touch-start', this.OnGrip);
        this.OnNode(pendulum.Node, PendulumContent.PENDULUM_STATE_EVENT, (state, angle) => {
            if (state === EPendulumType.START) this.OnLetGo(Number(angle));
            else this.OnRest();
        });
        this.Draw(this.Refresh);
    }

    /** A piece that was still falling is wedged again. */
    OnHide() {
        const { Node: piece } = this.ViewModel.PropSprite;
        piece.MoveTo(this._wedged.x, this._wedged.y);
        piece.Angle = 0;
    }

    private Refresh() {
        this.ViewModel.PropSprite.Node.Active = !C4.Picked('LeftDiamondHalf');
    }

    private OnGrip() {
        C4.Sound('MetalIsTouched');
        if (C4.Picked('LeftDiamondHalf')) C4.Tip('ClockHasServed');
        else if (!this.ViewModel.PendulumContent.CanBeTaken) C4.Tip('PendulumStillSwings');
    }

    private OnLetGo(angle: number) {
        const mark = MarkAt(angle, this.ViewModel.PendulumContent.Ranges);
        this._marks += mark;
        if (!C4.Picked('LeftDiamondHalf')) {
            if (mark === 0) C4.Tip('PendulumMissedPaws');
            else if (this._marks.length === 1 && !this.IsClueSeen) C4.Tip('ClockIsAskedTooEarly');
        }
        this.ShowPulls();
        this._ticks = this.Tween(this)
            .Call(() => C4.Sound('PendulumTicks'))
            .Delay(1)
            .Repeat()
            .Start();
    }

    private OnRest() {
        this._ticks?.Stop();
        if (this._marks.length < Pulls) return;
        const isRight = C4.Fits('C4_PENDULUM_ID', this._marks);
        this._marks = '';
        this.ShowPulls();
        if (C4.Picked('LeftDiamondHalf')) return;
        if (isRight) this.DropPiece();
        else C4.Tip(this.IsClueSeen ? 'ClockDoesNotReact' : 'ClockIsAskedTooEarly');
    }

    /** The climbing frame has the paw prints on its undersides. */
    private get IsClueSeen() {
        return C4.Has('LINGROOM_CLIMBING_FALLED');
    }

    /** Each board shows for which mark its pull was; beside them all, none. */
    private ShowPulls() {
        const { Paws1, Paws2, Paws3, Paws4 } = this.ViewModel;
        for (const [place, paws] of [Paws1, Paws2, Paws3, Paws4].entries()) {
            const mark = Number(this._marks[place] ?? 0);
            paws.Node.Active = mark > 0;
            if (mark > 0) paws.Index = mark - 1;
        }
        const { Weight1, Weight2, Weight3, Weight4 } = this.ViewModel;
        for (const [place, weight] of [Weight1, Weight2, Weight3, Weight4].entries()) {
            this.Tween(weight)
                .To(0.25, { Y: place < this._marks.length ? -WeightWay : 0 }, 'quadOut')
                .Start();
        }
    }

    private DropPiece() {
        const piece = this.Tween(this.ViewModel.PropSprite.Node);
        for (const { seconds, ...place } of fall) piece.To(seconds, place);
        piece.Start();
        const seconds = fall.reduce((sum, step) => sum + step.seconds, 0);
        this.HoldInput(seconds, () => C4.Pick('LeftDiamondHalf'));
    }
}

export const C4LingRoom_W1Clock = DefineView(UIKeys.C4LingRoom_W1Clock, C4LingRoom_W1ClockCtrl);
