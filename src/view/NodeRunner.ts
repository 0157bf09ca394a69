import { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import type { Context } from '../core/Context';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import type { Node } from '../core/Node';
import { host } from '../engine/Engine';

export type NodeType = new (context: Context) => Node;

/** How long the old node runs on after the next one has loaded. */
const Handover = 30;

export type Step =
    | FrameworkEventDefine.SCENE_ADD_BEGIN
    | FrameworkEventDefine.SCENE_ADD_END
    | FrameworkEventDefine.SCENE_REMOVE_BEGIN
    | FrameworkEventDefine.SCENE_REMOVE_END
    | FrameworkEventDefine.SCENE_PRELOAD_BEGIN
    | FrameworkEventDefine.SCENE_PRELOAD_END;

/**
 * Brings nodes of one kind on and off: the scenes, or the pages of a scene. The next one loads while the old one
 * still runs, is enabled, and only then the old one is disabled and unloaded.
 */
export abstract class NodeRunner<Key extends string> {
    private readonly _loading = new Map<Key, Node>();
    private readonly _preloaded = new Map<Key, Node>();
    private _running = new Map<Key, Node>();
    private _focus?: Key;

    protected abstract Make(key: Key): Node;

    /** For those who report what happens. */
    protected Tell(_step: Step, _key: Key) {}
    protected Replaced(_key: Key, _old: Key) {}
    /** The node runs, and those that it replaces do not any more. */
    protected Entered(_node: Node) {}

    /** Calls `enter` when a loaded node may take the place of the old one. */
    protected WhenDue(_key: Key, enter: () => void) {
        host.clock.After(Handover, enter);
    }

    /** The node that was enabled last. */
    protected get Focus() {
        return this._focus;
    }

    protected get Running(): Iterable<Node> {
        return this._running.values();
    }

    /** Runs a node in place of all others, or beside them. The result finishes when it has loaded. */
    protected Run(key: Key, data?: unknown, beside = false): Async {
        const running = this._running.get(key);
        if (running) return running.LoadAsync();
        this.Tell(FrameworkEventDefine.SCENE_ADD_BEGIN, key);
        const preloaded = this._preloaded.get(key);
        if (preloaded) {
            const others = this.Enter(key, preloaded, data, beside);
            this.Tell(FrameworkEventDefine.SCENE_ADD_END, key);
            return others;
        }
        return this.Load(key, (node) => {
            const enter = () => {
                if (this.IsWaiting(key, node)) this.Enter(key, node, data, beside);
            };
            if (beside) enter();
            else this.WhenDue(key, enter);
            this.Tell(FrameworkEventDefine.SCENE_ADD_END, key);
        });
    }

    /** Loads a node ahead, to be run later without a wait. */
    protected Preload(key: Key): Async {
        const known = this._running.get(key) ?? this._preloaded.get(key);
        if (known) return known.LoadAsync();
        this.Tell(FrameworkEventDefine.SCENE_PRELOAD_BEGIN, key);
        return this.Load(key, (node) => {
            this._loading.delete(key);
            this._preloaded.set(key, node);
            this.Tell(FrameworkEventDefine.SCENE_PRELOAD_END, key);
        });
    }

    /** Ends a node, in whatever state it is. */
    protected Remove(key: Key) {
        this.Tell(FrameworkEventDefine.SCENE_REMOVE_BEGIN, key);
        const node = this._running.get(key) ?? this._preloaded.get(key) ?? this._loading.get(key);
        if (!node) return undefined;
        for (const map of [this._running, this._preloaded, this._loading]) map.delete(key);
        if (this._focus === key) this._focus = undefined;
        return this.End(node).On(() => this.Tell(FrameworkEventDefine.SCENE_REMOVE_END, key));
    }

    Dispose() {
        const maps = [this._running, this._loading, this._preloaded];
        const nodes = maps.flatMap((map) => [...map.values()]);
        for (const map of maps) map.clear();
        this._focus = undefined;
        for (const node of nodes) this.End(node);
    }

    /** Who asks for a node that is on its way already hears of it, too. */
    private Load(key: Key, loaded: (node: Node) => void): Async {
        const node = this._loading.get(key) ?? this.Make(key);
        this._loading.set(key, node);
        return node.LoadAsync().On(() => {
            if (this.IsWaiting(key, node)) loaded(node);
        });
    }

    /** Has loaded, or is about to, and does not run yet. */
    private IsWaiting(key: Key, node: Node) {
        return (this._loading.get(key) ?? this._preloaded.get(key)) === node;
    }

    private Enter(key: Key, node: Node, data: unknown, beside: boolean) {
        const others = beside ? [] : [...this._running];
        for (const [other] of others) this._running.delete(other);
        this._loading.delete(key);
        this._preloaded.delete(key);
        this._running.set(key, node);
        this._focus = key;
        node.Enable(data);
        const ends = new AsyncGroup();
        for (const [other, old] of others) {
            this.Tell(FrameworkEventDefine.SCENE_REMOVE_BEGIN, other);
            const end = this.End(old).On(() => {
                this.Tell(FrameworkEventDefine.SCENE_REMOVE_END, other);
                this.Replaced(key, other);
            });
            ends.AddAsync(end);
        }
        ends.End();
        this.Entered(node);
        return ends;
    }

    /** Disables and unloads a node; one that is still loading, as soon as it has loaded. */
    private End(node: Node): Async {
        node.Disable();
        const end = new Async();
        node.LoadAsync().On(() => node.UnloadAsync().On(() => end.Completed()));
        return end;
    }
}
