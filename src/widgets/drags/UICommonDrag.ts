import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';

/** Which way counts until a touch is a drag. */
export enum ECommonDragType {
    Horizontal = 0,
    Vertical = 1,
    Free = 2,
}

export enum UICommonDragState {
    DRAG_PREPARE = 0,
    DRAG_BEGIN = 1,
    DRAGING = 2,
    /** Also after a tap, and when the touch was broken off. */
    DRAG_END = 3,
}

/**
 * Tells a drag from a tap: a finger has to go further than `_threshold`. Its node raises `STATE_UPDATE` with the node's
 * name, the state and the touch.
 */
export class UICommonDrag extends Touchable {
    static readonly STATE_UPDATE = 'UICOMMONDRAG_STATE_UPDATE';

    protected _threshold = 10;
    protected _dragType = ECommonDragType.Free;
    private _draging = false;

    protected OnDragPrepare(event: TouchEvent) {
        this.Tell(UICommonDragState.DRAG_PREPARE, event);
    }

    protected OnDragStart(event: TouchEvent) {
        this.Tell(UICommonDragState.DRAG_BEGIN, event);
    }

    protected OnDraging(event: TouchEvent) {
        this.Tell(UICommonDragState.DRAGING, event);
    }

    protected OnDragEnd(event: TouchEvent) {
        this.Tell(UICommonDragState.DRAG_END, event);
    }

    protected OnDragCancel(event: TouchEvent) {
        this.Tell(UICommonDragState.DRAG_END, event);
    }

    protected Tell(state: UICommonDragState, event: TouchEvent, id: string | number = this.Node.Name) {
        this.Node.Emit(UICommonDrag.STATE_UPDATE, id, state, event);
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped) return;
        this._draging = false;
        this.OnDragPrepare(event);
        event.Stopped = true;
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped) return;
        if (!this._draging) {
            if (this.Way(event) <= this._threshold) return;
            this._draging = true;
            this.OnDragStart(event);
        }
        this.OnDraging(event);
        event.Stopped = true;
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped) return;
        this._draging = false;
        this.OnDragEnd(event);
        event.Stopped = true;
    }

    protected override OnTouchCancel(event: TouchEvent) {
        if (event.Stopped) return;
        this._draging = false;
        this.OnDragCancel(event);
        event.Stopped = true;
    }

    private Way({ X, Y, StartX, StartY }: TouchEvent) {
        if (this._dragType === ECommonDragType.Horizontal) return Math.abs(X - StartX);
        if (this._dragType === ECommonDragType.Vertical) return Math.abs(Y - StartY);
        return Math.hypot(X - StartX, Y - StartY);
    }
}
