import { Component } from '../../engine/Component';
import { ClampIndex, ShowOnly } from '../Choice';

/** One of several pictures: its children, which the drawing puts on top of one another. */
export class UIMultiSprite extends Component {
    protected _index = 0;
    protected _loop = false;

    /** How many pictures there are. */
    get Length() {
        return this.Node.Children.length;
    }

    get Index() {
        return this._index;
    }

    set Index(index: number) {
        this._index = ClampIndex(index, this.Length, this._loop);
        ShowOnly(this.Node.Children, this._index);
    }

    Next() {
        this.Index++;
    }

    Pre() {
        this.Index--;
    }

    /** The next picture, and after the last the first. */
    OnKeyClickHandle() {
        this.Index = (this._index + 1) % this.Length;
    }

    override Ready() {
        ShowOnly(this.Node.Children, this._index);
    }
}
