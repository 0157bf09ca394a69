import { Component } from '../engine/Component';

/** Lets its node grow from nothing. */
export class UIZoomTween extends Component {
    protected _duration = 2;
}
