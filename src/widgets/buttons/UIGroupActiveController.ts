import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { ClampIndex, ShowOnly } from '../Choice';

/** Shows one node of a list. Until the first change all show as drawn. */
export class UIGroupActiveController extends Component {
    protected _nodes: DisplayNode[] = [];
    protected _loop = false;
    private _index = 0;

    get NodeGroup(): readonly DisplayNode[] {
        return this._nodes;
    }

    get Index() {
        return this._index;
    }

    set Index(index: number) {
        this._index = ClampIndex(index, this._nodes.length, this._loop);
        ShowOnly(this._nodes, this._index);
    }

    Next() {
        this.Index++;
    }

    Pre() {
        this.Index--;
    }
}
