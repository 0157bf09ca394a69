import { Guard } from './Clock';
import type { DisplayNode } from './DisplayNode';

/** The steps of a frame, in their order. */
export const FramePhases = ['Update', 'Animate', 'LateUpdate'] as const;
export type FramePhase = (typeof FramePhases)[number];

/**
 * What a node can do. The hooks come in this order: `OnLoad` once, when the node is first shown; `OnEnable`;
 * `Start` before the first `Update`; `Update` and `LateUpdate` each frame; `OnDisable`; `OnDestroy`.
 *
 * Fields whose names begin with an underscore can be set in a drawing, under the name without it.
 */
export abstract class Component {
    private _owner: DisplayNode | null = null;
    private _enabled = true;
    private _loaded = false;
    private _running = false;
    private _started = false;

    /** The node that this component belongs to. */
    get Node(): DisplayNode {
        if (!this._owner) throw new Error(`${this.constructor.name} has no node`);
        return this._owner;
    }

    get IsValid() {
        return this._owner?.IsValid ?? false;
    }

    /** Whether it works while its node is shown. */
    get Enabled() {
        return this._enabled;
    }

    set Enabled(enabled: boolean) {
        if (this._enabled === enabled) return;
        this._enabled = enabled;
        if (this._owner?.IsShown) this.Refresh();
    }

    /** Whether it works now. */
    get IsRunning() {
        return this._running;
    }

    /** Whether it has been there for a frame: until then nobody has seen what the drawing shows. */
    protected get HasStarted() {
        return this._started;
    }

    /** The settings of the drawing are in; the node may never be shown. */
    Ready(): void {}
    OnLoad(): void {}
    OnEnable(): void {}
    Start(): void {}
    /** `seconds` since the last frame. */
    Update(_seconds: number): void {}
    /** Clips move their nodes here, between all updates and all late updates. */
    Animate(_seconds: number): void {}
    LateUpdate(_seconds: number): void {}
    OnDisable(): void {}
    OnDestroy(): void {}

    /** Called by the node that takes this component. */
    Attach(node: DisplayNode) {
        this._owner = node;
    }

    /** Called by the node when it is shown or hidden, and by itself when `Enabled` changes. */
    Refresh() {
        const run = this._enabled && this.Node.IsShown;
        if (this.Node.IsShown && !this._loaded) {
            this._loaded = true;
            this.Hook('OnLoad');
        }
        // A hook may itself have hidden the node or switched this component.
        if (run === this._running || run !== (this._enabled && this.Node.IsShown)) return;
        this._running = run;
        if (run) this.Node.Stage?.Add(this);
        else this.Node.Stage?.Remove(this);
        this.Hook(run ? 'OnEnable' : 'OnDisable');
    }

    /** Called by the stage before the first frame in which the component runs. */
    Begin() {
        if (this._started || !this._running) return;
        this._started = true;
        this.Hook('Start');
    }

    /** Called by the stage, each frame while the component runs; one that came within the frame waits for the next. */
    Tick(phase: FramePhase, seconds: number) {
        if (!this._running || !this._started) return;
        try {
            this[phase](seconds);
        } catch (error) {
            console.error(`${this.constructor.name}.${phase}:`, error);
        }
    }

    /** Whether the class does anything in that phase. */
    Joins(phase: FramePhase) {
        return this[phase] !== Component.prototype[phase];
    }

    /** Called by the node when it is destroyed. */
    End() {
        if (this._loaded) this.Hook('OnDestroy');
    }

    private Hook(name: 'OnLoad' | 'OnEnable' | 'Start' | 'OnDisable' | 'OnDestroy') {
        Guard(`${this.constructor.name}.${name}`, () => this[name]());
    }
}

/** A component class that can be made without arguments, as drawings do. */
export type ComponentType<T extends Component = Component> = abstract new () => T;
