import { GetDistanceV2 } from '../../core/utils/PointUtil';
import { Component } from '../../engine/Component';
import { DisplayNode, type Point } from '../../engine/DisplayNode';
import { UISprite } from './UISprite';

interface Line {
    readonly Node: DisplayNode;
    start: Point;
    end: Point;
}

/** Draws named lines, each a picture that is repeated along its length. */
export class UITextureLine extends Component {
    /** Lends its picture and is not shown itself. */
    protected _lineSprite: UISprite | null = null;
    protected _lineWidth = 0;
    private readonly _lines = new Map<string, Line>();

    /** A line that is known by its name moves. */
    drawLine(name: string, start: Point, end: Point) {
        const known = this._lines.get(name);
        if (known && same(known.start, start) && same(known.end, end)) return;
        const Node = known?.Node ?? this.NewLine();
        this._lines.set(name, { Node, start: { ...start }, end: { ...end } });
        Node.MoveTo(start.x, start.y);
        Node.Resize(GetDistanceV2(start, end), this._lineWidth);
        Node.Angle = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
    }

    /** Forgets all lines; they stay where they are. */
    clear() {
        this._lines.clear();
    }

    private NewLine() {
        const node = new DisplayNode('Line');
        node.SetAnchor(0, 0.5);
        const sprite = node.AddComponent(UISprite);
        sprite.Tiled = true;
        sprite.Frame = this._lineSprite?.Frame ?? null;
        this.Node.Add(node);
        return node;
    }
}

function same(a: Point, b: Point) {
    return a.x === b.x && a.y === b.y;
}
