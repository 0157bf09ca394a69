import { Subscriber } from '../core/events/Subscriber';
import type { DisplayNode, NodeEvents } from '../engine/DisplayNode';
import { Tween } from '../engine/Tween';

/** A component that can be clicked: its node raises this event then. */
export interface Clickable {
    readonly Node: DisplayNode;
    readonly ClickEvent: string;
}

/** The parts of a drawing that can be clicked. As `keyof`, so that the editor lists them when a name is wrong. */
export type ClickableParts<Model> = keyof {
    [Part in keyof Model as Model[Part] extends Clickable ? Part : never]: Part;
};

/** What widgets tell through an object instead of an event of their node. */
export interface Signal<Args extends unknown[]> {
    on(callback: (...args: Args) => void): void;
    off(callback: (...args: Args) => void): void;
}

/**
 * Who gives a drawing its behaviour. `ViewModel` holds the drawing's parts by their names; its type is made from the
 * drawing. All that is subscribed here ends by itself when the drawing is hidden.
 */
export abstract class PartsCtrl<Model extends object> extends Subscriber {
    constructor(readonly ViewModel: Model) {
        super();
    }

    protected OnClick(part: ClickableParts<Model>, handler: (this: this) => void) {
        const { Node, ClickEvent } = this.ViewModel[part] as Clickable;
        this.OnNode(Node, ClickEvent, () => handler.call(this));
    }

    /** A movement that stands still where it is when the drawing is hidden; the next showing draws what is true then. */
    protected Tween<Target extends object>(target: Target) {
        const tween = new Tween(target);
        this.AtEnd(() => tween.Stop());
        return tween;
    }

    /** Calls back once, unless the drawing is hidden before. */
    protected After(seconds: number, act: (this: this) => void = () => {}) {
        return this.Tween(this)
            .Delay(seconds)
            .Call(() => act.call(this))
            .Start();
    }

    /** Hears what a widget tells: `this.OnSignal(this.ViewModel.Lock.LockEvent, this.OnUnlock)`. */
    protected OnSignal<Args extends unknown[]>(signal: Signal<Args>, handler: (this: this, ...args: Args) => void) {
        const call = (...args: Args) => handler.apply(this, args);
        signal.on(call);
        this.AtEnd(() => signal.off(call));
    }

    /** Hears an event of a node: a touch, a change of its size, a clip's end. With `capture` before the nodes in it. */
    protected OnNode<Name extends keyof NodeEvents>(
        node: DisplayNode,
        event: Name,
        handler: (this: this, ...values: NodeEvents[Name]) => void,
        capture = false,
    ) {
        const call = (...values: NodeEvents[Name]) => handler.apply(this, values);
        node.On(event, call, undefined, capture);
        this.AtEnd(() => node.Off(event, call));
    }
}
