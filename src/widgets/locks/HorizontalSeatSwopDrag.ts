import type { TouchEvent } from '../../engine/TouchEvent';
import { UICommonDrag, type UICommonDragState } from '../drags/UICommonDrag';

/** One piece of a HorizontalSeatSwop. It follows the finger sideways, and tells its number instead of a name. */
export class HorizontalSeatSwopDrag extends UICommonDrag {
    protected _uid = 0;

    get UID() {
        return this._uid;
    }

    protected override OnDraging(event: TouchEvent) {
        this.Node.X += event.DeltaX;
        super.OnDraging(event);
    }

    protected override Tell(state: UICommonDragState, event: TouchEvent) {
        super.Tell(state, event, this._uid);
    }
}
