import type { Component, ComponentType } from './Component';
import { Emitter } from './Emitter';
import type { Guise } from './Guise';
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

/**
 * A thing on the stage: a place, a size, and components that make it do something.
 * y points up, x to the right, in units of the 1680 x 756 design; the origin of the children is the node's anchor.
 */
export class DisplayNode extends Emitter<NodeEvents> {
    readonly Components: readonly Component[] = [];
    /** Whether the box takes touches; absent: as far as the node has something to show. */
    Solid?: boolean;
    /** Set by `Mask`: what stands outside the box is neither seen nor touched. */
    Clips = false;
    /** Looks different for a moment, for the eye alone. */
    Guise: Guise | null = null;
    /** Whether a touch does something here: a mouse above it shows a hand. */
    Invites = false;

    private _stage: Stage | null = null;
    private _parent: DisplayNode | null = null;
    private _children: DisplayNode[] = [];
    private _active = true;
    private _valid = true;
    private _x = 0;
    private _y = 0;
    private _width = 0;
    private _height = 0;
    private _anchorX = 0.5;
    private _anchorY = 0.5;
    private _opacity = 255;
    ScaleX = 1;
    ScaleY = 1;
    /** Degrees, anticlockwise; may pass 360. */
    Angle = 0;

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

    /** This node and all below it, depth first. */
    *Branch(): Generator<DisplayNode> {
        yield this;
        for (const child of this._children) yield* child.Branch();
    }

    get IsValid() {
        return this._valid;
    }

    Destroy() {
        if (!this._valid) return;
        this.Parent = null;
        for (const node of [...this.Branch()]) {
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

    private EnterStage(stage: Stage | null) {
        if (stage === this._stage) return;
        for (const node of this.Branch()) node._stage = stage;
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
        const components = [...this.Branch()].flatMap((node) => node.Components);
        for (const component of components) if (component.IsValid) component.Refresh();
    }

    /** Called by the stage for its root. */
    Root(stage: Stage) {
        this._stage = stage;
    }

    // Components

    AddComponent<T extends Component>(type: new () => T): T {
        const component = new type();
        this.Attach(component);
        if (this.IsShown) component.Refresh();
        return component;
    }

    /** Takes a component that is not yet at work; it begins when the node is shown. */
    Attach(component: Component) {
        (this.Components as Component[]).push(component);
        component.Attach(this);
    }

    GetComponent<T extends Component>(type: ComponentType<T>): T | null {
        for (const component of this.Components) if (component instanceof type) return component;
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
        return [...this.Branch()].flatMap((node) => node.Components.filter((one): one is T => one instanceof type));
    }

    /** Brings a touch to this node's listeners: to those that capture, or to the others. */
    EmitTouch(event: TouchEvent, capture: boolean) {
        this.Dispatch(event.Phase, capture, [event]);
    }

    // Place and size

    get X() {
        return this._x;
    }

    set X(x: number) {
        this.MoveTo(x, this._y);
    }

    get Y() {
        return this._y;
    }

    set Y(y: number) {
        this.MoveTo(this._x, y);
    }

    MoveTo(x: number, y: number) {
        if (x === this._x && y === this._y) return;
        this._x = x;
        this._y = y;
        if (this.Hears('moved')) this.Emit('moved');
    }

    /** Both directions at once; reads the horizontal one. */
    get Scale() {
        return this.ScaleX;
    }

    set Scale(scale: number) {
        this.ScaleX = scale;
        this.ScaleY = scale;
    }

    get Width() {
        return this._width;
    }

    set Width(width: number) {
        this.Resize(width, this._height);
    }

    get Height() {
        return this._height;
    }

    set Height(height: number) {
        this.Resize(this._width, height);
    }

    Resize(width: number, height: number) {
        if (width === this._width && height === this._height) return;
        this._width = width;
        this._height = height;
        this.Emit('size-changed');
    }

    get AnchorX() {
        return this._anchorX;
    }

    get AnchorY() {
        return this._anchorY;
    }

    /** Where the origin lies in the box, from the lower left corner: 0.5, 0.5 is the middle. */
    SetAnchor(x: number, y: number) {
        this._anchorX = x;
        this._anchorY = y;
    }

    /** 0 to 255, for the whole branch. */
    get Opacity() {
        return this._opacity;
    }

    set Opacity(opacity: number) {
        this._opacity = Math.min(255, Math.max(0, opacity));
    }

    /** The node's own box, around its origin. */
    get Box(): Box {
        return {
            x: -this._anchorX * this._width,
            y: -this._anchorY * this._height,
            width: this._width,
            height: this._height,
        };
    }

    Contains(local: Point) {
        const box = this.Box;
        return local.x >= box.x && local.y >= box.y && local.x <= box.x + box.width && local.y <= box.y + box.height;
    }

    /** From this node's own space to its parent's. */
    ToParent({ x, y }: Point): Point {
        const turn = (this.Angle * Math.PI) / 180;
        const cos = Math.cos(turn);
        const sin = Math.sin(turn);
        const wide = x * this.ScaleX;
        const high = y * this.ScaleY;
        return { x: this._x + wide * cos - high * sin, y: this._y + wide * sin + high * cos };
    }

    FromParent({ x, y }: Point): Point {
        const turn = (this.Angle * Math.PI) / 180;
        const cos = Math.cos(turn);
        const sin = Math.sin(turn);
        const right = x - this._x;
        const up = y - this._y;
        return { x: (right * cos + up * sin) / this.ScaleX, y: (up * cos - right * sin) / this.ScaleY };
    }

    ToWorld(local: Point): Point {
        const place = this.ToParent(local);
        return this._parent ? this._parent.ToWorld(place) : place;
    }

    ToLocal(world: Point): Point {
        return this.FromParent(this._parent ? this._parent.ToLocal(world) : world);
    }

    /** The upright box around this node's own, in world space. */
    get WorldBox(): Box {
        return around(this.Box, (corner) => this.ToWorld(corner));
    }

    /** The upright box around this node's own, as another node on the stage sees it. */
    BoxIn(other: DisplayNode): Box {
        return around(this.Box, (corner) => other.ToLocal(this.ToWorld(corner)));
    }

    get BoxInParent(): Box {
        return around(this.Box, (corner) => this.ToParent(corner));
    }
}

function around(box: Box, place: (corner: Point) => Point): Box {
    const corners = [0, 1, 2, 3].map((n) =>
        place({ x: box.x + (n & 1 ? box.width : 0), y: box.y + (n & 2 ? box.height : 0) }),
    );
    const left = Math.min(...corners.map((corner) => corner.x));
    const bottom = Math.min(...corners.map((corner) => corner.y));
    return {
        x: left,
        y: bottom,
        width: Math.max(...corners.map((corner) => corner.x)) - left,
        height: Math.max(...corners.map((corner) => corner.y)) - bottom,
    };
}
