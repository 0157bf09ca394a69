import { Component } from '../../engine/Component';
import type { Point } from '../../engine/DisplayNode';
import type { IronEffect } from './IronEffect';

/** Rubs a picture away wherever its node goes. */
export class UIEraser extends Component {
    protected _ironEffect: IronEffect | null = null;
    private _last: Point = { x: 0, y: 0 };

    override OnEnable() {
        this._ironEffect?.Clear();
    }

    /** After the clips, which move it. */
    override LateUpdate() {
        const place = this.Node.ToWorld({ x: 0, y: 0 });
        if (place.x === this._last.x && place.y === this._last.y) return;
        this._last = place;
        this._ironEffect?.Fill(place);
    }
}
