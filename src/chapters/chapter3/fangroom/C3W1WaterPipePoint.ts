import type { Point } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import { UICommonDrag, type UICommonDragState } from '../../../widgets/drags/UICommonDrag';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { WaterPipePointType } from './WaterPipes';

const MoveTime = 0.2;
const PulseTime = 0.4;

/** A valve of the irrigation board. It can be tapped, or dragged. */
export class C3W1WaterPipePoint extends UICommonDrag {
    protected _type = WaterPipePointType.Yellow;
    /** A thumb that taps is never quite still. */
    protected override _threshold = 24;
    readonly OnTouched = new KGUIEvent<[state: UICommonDragState, event: TouchEvent]>();
    private _movement: Tween | null = null;

    get Type() {
        return this._type;
    }

    /** Follows a finger. */
    PutTo({ x, y }: Point) {
        this._movement?.Stop();
        this.Node.MoveTo(x, y);
    }

    MoveTo({ x: X, y: Y }: Point) {
        this.Move(new Tween(this.Node).To(MoveTime, { X, Y, Scale: 1 }, 'quadOut'));
    }

    /** Stands out, and beats, until it is let go. */
    Selected() {
        this.Node.SiblingIndex = Number.POSITIVE_INFINITY;
        const beat = new Tween(this.Node)
            .To(PulseTime, { Scale: 1.22 }, 'sineInOut')
            .To(PulseTime, { Scale: 1.1 }, 'sineInOut');
        this.Move(beat.Repeat());
    }

    override OnDisable() {
        super.OnDisable();
        this._movement?.Stop();
    }

    protected override Tell(state: UICommonDragState, event: TouchEvent) {
        this.OnTouched.dispatch(state, event);
    }

    private Move(movement: Tween) {
        this._movement?.Stop();
        this._movement = movement.Start();
    }
}
