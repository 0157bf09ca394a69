import { Component } from './Component';
import type { Box } from './DisplayNode';

/** Shows its branch but for what was cut out of it. */
export class Holes extends Component {
    private _boxes: Box[] = [];
    private _version = 0;

    /** In the node's own space. */
    get Boxes(): readonly Box[] {
        return this._boxes;
    }

    /** Grows with each change. */
    get Version() {
        return this._version;
    }

    Cut(box: Box) {
        this._boxes.push(box);
        this._version++;
    }

    Fill() {
        this._boxes = [];
        this._version++;
    }
}
