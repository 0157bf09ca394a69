import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { ResProxy } from '../../res/ResProxy';
import { UIButton } from '../../widgets/buttons/UIButton';

/**
 * A button for what a screen does with a control: each tap makes the next call, or sets the next value.
 *
 *     { "GalleryCall": { "target": "#Book", "calls": [["NextPage"], ["BackPage"]] } }
 */
export class GalleryCall extends Component {
    protected _target: DisplayNode | null = null;
    /** A word that the target's node or one of its components knows, and values; "@res" loads what a screen would. */
    protected _calls: (readonly unknown[])[] = [];
    /** Makes the first call itself. */
    protected _atOnce = false;
    private readonly _res = new ResProxy();
    private _next = 0;

    override Start() {
        this.Node.On(UIButton.EventClick, this.Call, this);
        if (this._atOnce) this.Call();
    }

    private Call() {
        const [word, ...given] = this._calls[this._next] ?? [];
        const name = `${word}`;
        const values = given.map((value) => (value === '@res' ? this._res : value));
        this._next = (this._next + 1) % this._calls.length;
        const node = this._target;
        const owner = [...(node?.Components ?? []), node].find((one) => one && name in one);
        if (!owner) throw new Error(`${node?.Name} knows no ${name}`);
        const member: unknown = Reflect.get(owner, name);
        if (typeof member === 'function') member.apply(owner, values);
        else Reflect.set(owner, name, values[0]);
        // For the card, which says what was done.
        this.Node.Emit(name, ...given);
    }
}
