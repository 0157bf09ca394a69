import { Component } from '../../engine/Component';
import type { Fill, Sprite } from '../../engine/Sprite';

/** Uncovers a picture as far as something has got. */
export class UIProgressBar extends Component {
    protected _barSprite: Sprite | null = null;
    protected _from: Fill['from'] = 'left';
    protected _progress = 0;

    get Progress() {
        return this._progress;
    }

    set Progress(progress: number) {
        this._progress = Math.min(1, Math.max(0, progress));
        if (this._barSprite) this._barSprite.Fill = { from: this._from, part: this._progress };
    }

    override OnLoad() {
        this.Progress = this._progress;
    }
}
