import type { Component, ComponentType } from './Component';
import type { Guise } from './Guise';
import { Placement } from './Placement';
import type { Stage } from './Stage';
import type { TouchEvent, TouchPhase, WheelEvent } from './TouchEvent';

export interface Point {
    x: number;
    y: number;
}

/** A box from its lower left corner. */
export interface Box {
    x: number;
    y: number;
    width: number;
    height: number;
}

interface KnownEvents extends Record<TouchPhase, [event: TouchEvent]> {
    'mouse-wheel': [event: WheelEvent];
    'size-changed': [];
    moved: [];
    'child-added': [child: DisplayNode];
    'child-removed': [child: DisplayNode];
    'children-reordered': [];
    'active-changed': [active: boolean];
    'clip-finished': [clip: string];
    /** The mouse has come to a node that invites a touch, or has left it. */
    hover: [isOver: boolean];
}

/** What the stage itself raises, and any event of the game's own. */
export type NodeEvents = KnownEvents & { [name: string]: unknown[] };

/** A thing on the stage: a place among others, and components that make it do something. */
export class DisplayNode extends Placement {
    /** Whether the box takes touches; absent: as far as the node has something to show. */
    Solid?: boolean;
    /** Where it takes touches, if that is no box. */
    Outline: readonly Point[] | null = null;
    /** Set by `Mask`: what stands outside the box is neither seen nor touched. */
    Crops = false;
    /** Looks different for a moment, for the eye alone. */
    Guise: Guise | null = null;
    /** Whether a touch does something here: a mouse above it shows a hand. */
    Invites = false;

    private _stage: Stage | null = null;
    private _parent: DisplayNode | null = null;
    private _children: DisplayNode[] = [];
    private readonly _components: Component[] = [];
    private _active = true;
    private _valid = true;
    private _opacity = 255;

    constructor(public Name = '') {
        super();
    }

    // The tree

    /** The stage while the node stands on it, shown or not. */
    get Stage() {
        return this._stage;
    }

    get Parent() {
        return this._parent;
    }

    set Parent(parent: DisplayNode | null) {
        if (parent === this._parent) return;
        if (parent?.IsInside(this)) throw new Error(`${this.Name} cannot stand inside itself`);
        const before = this._parent;
        if (before) {
            before._children = before._children.filter((child) => child !== this);
            this._parent = null;
        }
        if (this._stage && this._stage !== parent?._stage) this.LeaveStage();
        before?.Emit('child-removed', this);
        if (!parent?._valid || this._parent) return;
        this._parent = parent;
        parent._children = [...parent._children, this];
        this.EnterStage(parent._stage);
        parent.Emit('child-added', this);
    }

    /** From the back to the front. The list is a new one after each change, so it may be walked while it changes. */
    get Children(): readonly DisplayNode[] {
        return this._children;
    }

    Add(...children: DisplayNode[]) {
        for (const child of children) child.Parent = this;
        return this;
    }

    /** The place among the siblings; beyond the end means last, in front of all. */
    get SiblingIndex() {
        return this._parent?._children.indexOf(this) ?? 0;
    }

    set SiblingIndex(index: number) {
        const parent = this._parent;
        if (!parent) return;
        const others = parent._children.filter((child) => child !== this);
        others.splice(Math.max(0, index), 0, this);
        if (others.every((child, place) => child === parent._children[place])) return;
        parent._children = others;
        parent.Emit('children-reordered');
    }

    IsInside(other: DisplayNode): boolean {
        return this === other || (this._parent?.IsInside(other) ?? false);
    }

    /** The first node of that name in this branch, depth first, itself included. */
    Find(name: string): DisplayNode | null {
        if (this.Name === name) return this;
        for (const child of this._children) {
            const found = child.Find(name);
            if (found) return found;
        }
        return null;
    }

    /** This node and all below it, depth first, after what `before` holds. */
    Branch(before: DisplayNode[] = []): DisplayNode[] {
        before.push(this);
        for (const child of this._children) child.Branch(before);
        return before;
    }

    get IsValid() {
        return this._valid;
    }

    Destroy() {
        if (!this._valid) return;
        this.Parent = null;
        for (const node of this.Branch()) {
            node._valid = false;
            for (const component of node.Components) component.End();
            node.OffAll();
        }
    }

    // Shown or hidden

    /** Its own switch. Setting it runs the hooks of the whole branch before it returns. */
    get Active() {
        return this._active;
    }

    set Active(active: boolean) {
        if (active === this._active) return;
        this._active = active;
        if (!active) this._stage?.Pointer.Forget(this);
        this.RefreshBranch();
        this.Emit('active-changed', active);
    }

    /** Whether it and all above it are active, up to the stage. */
    get IsShown(): boolean {
        return this._active && this._stage !== null && (this._parent?.IsShown ?? this._stage.Root === this);
    }

    /** 0 to 255, for the whole branch. */
    get Opacity() {
        return this._opacity;
    }

    set Opacity(opacity: number) {
        this._opacity = Math.min(255, Math.max(0, opacity));
    }

    /** Also within the stage: the old place may have been hidden, or the new one is. */
    private EnterStage(stage: Stage | null) {
        if (!stage) return;
        if (stage !== this._stage) for (const node of this.Branch()) node._stage = stage;
        if (!this.IsShown) stage.Pointer.Forget(this);
        this.RefreshBranch();
    }

    private LeaveStage() {
        const stage = this._stage;
        stage?.Pointer.Forget(this);
        const active = this._active;
        // Components see themselves hidden while they can still reach the stage.
        this._active = false;
        this.RefreshBranch();
        this._active = active;
        for (const node of this.Branch()) node._stage = null;
    }

    private RefreshBranch() {
        const components = this.Branch().flatMap((node) => node.Components);
        for (const component of components) if (component.IsValid) component.Refresh();
    }

    /** Called by the stage for its root. */
    StandOn(stage: Stage) {
        this._stage = stage;
    }

    // Components

    get Components(): readonly Component[] {
        return this._components;
    }

    AddComponent<T extends Component>(type: new () => T): T {
        const component = new type();
        this.Attach(component);
        if (this.IsShown) component.Refresh();
        return component;
    }

    /** Takes a component that is not yet at work; it begins when the node is shown. */
    Attach(component: Component) {
        this._components.push(component);
        component.Attach(this);
    }

    GetComponent<T extends Component>(type: ComponentType<T>): T | null {
        for (const component of this._components) if (component instanceof type) return component;
        return null;
    }

    /** In this branch, depth first, itself included. */
    GetComponentInChildren<T extends Component>(type: ComponentType<T>): T | null {
        for (const node of this.Branch()) {
            const component = node.GetComponent(type);
            if (component) return component;
        }
        return null;
    }

    GetComponentsInChildren<T extends Component>(type: ComponentType<T>): T[] {
        return this.Branch().flatMap((node) => node.Components.filter((one): one is T => one instanceof type));
    }

    /** Brings a touch to this node's listeners: to those that capture, or to the others. */
    EmitTouch(event: TouchEvent, capture: boolean) {
        this.Dispatch(event.Phase, capture, [event]);
    }
}
