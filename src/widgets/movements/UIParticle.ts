import type { SpriteFrame } from '../../engine/assets/Asset';
import { Component } from '../../engine/Component';
import { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import { Sprite } from '../../engine/Sprite';

interface Spark {
    readonly node: DisplayNode;
    /** Place and speed in world space: sparks stay behind when their source flies on. */
    x: number;
    y: number;
    readonly speedX: number;
    speedY: number;
    age: number;
}

/** Sparks that fly off in all directions and fade. The parts below it are their shapes, and not shown themselves. */
export class UIParticle extends Component {
    protected _playOnAwake = false;
    protected _count = 24;
    /** Seconds over which they set off; 0 sends them all at once. */
    protected _duration = 0;
    /** Seconds that a spark lives. */
    protected _life = 0.8;
    /** Units a second for the fastest sparks. */
    protected _speed = 400;
    /** By how much they fall faster each second. */
    protected _gravity = 300;
    private _shapes: readonly SpriteFrame[] = [];
    private _sparks: Spark[] = [];
    private _paused = false;
    /** Sparks that have yet to set off. */
    private _waiting = 0;
    /** Seconds since the beginning. */
    private _passed = 0;
    private _destroyIn = Number.POSITIVE_INFINITY;
    private _onDestroy: (() => void) | null = null;

    /** Whether sparks set off or are still in the air. */
    get IsPlaying() {
        return !this._paused && this._waiting + this._sparks.length > 0;
    }

    Play() {
        this._paused = false;
        this._waiting = this._count;
        this._passed = 0;
    }

    /** No more sparks; those in the air fly on. */
    Stop() {
        this._paused = false;
        this._waiting = 0;
    }

    Pause() {
        this._paused = true;
    }

    Resume() {
        this._paused = false;
    }

    /** Takes the sparks out of the air. */
    Clear() {
        for (const spark of this._sparks) spark.node.Destroy();
        this._sparks = [];
    }

    /** Destroys its node when the last spark of one play has gone, and tells so just before. */
    AutoDestroy<Owner>(onDestroy?: (this: Owner) => void, owner?: Owner) {
        this._destroyIn = this._duration + this._life;
        this._onDestroy = () => onDestroy?.call(owner as Owner);
    }

    override OnLoad() {
        this._shapes = this.Node.GetComponentsInChildren(Sprite).flatMap((sprite) => sprite.Frame ?? []);
        for (const child of this.Node.Children) child.Active = false;
    }

    override OnEnable() {
        if (this._playOnAwake) this.Play();
    }

    override OnDisable() {
        this._destroyIn = Number.POSITIVE_INFINITY;
        this.Clear();
    }

    override Update(seconds: number) {
        if (!this._paused) this.Fly(seconds);
        this._destroyIn -= seconds;
        if (this._destroyIn > 0) return;
        this._destroyIn = Number.POSITIVE_INFINITY;
        this._onDestroy?.();
        this.Node.Destroy();
    }

    private Fly(seconds: number) {
        this._passed += seconds;
        const left = this._count * Math.max(0, 1 - this._passed / this._duration);
        for (; this._waiting > left; this._waiting--) this.Send();
        for (const spark of this._sparks) this.Move(spark, seconds);
        this._sparks = this._sparks.filter((spark) => spark.node.IsValid);
    }

    private Send() {
        const frame = this._shapes[Math.floor(host.clock.Random() * this._shapes.length)];
        if (!frame) return;
        const node = new DisplayNode('');
        node.Solid = false;
        node.AddComponent(Sprite).Frame = frame;
        this.Node.Add(node);
        const angle = host.clock.Random() * 2 * Math.PI;
        const speed = this._speed * (0.3 + 0.7 * host.clock.Random());
        const { x, y } = this.Node.ToWorld({ x: 0, y: 0 });
        this._sparks.push({ node, x, y, speedX: speed * Math.cos(angle), speedY: speed * Math.sin(angle), age: 0 });
    }

    private Move(spark: Spark, seconds: number) {
        spark.age += seconds;
        if (spark.age >= this._life) {
            spark.node.Destroy();
            return;
        }
        spark.speedY -= this._gravity * seconds;
        spark.x += spark.speedX * seconds;
        spark.y += spark.speedY * seconds;
        const place = this.Node.ToLocal(spark);
        const left = 1 - spark.age / this._life;
        spark.node.MoveTo(place.x, place.y);
        spark.node.Scale = 0.4 + 0.6 * left;
        spark.node.Opacity = 255 * Math.min(1, 2 * left);
    }
}
