import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { GrowBar } from './GrowBar';

/** Makes a bar as long as something has got. Until the first change it shows as drawn. */
export class UISimpleProgressBar extends Component {
    protected _content: DisplayNode | null = null;
    /** The bar's full length; the node's own where there is none. */
    protected _viewport: DisplayNode | null = null;
    protected _isVertical = false;
    protected _progress = 0.5;
    /** Grows from the far end. */
    protected _reverse = false;

    get Content() {
        return this._content;
    }

    set Content(content: DisplayNode | null) {
        this._content = content;
        this.Draw();
    }

    get Viewport() {
        return this._viewport ?? this.Node;
    }

    set Viewport(viewport: DisplayNode) {
        this._viewport = viewport;
        this.Draw();
    }

    get IsVertical() {
        return this._isVertical;
    }

    set IsVertical(isVertical: boolean) {
        this._isVertical = isVertical;
        this.Draw();
    }

    get Progress() {
        return this._progress;
    }

    set Progress(progress: number) {
        this._progress = progress;
        this.Draw();
    }

    get Reverse() {
        return this._reverse;
    }

    set Reverse(reverse: boolean) {
        this._reverse = reverse;
        this.Draw();
    }

    private Draw() {
        const part = Math.min(1, Math.max(0, this._progress));
        if (this._content) GrowBar(this._content, this.Viewport, part, this._isVertical, this._reverse);
    }
}
