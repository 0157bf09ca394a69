import type { C4Studio_W2BlackBoxModel } from '#models';
import type { TouchEvent } from '../../../engine/TouchEvent';
import type { Tween } from '../../../engine/Tween';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { PutFiltersAway } from './Lights';
import { IsHalfTaken, TakeHalf } from './Pliers';

const StrokeCount = 3;
/** Seconds for one, and how far the handle goes down. */
const StrokeTime = 0.5;
const StrokeLength = 80;

/** The black box from near. Its lock is a film, and a pump lives in it. */
export class C4Studio_W2BlackBoxCtrl extends C4Ctrl<C4Studio_W2BlackBoxModel> {
    private _strokes = 0;
    private _stroke?: Tween;

    OnShow() {
        const { LockGroup, PumpBtn } = this.ViewModel;
        this._strokes = 0;
        this.OnClick('PumpTipBtn', () => C4.Tip('PumpHidesTool'));
        this.OnClick('PumpBtn', this.OnPump);
        this.OnNode(PumpBtn.Node, 'touch-move', this.PullHandle);
        this.OnNode(PumpBtn.Node, 'touch-end', this.LetGo);
        this.OnClick('PliersBtn', () => TakeHalf('PinkPliersHalf'));
        this.OnSignal(LockGroup.OnKeysChanged, () => C4.Sound('TinNumberFlips'));
        this.OnCode(LockGroup, C4.Progress, 'BlackBoxPwds', {
            answer: 'C4_BLACKBOX_ID',
            opens: 'STUDIO_W2_BLACK_BOX_UNLOCKED',
            sound: 'SmallLockOpens',
            wrong: () => this.StaysShut(LockGroup),
        });
        // The film has told all: the filters are not needed any more.
        this.OnFlag('STUDIO_W2_BLACK_BOX_UNLOCKED', () => C4.Used('PinkFilter') || PutFiltersAway());
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { OpenedNode, ClosedNode, PliersBtn, PumpHandle } = this.ViewModel;
        const isOpen = C4.Has('STUDIO_W2_BLACK_BOX_UNLOCKED');
        OpenedNode.Active = isOpen;
        ClosedNode.Active = !isOpen;
        if (!this.IsMoving) PumpHandle.Y = 0;
        this.Swell();
        PliersBtn.Node.Active = !IsHalfTaken('PinkPliersHalf');
    }

    /** Whoever has begun sees it go on by itself; each further tap, or pull at the handle, is a stroke of its own. */
    private OnPump() {
        if (this._strokes >= StrokeCount) return;
        if (this._strokes === 0 && !C4.IsSelected('FlatBalloon')) {
            C4.Tip(C4.Picked('RoundBalloon') ? 'PumpHasServed' : 'PumpNeedsBalloon');
            return;
        }
        this.Pump();
    }

    private Pump() {
        this._strokes++;
        C4.Sound('PumpFillsBalloon');
        this._stroke?.Stop();
        this._stroke = this.Tween(this.ViewModel.PumpHandle)
            .To(StrokeTime / 2, { Y: -StrokeLength }, 'quadOut')
            .To(StrokeTime / 2, { Y: 0 }, 'quadInOut')
            .Call(() => this.GoOn());
        this.Perform(this._stroke);
        this.Swell();
        if (this._strokes === StrokeCount) C4.Exchange('FlatBalloon');
    }

    private GoOn() {
        if (this._strokes < StrokeCount) this.Pump();
        else this._strokes = 0;
    }

    private Swell() {
        const { Balloon } = this.ViewModel;
        Balloon.Active = this._strokes > 0;
        Balloon.Scale = 0.5 + 0.5 * this._strokes;
    }

    private PullHandle({ Y, StartY }: TouchEvent) {
        if (this.IsMoving) return;
        this.ViewModel.PumpHandle.Y = Math.max(-StrokeLength, Math.min(0, Y - StartY));
    }

    private LetGo() {
        if (!this.IsMoving) this.ViewModel.PumpHandle.Y = 0;
    }
}

export const C4Studio_W2BlackBox = DefineView(UIKeys.C4Studio_W2BlackBox, C4Studio_W2BlackBoxCtrl);
