import { Component } from '../../engine/Component';
import type { Point } from '../../engine/DisplayNode';
import { Holes } from '../../engine/Holes';
import { KGUIEvent } from '../KGUIEvent';
import type { UISprite } from '../pictures/UISprite';

type Pair = [x: number, y: number];

/**
 * A picture that is rubbed away, by an iron or an eraser, from what lies beneath. It is divided into cells;
 * each touch clears a box of them.
 */
export class IronEffect extends Component {
    protected _image: UISprite | null = null;
    /** The box around the touched cell: its first and, not included, last cell. Rows count downwards. */
    protected _minOffset: Pair = [-10, -25];
    protected _maxOffset: Pair = [10, 5];
    /** How many cells the picture has across and down. */
    protected _rect: Pair = [100, 100];
    private readonly _cleared = new Set<number>();
    private _last = '';

    /** Tells how much of the picture is gone, 0 to 1, whenever some more is. */
    readonly ProgressEvent = new KGUIEvent<[progress: number]>();

    Fill(world: Point) {
        const node = this.Node;
        const { x, y, width, height } = node.Box;
        const [columns, rows] = this._rect;
        const local = node.ToLocal(world);
        const column = Math.floor(((local.x - x) / width) * columns);
        const row = rows - Math.floor(((local.y - y) / height) * rows);
        if (this._last === `${column} ${row}`) return;
        this._last = `${column} ${row}`;
        const left = clamp(column + this._minOffset[0], columns);
        const right = clamp(column + this._maxOffset[0], columns);
        const top = clamp(row + this._minOffset[1], rows);
        const bottom = clamp(row + this._maxOffset[1], rows);
        const before = this._cleared.size;
        for (let r = top; r < bottom; r++) for (let c = left; c < right; c++) this._cleared.add(r * columns + c);
        if (this._cleared.size === before) return;
        const cell = { width: width / columns, height: height / rows };
        this.HolesOf(this._image)?.Cut({
            x: x + left * cell.width,
            y: y + (rows - bottom) * cell.height,
            width: (right - left) * cell.width,
            height: (bottom - top) * cell.height,
        });
        this.ProgressEvent.dispatch(this._cleared.size / (columns * rows));
    }

    /** The picture is whole again. */
    Clear() {
        this._cleared.clear();
        this._last = '';
        this.HolesOf(this._image)?.Fill();
    }

    private HolesOf(image: UISprite | null) {
        return image && (image.Node.GetComponent(Holes) ?? image.Node.AddComponent(Holes));
    }
}

function clamp(cell: number, count: number) {
    return Math.min(count, Math.max(0, cell));
}
