import type { DisplayNode, Point } from './DisplayNode';
import { isInPolygon } from './Polygon';
import { Renderable } from './Renderable';
import type { Stage } from './Stage';
import { TouchEvent, type TouchPhase, WheelEvent } from './TouchEvent';

const phases: readonly TouchPhase[] = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];

/** Frames in which a touch is still the reason for what happens. */
const MomentFrames = 40;

interface Finger {
    id: number;
    start: Point;
    last: Point;
    /** Where it is while its event goes round. */
    now: Point;
    /** The nodes that took the touch, from the front to the back. */
    takers: DisplayNode[];
}

/** Brings fingers and the mouse wheel to the nodes. All places are in world space. */
export class Pointer {
    private readonly _fingers = new Map<number, Finger>();
    /** Screens that want more than one finger switch it on, and off again. */
    MultiTouch = false;
    private _hovered: DisplayNode | null = null;
    private _lifted: { at: Point; frame: number } | null = null;

    constructor(private readonly _stage: Stage) {}

    /** Where the fingers are that lie on the glass, in the order in which they came. */
    get Fingers(): readonly Point[] {
        return [...this._fingers.values()].map((finger) => finger.now);
    }

    /** Where a finger was lifted, if that was a moment ago: what opens now opens because of it. */
    get JustTouched() {
        const lifted = this._lifted;
        return lifted && this._stage.Frames - lifted.frame < MomentFrames ? lifted.at : null;
    }

    /** A mouse stands there with no button pressed, or nowhere. True when a touch would do something. */
    Hover(at: Point | null) {
        let node = at && this._fingers.size === 0 ? (this.At(at.x, at.y)?.listener ?? null) : null;
        while (node && !node.Invites) node = node.Parent;
        const before = this._hovered;
        this._hovered = node;
        if (before !== node) {
            before?.Emit('hover', false);
            node?.Emit('hover', true);
        }
        return node !== null;
    }

    Down(id: number, x: number, y: number) {
        if (this._fingers.has(id) || (this._fingers.size > 0 && !this.MultiTouch)) return;
        const finger: Finger = { id, start: { x, y }, last: { x, y }, now: { x, y }, takers: [] };
        this._fingers.set(id, finger);
        for (const { target, listener } of this.Under(finger.start, phases)) {
            // One in front may have hidden it.
            if (!target.IsShown) continue;
            if (finger.takers.some((taker) => taker.IsInside(listener))) continue;
            finger.takers.push(listener);
            if (!this.Bring(finger, listener, 'touch-start', finger.start)) break;
        }
    }

    Move(id: number, x: number, y: number) {
        const finger = this._fingers.get(id);
        if (!finger || (finger.last.x === x && finger.last.y === y)) return;
        finger.now = { x, y };
        this.BringAll(finger, 'touch-move', { x, y });
        finger.last = { x, y };
    }

    Up(id: number, x: number, y: number) {
        this.Lift(id, 'touch-end', { x, y });
    }

    /** The system took the finger away: a call came in, or the page was left. */
    Cancel(id: number) {
        const finger = this._fingers.get(id);
        if (finger) this.Lift(id, 'touch-cancel', finger.last);
    }

    CancelAll() {
        for (const id of [...this._fingers.keys()]) this.Cancel(id);
    }

    Wheel(x: number, y: number, deltaX: number, deltaY: number) {
        // What keeps fingers from the things behind it also keeps the wheel from them.
        for (const { listener } of this.Under({ x, y }, [...phases, 'mouse-wheel'])) {
            const event = new WheelEvent(x, y, deltaX, deltaY);
            for (let node: DisplayNode | null = listener; node && !event.Stopped; node = node.Parent) {
                node.Emit('mouse-wheel', event);
            }
            if (!event.PassThrough) break;
        }
    }

    /**
     * Gives a touch to one node and its parents alone, as when a list begins to scroll under the finger:
     * who had it before hears that it is over.
     */
    Claim(id: number, claimer: DisplayNode) {
        const finger = this._fingers.get(id);
        if (!finger) return;
        const lost = finger.takers.filter((taker) => taker !== claimer);
        finger.takers = [claimer];
        for (const taker of lost) this.Bring(finger, taker, 'touch-cancel', finger.last, claimer);
    }

