import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UIGradient } from '../../../widgets/pictures/UIGradient';

/** How far the tail stands behind the trail's end: the trail begins under the head. */
const TailGap = 30;

/** A note: a head, and for one that is held a trail with a tail. */
export class UIMusicNote extends Component {
    protected _trail: DisplayNode | null = null;
    protected _tailNode: DisplayNode | null = null;
    protected _headGradient: UIGradient | null = null;
    protected _trailGradient: UIGradient | null = null;
    protected _tailGradient: UIGradient | null = null;
    private _index = -1;
    private _fullWidth = 0;
    private _hasTrail = false;

    get Index() {
        return this._index;
    }

    get HasTrail() {
        return this._hasTrail;
    }

    SetIndex(index: number) {
        this._index = index;
        this.Node.Name = `note_${index}`;
    }

    SetGradientColor(from: string, to: string, reverse: boolean) {
        for (const part of [this._headGradient, this._tailGradient, this._trailGradient]) {
            part?.SetGradient(from, to, reverse);
        }
    }

    SetTrailWidth(width: number) {
        this._fullWidth = width;
        this.Stretch(width);
    }

    /** Gives how much of the whole trail is gone, 0 to 1. */
    EraseTrail(distance: number) {
        const left = (this._trail?.Width ?? 0) - distance;
        if (left <= 0) {
            this.ShowTrail(false);
            return 1;
        }
        this.Stretch(left);
        return 1 - left / this._fullWidth;
    }

    SetTrailActive(isActive: boolean) {
        this._hasTrail = isActive;
        this.ShowTrail(isActive);
    }

    SetOpacity(opacity: number) {
        this.Node.Opacity = opacity;
    }

    private Stretch(width: number) {
        if (this._trail) this._trail.Width = width;
        if (this._tailNode) this._tailNode.X = width + TailGap;
    }

    private ShowTrail(isShown: boolean) {
        for (const part of [this._trail, this._tailNode]) if (part) part.Active = isShown;
    }
}
