import type { C4Studio_W1SliderGameModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import type { Tween } from '../../../engine/Tween';
import { UIStepSlider } from '../../../widgets/sliders/UIStepSlider';
import { LockTime } from '../../ChapterCtrl';
import { SkipForAd } from '../../SkipForAd';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { type Lamp, LampSlots } from './LampSlots';

/** Where the lamps stand in each row, as the drawing has them. */
const slots = { x: [-330, -220.3, -109.6, 1.1, 111.8, 222.5, 333.2], y: -2 };
const sockets = { x: [-167, -55.5, 55, 165.5], y: 70 };

/** Seconds for the way between the rows. */
const DropTime = 0.2;
/** A lamp can be pulled so far towards the other row, and from there on it goes by itself. */
const PullLength = 90;
const Pull = 40;
const Tap = 10;

const lamps: readonly Lamp[] = [1, 2, 3, 4];

/** The umbrella's lock. A lamp drops into the socket beneath it, and is lifted into the slot above. */
export class C4Studio_W1SliderGameCtrl extends C4Ctrl<C4Studio_W1SliderGameModel> {
    private _board = new LampSlots();
    private readonly _ways = new Map<Lamp, Tween>();

    OnShow() {
        const { StepSlider } = this.ViewModel;
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('ResetBtn', this.Begin);
        this.OnClick('SkipBtn', () => SkipForAd(this.Context.UI, () => this.Open()));
        this.OnNode(StepSlider.Node, UIStepSlider.EventSlide, () => {
            this._board.Offset = StepSlider.Step;
        });
        for (const lamp of lamps) this.Hold(lamp);
        this.Begin();
    }

    private Begin() {
        const { StepSlider } = this.ViewModel;
        this._board = new LampSlots();
        StepSlider.mute = true;
        StepSlider.Step = 0;
        StepSlider.mute = false;
        for (const lamp of lamps) this.Seat(lamp, 0);
    }

    private NodeOf(lamp: Lamp) {
        return this.ViewModel[`Key${lamp}`].Node;
    }

    private SeatOf(lamp: Lamp) {
        const { inTray, slot } = this._board.PlaceOf(lamp);
        const row = inTray ? sockets : slots;
        return { x: row.x[slot] ?? 0, y: row.y };
    }

    /** It is tapped, or pulled over to the other row. */
    private Hold(lamp: Lamp) {
        const node = this.NodeOf(lamp);
        const pull = (way: number) => {
            const isDown = this._board.PlaceOf(lamp).inTray;
            return Math.min(PullLength, Math.max(0, isDown ? way : -way));
        };
        this.OnNode(node, 'touch-move', ({ Y, StartY }) => {
            this._ways.get(lamp)?.Stop();
            const way = pull(Y - StartY);
            node.Y = this.SeatOf(lamp).y + (this._board.PlaceOf(lamp).inTray ? way : -way);
        });
        this.OnNode(node, 'touch-end', ({ Y, StartY }) => {
            if (Math.abs(Y - StartY) < Tap || pull(Y - StartY) > Pull) this.Move(lamp);
            else this.Seat(lamp);
        });
        this.OnNode(node, 'touch-cancel', () => this.Seat(lamp));
    }

    /** Each drop is looked at on its own: who goes on at once has it open all the same. */
    private Move(lamp: Lamp) {
        if (this._board.Move(lamp)) {
            C4.Sound('BlockMoves');
            const { Tray } = this._board;
            if (this._board.PlaceOf(lamp).inTray) this.After(LockTime, () => this.Check(Tray));
        } else {
            Nudge(this.NodeOf(lamp), { Angle: 5 });
        }
        this.Seat(lamp);
    }

    /** Brings the lamp where the board has it. When it changes rows, it goes on from where it is seen. */
    private Seat(lamp: Lamp, seconds = DropTime) {
        const node = this.NodeOf(lamp);
        const row = this._board.PlaceOf(lamp).inTray ? this.ViewModel.Down : this.ViewModel.Up;
        const { x, y } = row.ToLocal(node.ToWorld({ x: 0, y: 0 }));
        const seat = this.SeatOf(lamp);
        node.Parent = row;
        node.MoveTo(x, y);
        this._ways.get(lamp)?.Stop();
        this._ways.set(lamp, this.Tween(node).To(seconds, { X: seat.x, Y: seat.y }, 'quadOut').Start());
    }

    private Check(tray: string) {
        if (C4.Fits('C4_PHOTO_STUDIO_ID', tray)) this.Open();
    }

    private Open() {
        C4.Sound('UmbrellaComesFree');
        C4.Add('STUDIO_W1_LIGHT_UNLOCKED');
        this.Close();
    }
}

export const C4Studio_W1SliderGame = DefineView(UIKeys.C4Studio_W1SliderGame, C4Studio_W1SliderGameCtrl);