    /** The nodes of a branch that is being hidden hear that their touches are over. */
    Forget(branch: DisplayNode) {
        for (const finger of this._fingers.values()) {
            const lost = finger.takers.filter((taker) => taker.IsInside(branch));
            finger.takers = finger.takers.filter((taker) => !lost.includes(taker));
            for (const taker of lost) this.Bring(finger, taker, 'touch-cancel', finger.last);
        }
    }

    /** The front-most thing that would take a touch there, and who would hear of it. */
    At(x: number, y: number) {
        const [first] = this.Under({ x, y }, phases);
        return first ?? null;
    }

    /** Whether a touch on its middle would come to it: nothing lies in front. */
    Reaches(node: DisplayNode) {
        const { x, y, width, height } = node.WorldBox;
        return this.At(x + width / 2, y + height / 2)?.target.IsInside(node) === true;
    }

    /** As `At`, but behind a branch: what a hole in it lets the finger reach. */
    Behind(cover: DisplayNode, x: number, y: number) {
        for (let node = cover; node.Parent; node = node.Parent) {
            const place = node.Parent.ToLocal({ x, y });
            for (const sibling of node.Parent.Children.slice(0, node.SiblingIndex).reverse()) {
                const [first] = heardAt(sibling, place, phases);
                if (first) return first;
            }
        }
        return null;
    }

    private Lift(id: number, phase: TouchPhase, at: Point) {
        const finger = this._fingers.get(id);
        if (!finger) return;
        // Forgotten first: a listener may hide its own node, which must not cancel a touch that has just ended.
        this._fingers.delete(id);
        this._lifted = { at, frame: this._stage.Frames };
        // Who had the touch and is kept from its end must let go all the same.
        for (const taker of this.BringAll(finger, phase, at)) {
            if (taker.IsValid) this.Bring(finger, taker, 'touch-cancel', at);
        }
    }

    /** Gives the takers that heard nothing, because one in front kept this phase to itself. */
    private BringAll(finger: Finger, phase: TouchPhase, at: Point) {
        const takers = finger.takers;
        for (const [index, taker] of takers.entries()) {
            if (!finger.takers.includes(taker) || !taker.IsValid) continue;
            if (!this.Bring(finger, taker, phase, at)) return takers.slice(index + 1);
        }
        return [];
    }

    /**
     * Tells one taker and its parents, but not those that `claimer` stands in and that keep the touch with it;
     * true when the nodes beneath have the touch too.
     */
    private Bring(finger: Finger, taker: DisplayNode, phase: TouchPhase, at: Point, claimer?: DisplayNode) {
        const { start, last } = finger;
        const event = new TouchEvent(phase, finger.id, at.x, at.y, start.x, start.y, at.x - last.x, at.y - last.y);
        const path: DisplayNode[] = [];
        for (let node: DisplayNode | null = taker; node && !claimer?.IsInside(node); node = node.Parent)
            path.push(node);
        for (const node of [...path].reverse()) {
            if (!event.Stopped) node.EmitTouch(event, true);
        }
        for (const node of path) {
            if (!event.Stopped) node.EmitTouch(event, false);
        }
        return event.PassThrough;
    }

    private Under(place: Point, events: readonly string[]) {
        return heardAt(this._stage.Root, place, events);
    }
}

/** What lies under a place, from the front to the back: solid nodes that listen, or stand inside one that does. */
function* heardAt(
    branch: DisplayNode,
    inParent: Point,
    events: readonly string[],
): Generator<{ target: DisplayNode; listener: DisplayNode }> {
    for (const target of solidAt(branch, inParent)) {
        let listener: DisplayNode | null = target;
        while (listener && !hears(listener, events)) listener = listener.Parent;
        if (listener) yield { target, listener };
    }
}

function hears(node: DisplayNode, events: readonly string[]) {
    return events.some((event) => node.Hears(event));
}

function* solidAt(node: DisplayNode, inParent: Point): Generator<DisplayNode> {
    if (!node.Active || node.Opacity === 0) return;
    const local = node.FromParent(inParent);
    const isHit = node.Outline ? isInPolygon(local, node.Outline) : node.Contains(local);
    if (node.Crops && !isHit) return;
    // From the front to the back.
    for (let place = node.Children.length - 1; place >= 0; place--) {
        const child = node.Children[place];
        if (child?.Active) yield* solidAt(child, local);
    }
    if (isHit && (node.Solid ?? node.GetComponent(Renderable) !== null)) yield node;
}
