import type { Clock } from './Clock';
import { type Component, FramePhases } from './Component';
import { DisplayNode } from './DisplayNode';
import { Pointer } from './Pointer';
import { Tweens } from './Tweens';

/** The design area, in whose units everything is placed. */
export const DesignWidth = 1680;
export const DesignHeight = 756;

/** The tree of nodes that is shown, and the frames in which it lives. */
export class Stage {
    readonly Root = new DisplayNode('Stage');
    readonly Pointer = new Pointer(this);
    readonly Tweens: Tweens;
    private readonly _members = {
        Update: new Set<Component>(),
        Animate: new Set<Component>(),
        LateUpdate: new Set<Component>(),
    };
    private _new: Component[] = [];
    private _frames = 0;

    constructor(private readonly _clock: Clock) {
        this.Tweens = new Tweens(_clock);
        this.Root.Resize(DesignWidth, DesignHeight);
        this.Root.StandOn(this);
    }

    get Frames() {
        return this._frames;
    }

    /** One frame: what was due, updates, tweens and clips, late updates. Whoever draws does so afterwards. */
    Frame(seconds: number) {
        this._frames++;
        this._clock.Step(seconds * 1000);
        const beginners = this._new;
        this._new = [];
        for (const component of beginners) component.Begin();
        for (const phase of FramePhases) {
            if (phase === 'Animate') this.Tweens.Update(seconds);
            for (const component of [...this._members[phase]]) component.Tick(phase, seconds);
        }
    }

    /** Called by components that begin to work. */
    Add(component: Component) {
        this._new.push(component);
        for (const phase of FramePhases) if (component.Joins(phase)) this._members[phase].add(component);
    }

    Remove(component: Component) {
        for (const phase of FramePhases) this._members[phase].delete(component);
    }
}
