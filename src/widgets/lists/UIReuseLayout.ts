import { Component } from '../../engine/Component';

/** Something to be put in its place, known by its measures alone. */
export interface LayoutObject {
    width: number;
    height: number;
    anchorX: number;
    anchorY: number;
    scaleX: number;
    scaleY: number;
    x: number;
    y: number;
}

/** What the two directions are called in an object and in a node. */
const across = {
    at: 'x',
    size: 'width',
    anchor: 'anchorX',
    scale: 'scaleX',
    length: 'Width',
    origin: 'AnchorX',
} as const;
const upright = {
    at: 'y',
    size: 'height',
    anchor: 'anchorY',
    scale: 'scaleY',
    length: 'Height',
    origin: 'AnchorY',
} as const;

/** One direction of a layout. */
type Way = (typeof across | typeof upright) & {
    /** Against the coordinate: from the right, or from the top. */
    readonly isBack: boolean;
    /** Free space at the beginning and at the end. */
    readonly before: number;
    readonly after: number;
    readonly spacing: number;
    readonly cell: number;
};

/** Sums of lengths miss the edge by a hair. */
const Hair = 1e-6;

/**
 * Finds places for things that have no nodes yet, such as the thousand rows of a `UIReuseLiteList`; only when it is
 * asked to. Where it stands it becomes as long as they need.
 */
export class UIReuseLayout extends Component {
    protected _type: 'none' | 'horizontal' | 'vertical' | 'grid' = 'vertical';
    /** `container`: the node takes the size of the objects; `children`: they share that of the node. */
    protected _resizeMode: 'none' | 'container' | 'children' = 'container';
    protected _paddingLeft = 0;
    protected _paddingRight = 0;
    protected _paddingTop = 0;
    protected _paddingBottom = 0;
    protected _spacingX = 0;
    protected _spacingY = 0;
    protected _horizontalDirection: 'leftToRight' | 'rightToLeft' = 'leftToRight';
    protected _verticalDirection: 'topToBottom' | 'bottomToTop' = 'topToBottom';
    /** Of a grid that sizes its objects. */
    protected _cellSize: readonly [width: number, height: number] = [40, 40];
    /** A grid fills its lines along this one. */
    protected _startAxis: 'horizontal' | 'vertical' = 'horizontal';
    /** How many lines or places a grid has; otherwise a line ends where the node does. */
    protected _constraint: 'none' | 'rows' | 'columns' = 'none';
    protected _constraintNum = 2;
    /** Who is scaled takes more or less room. */
    protected _affectedByScale = false;
    /** A row or column stands on the node's own middle line. */
    protected _align = false;
    readonly LayoutObjects: LayoutObject[] = [];

    DoLayout() {
        if (this._type === 'horizontal') this.DoLine(this.Across, this.Upright);
        else if (this._type === 'vertical') this.DoLine(this.Upright, this.Across);
        else if (this._type === 'grid') this.DoLayoutGrid();
    }

    GetHorizontalBaseWidth() {
        return this.BaseLength(this.Across);
    }

    GetVerticalBaseHeight() {
        return this.BaseLength(this.Upright);
    }

    /** Objects in each line of a grid; 0: as many as there is room for. */
    GetFixedBreakingNum() {
        if (this._type !== 'grid' || this._constraint === 'none' || this._constraintNum <= 0) return 0;
        const countsLines = (this._constraint === 'rows') === (this._startAxis === 'horizontal');
        return countsLines ? Math.ceil(this.LayoutObjects.length / this._constraintNum) : this._constraintNum;
    }

    private get Across(): Way {
        const isBack = this._horizontalDirection === 'rightToLeft';
        const [before, after] = inOrder(isBack, this._paddingLeft, this._paddingRight);
        return { ...across, isBack, before, after, spacing: this._spacingX, cell: this._cellSize[0] };
    }

    private get Upright(): Way {
        const isBack = this._verticalDirection === 'topToBottom';
        const [before, after] = inOrder(isBack, this._paddingBottom, this._paddingTop);
        return { ...upright, isBack, before, after, spacing: this._spacingY, cell: this._cellSize[1] };
    }

    private BaseLength(way: Way) {
        if (this._resizeMode !== 'container') return this.Node[way.length];
        const lengths = this.LayoutObjects.map((object) => this.LengthOf(object, way));
        const gaps = (lengths.length - 1) * way.spacing + way.before + way.after;
        return lengths.reduce((sum, length) => sum + length, gaps);
    }

    private DoLine(way: Way, other: Way) {
        const objects = this.LayoutObjects;
        this.Node[way.length] = this.BaseLength(way);
        const room = this.Node[way.length] - way.before - way.after - (objects.length - 1) * way.spacing;
        if (this._resizeMode === 'children') this.Resize(way, room / objects.length);
        this.PlaceLine(objects, way);
        if (this._align) for (const object of objects) object[other.at] = 0;
    }

    private DoLayoutGrid() {
        const [way, other] =
            this._startAxis === 'horizontal' ? [this.Across, this.Upright] : [this.Upright, this.Across];
        if (this._resizeMode === 'children') for (const one of [way, other]) this.Resize(one, one.cell);
        const lines = this.Break(way).map((line) => {
            return { line, thickness: Math.max(...line.map((object) => this.LengthOf(object, other))) };
        });
        const gaps = (lines.length - 1) * other.spacing + other.before + other.after;
        const whole = lines.reduce((sum, { thickness }) => sum + thickness, gaps);
        if (this._resizeMode === 'container') this.Node[other.length] = whole;
        let edge = other.before;
        for (const { line, thickness } of lines) {
            this.PlaceLine(line, way);
            for (const object of line) this.Place(object, other, edge);
            edge += thickness + other.spacing;
        }
    }

    /** Into lines, each with at least one object. */
    private Break(way: Way) {
        const most = this.GetFixedBreakingNum();
        const room = this.Node[way.length] - way.after + Hair;
        const lines: LayoutObject[][] = [];
        let edge = way.before;
        for (const [index, object] of this.LayoutObjects.entries()) {
            const length = this.LengthOf(object, way);
            const line = lines.at(-1);
            if (line && (most ? index % most > 0 : edge + length <= room)) line.push(object);
            else {
                lines.push([object]);
                edge = way.before;
            }
            edge += length + way.spacing;
        }
        return lines;
    }

    private PlaceLine(line: readonly LayoutObject[], way: Way) {
        let edge = way.before;
        for (const object of line) {
            this.Place(object, way, edge);
            edge += this.LengthOf(object, way) + way.spacing;
        }
    }

    /** `edge`: how far the object's near edge is from where the node begins. */
    private Place(object: LayoutObject, way: Way, edge: number) {
        const { isBack } = way;
        const origin = this.Node[way.origin] * this.Node[way.length];
        const anchor = object[way.anchor] * this.LengthOf(object, way);
        object[way.at] = isBack
            ? this.Node[way.length] - origin - edge - this.LengthOf(object, way) + anchor
            : edge + anchor - origin;
    }

    private Resize(way: Way, length: number) {
        for (const object of this.LayoutObjects) object[way.size] = length / this.ScaleOf(object, way);
    }

    private LengthOf(object: LayoutObject, way: Way) {
        return object[way.size] * this.ScaleOf(object, way);
    }

    private ScaleOf(object: LayoutObject, way: Way) {
        return this._affectedByScale ? Math.abs(object[way.scale]) : 1;
    }
}

function inOrder(isBack: boolean, low: number, high: number): [before: number, after: number] {
    return isBack ? [high, low] : [low, high];
}
