import { Component } from '../engine/Component';

/** One piece of a HorizontalSeatSwop. */
export class HorizontalSeatSwopDrag extends Component {
    protected _uid = 0;

    get UID() {
        return this._uid;
    }
}
