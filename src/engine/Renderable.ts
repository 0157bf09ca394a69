import { Component } from './Component';

/** A component that has something to show: a picture, a text or a shape. A node shows the first that it has. */
export abstract class Renderable extends Component {
    private _version = 0;

    /** Grows with each change of the look, so that a body draws anew only what has changed. */
    get Version() {
        return this._version;
    }

    protected Changed() {
        this._version++;
    }
}
