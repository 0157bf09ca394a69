import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';

/** Shows or hides several parts together. */
export class CoverController extends Component {
    protected _nodes: DisplayNode[] = [];

    ShowCover() {
        for (const node of this._nodes) node.Active = true;
    }

    HideCover() {
        for (const node of this._nodes) node.Active = false;
    }
}
