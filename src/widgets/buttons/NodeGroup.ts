import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { KGUIEvent } from '../KGUIEvent';
import { UIPolygon } from './UIPolygon';

/** A finger that slid further than this did not tap. */
const TapRange = 5;

/** Tells which of its nodes was tapped, and lets the nodes beneath have every touch too. */
export class NodeGroup extends Component {
    protected _nodes: DisplayNode[] = [];

    readonly OnNodeClicked = new KGUIEvent<[click: { index: number; position: Point }]>();

    get NodeCount() {
        return this._nodes.length;
    }

    GetNode(index: number) {
        return this._nodes[index] ?? null;
    }

    override Start() {
        for (const [index, node] of this._nodes.entries()) {
            for (const phase of ['touch-start', 'touch-move', 'touch-cancel'] as const) {
                node.On(phase, letThrough, this);
            }
            node.On('touch-end', (event) => this.OnTouchEnd(event, index), this);
        }
    }

    override OnDestroy() {
        for (const node of this._nodes) node.OffOwner(this);
        this.OnNodeClicked.dispose();
    }

    private OnTouchEnd(event: TouchEvent, index: number) {
        letThrough(event);
        if (Math.hypot(event.X - event.StartX, event.Y - event.StartY) > TapRange) return;
        const position = event.Place;
        const outline = this._nodes[index]?.GetComponent(UIPolygon);
        if (!outline || outline.Contains(position)) this.OnNodeClicked.dispatch({ index, position });
    }
}

function letThrough(event: TouchEvent) {
    event.PassThrough = true;
}
