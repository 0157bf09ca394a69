import type { Point } from '../../engine/DisplayNode';
import type { Graphics } from '../../engine/Graphics';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';

/**
 * A board to draw on with a finger. Nobody judges the picture, and it is only ever wiped as a whole.
 *
 *     this.ViewModel.Drawingboard.SetBrush(1);
 */
export class UIDrawingboard extends Touchable {
    /** Movements that are shorter wait for the next one. */
    protected _threshold = 1;
    /** Each brush draws into its own picture; later ones lie on top. */
    protected _brushes: Graphics[] = [];
    protected _colors: string[] = [];
    protected _widths: number[] = [];
    private _brush = -1;
    /** Where the finger was last. */
    private _last: Point = { x: 0, y: 0 };
    /** The finger has not left the board since its last line. */
    private _isDrawing = false;

    /** What was drawn with other brushes stays. */
    SetBrush(index: number) {
        this._brush = index;
        this._isDrawing = false;
    }

    Clear() {
        for (const brush of this._brushes) brush.Clear();
        this._isDrawing = false;
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        this._last = this.Node.ToLocal(event.Place);
        this._isDrawing = false;
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        if (Math.hypot(event.DeltaX, event.DeltaY) < this._threshold) return;
        const to = this.Node.ToLocal(event.Place);
        const from = this._last;
        if (to.x === from.x && to.y === from.y) return;
        this._last = to;
        this.Draw(from, to);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        event.Stopped = true;
    }

    /** What leads over the edge is left out. */
    private Draw(from: Point, to: Point) {
        const brush = this._brushes[this._brush];
        const isInside = this.Node.Contains(from) && this.Node.Contains(to);
        if (brush && isInside && this._isDrawing) brush.Extend(to.x, to.y);
        else if (brush && isInside) {
            const color = this._colors[this._brush] ?? '#000000';
            brush
                .Move(from.x, from.y)
                .Line(to.x, to.y)
                .Stroke(color, this._widths[this._brush] ?? 1);
        }
        this._isDrawing = !!brush && isInside;
    }
}
