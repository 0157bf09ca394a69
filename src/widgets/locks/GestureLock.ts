import { CloneBranch } from '../../engine/assets/Build';
import type { Point } from '../../engine/DisplayNode';
import type { Graphics } from '../../engine/Graphics';
import type { TouchEvent } from '../../engine/TouchEvent';
import { KGUIEvent } from '../KGUIEvent';
import { Touchable } from '../Touchable';
import { GestureLockPoint } from './GestureLockPoint';
import { PassedPoints } from './Stroke';

const LineColor = '#c8e47a';
const LineWidth = 14;

type Cell = readonly [column: number, row: number];

/**
 * Points to be joined with one stroke. The lock tells when the finger lifts, and knows no answer; what was joined stays
 * until `Restart`.
 *
 *     this.OnSignal(this.ViewModel.GestureLock.LockEvent, () => this.Try(this.ViewModel.GestureLock.Result));
 */
export class GestureLock extends Touchable {
    protected _xPoint = 3;
    protected _spaceX = 100;
    protected _yPoint = 3;
    protected _spaceY = 100;
    /** How near to a point a finger has to come. */
    protected _reach = 30;
    /** Between the points that are lit. */
    protected _lineG: Graphics | null = null;
    /** From the last of them to the finger. */
    protected _endG: Graphics | null = null;
    /** The upper left point, and what the others are copies of. */
    protected _point: GestureLockPoint | null = null;
    readonly LockEvent = new KGUIEvent<[lit: readonly Cell[]]>();
    Interaction = true;
    private _points: readonly GestureLockPoint[] = [];
    private _lit: readonly number[] = [];
    private _finger: Point = { x: 0, y: 0 };
    private _result?: string;

    /** The points' numbers in the order of the stroke, counted row by row from 1; absent before the first stroke. */
    get Result() {
        return this._result;
    }

    Restart() {
        this._lit = [];
        for (const point of this._points) point.Light(false);
        this._lineG?.Clear();
        this._endG?.Clear();
    }

    override OnLoad() {
        this._points = Array.from({ length: this._xPoint * this._yPoint }, (_, index) => this.BuildPoint(index));
        this.Restart();
    }

    private BuildPoint(index: number) {
        const first = this._point;
        if (!first) throw new Error('GestureLock has no point to copy');
        const [column, row] = this.CellOf(index);
        const node = index ? CloneBranch(first.Node) : first.Node;
        const x = ((1 - this._xPoint) * this._spaceX) / 2 + column * this._spaceX;
        const y = ((this._yPoint - 1) * this._spaceY) / 2 - row * this._spaceY;
        node.Name = `Point${index + 1}`;
        node.MoveTo(x, y);
        node.Parent = first.Node.Parent;
        return node.GetComponent(GestureLockPoint) ?? first;
    }

    private CellOf(index: number): Cell {
        return [index % this._xPoint, Math.floor(index / this._xPoint)];
    }

    protected override OnTouchStart(event: TouchEvent) {
        this._finger = event.Place;
        this.OnTouchMove(event);
    }

    protected override OnTouchMove({ Place: finger }: TouchEvent) {
        if (!this.Interaction) return;
        const places = this._points.map((point) => point.Node.ToWorld({ x: 0, y: 0 }));
        const passed = PassedPoints(places, this._finger, finger, this._reach);
        this._finger = finger;
        for (const index of passed) if (!this._lit.includes(index)) this.LightUp(index);
        const last = places[this._lit.at(-1) ?? -1];
        this._endG?.Clear();
        if (last) Join(this._endG, [last, this._finger]);
    }

    private LightUp(index: number) {
        this._lit = [...this._lit, index];
        this._points[index]?.Light(true);
        this._lineG?.Clear();
        Join(
            this._lineG,
            this._lit.flatMap((lit) => this._points[lit]?.Node.ToWorld({ x: 0, y: 0 }) ?? []),
        );
    }

    protected override OnTouchEnd() {
        if (!this.Interaction) return;
        this._result = this._lit.map((index) => index + 1).join('');
        this._endG?.Clear();
        this.LockEvent.dispatch(this._lit.map((index) => this.CellOf(index)));
    }
}

/** A line through places of the world. */
function Join(graphics: Graphics | null, places: readonly Point[]) {
    if (!graphics) return;
    for (const [index, place] of places.entries()) {
        const { x, y } = graphics.Node.ToLocal(place);
        if (index) graphics.Line(x, y);
        else graphics.Move(x, y);
    }
    graphics.Stroke(LineColor, LineWidth);
}
