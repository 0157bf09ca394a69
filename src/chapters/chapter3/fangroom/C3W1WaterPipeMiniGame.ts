import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { UICommonDragState } from '../../../widgets/drags/UICommonDrag';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { C3W1WaterPipe } from './C3W1WaterPipe';
import { C3W1WaterPipeFlower } from './C3W1WaterPipeFlower';
import { C3W1WaterPipePoint } from './C3W1WaterPipePoint';
import { Flow, Joint, type WaterPipePointType } from './WaterPipes';

/** A valve that is dropped nearer than this to another changes places with it. */
const Reach = 90;

/** The irrigation board: two valves at a time change places, by two taps or by dragging one onto the other. */
export class C3W1WaterPipeMiniGame extends Component {
    protected _pipes: DisplayNode | null = null;
    protected _points: DisplayNode | null = null;
    protected _flowers: DisplayNode | null = null;
    readonly OnSwapped = new KGUIEvent<[colors: readonly WaterPipePointType[]]>();
    /** Where the valves stand, and which one stands there now. */
    private _places: readonly Point[] = [];
    private _order: readonly C3W1WaterPipePoint[] = [];
    private _selected: C3W1WaterPipePoint | null = null;
    private _isDragged = false;

    override Ready() {
        this._order = this._points?.GetComponentsInChildren(C3W1WaterPipePoint) ?? [];
        this._places = this._order.map(({ Node: { X: x, Y: y } }) => ({ x, y }));
        for (const point of this._order) point.OnTouched.on((state, event) => this.OnTouch(point, state, event));
    }

    /** Lays the valves out; there are four of each colour. */
    Setup(colors: readonly WaterPipePointType[]) {
        const free = [...this._order];
        this._order = colors.flatMap((color) =>
            free.splice(
                free.findIndex(({ Type }) => Type === color),
                1,
            ),
        );
        this._selected = null;
        for (const [index, point] of this._order.entries()) {
            point.PutTo(this._places[index] ?? { x: 0, y: 0 });
            point.Node.Scale = 1;
        }
    }

    /** Without its joint the board is dry. */
    Show(hasJoint: boolean) {
        const { pipes, flowers } = Flow(this.Colors);
        for (const [index, point] of this._order.entries()) {
            point.Node.Active = hasJoint || !Joint.points.includes(index);
        }
        for (const [index, pipe] of (this._pipes?.GetComponentsInChildren(C3W1WaterPipe) ?? []).entries()) {
            pipe.Node.Active = hasJoint || !Joint.pipes.includes(index);
            pipe.State = hasJoint && pipes.has(index);
        }
        for (const [index, flower] of (this._flowers?.GetComponentsInChildren(C3W1WaterPipeFlower) ?? []).entries()) {
            flower.UpdateState(hasJoint && flowers.has(index));
        }
    }

    private get Colors() {
        return this._order.map(({ Type }) => Type);
    }

    private OnTouch(point: C3W1WaterPipePoint, state: UICommonDragState, event: TouchEvent) {
        const finger = this._points?.ToLocal(event.Place) ?? { x: 0, y: 0 };
        if (state === UICommonDragState.DRAG_PREPARE) {
            this._isDragged = false;
        } else if (state === UICommonDragState.DRAG_BEGIN) {
            this._isDragged = true;
            this.Choose(null);
            point.Node.SiblingIndex = Number.POSITIVE_INFINITY;
        } else if (state === UICommonDragState.DRAGING) {
            point.PutTo(finger);
        } else if (this._isDragged) {
            const near = this._places.findIndex(({ x, y }) => Math.hypot(x - finger.x, y - finger.y) < Reach);
            this.Swap(point, this._order[near] ?? point);
        } else if (event.Phase === 'touch-end') {
            this.OnTapped(point);
        }
    }

    private OnTapped(point: C3W1WaterPipePoint) {
        const { _selected: selected } = this;
        // Two alike would change places for nothing: the second is chosen instead.
        const isPair = selected && selected.Type !== point.Type;
        GameAudioMgr.Instance.PlaySound(Sounds.MetalIsTouched);
        this.Choose(isPair || selected === point ? null : point);
        if (isPair) this.Swap(selected, point);
    }

    private Choose(point: C3W1WaterPipePoint | null) {
        if (this._selected) this.Settle(this._selected);
        this._selected = point;
        point?.Selected();
    }

    private Swap(one: C3W1WaterPipePoint, other: C3W1WaterPipePoint) {
        this._order = this._order.map((point) => (point === one ? other : point === other ? one : point));
        this.Settle(one);
        this.Settle(other);
        if (one !== other) this.OnSwapped.dispatch(this.Colors);
    }

    private Settle(point: C3W1WaterPipePoint) {
        const place = this._places[this._order.indexOf(point)];
        if (place) point.MoveTo(place);
    }
}
