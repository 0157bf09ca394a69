import { Component } from '../../engine/Component';
import type { Point } from '../../engine/DisplayNode';
import { Graphics } from '../../engine/Graphics';
import { Arc, ClampInto } from '../pictures/Outline';

/** One step of the eyes' opening or closing. Radii are parts of the node's width and height. */
export interface UIBlinkEyesOption {
    /** Seconds before it and for it. */
    readonly delay: number;
    readonly duration: number;
    /** How wide the eyes are open at its end. */
    readonly radius: readonly [x: number, y: number];
    /** How far the lids' shadow reaches beyond that, as a part of the radius. */
    readonly shadow: number;
}

export enum UIBlinkEyesEffectEventType {
    Finished = 'BLINK_EYES_EFFECT_FINISHED',
}

/** The shadow of the lids is drawn in so many rings. */
const Rings = 12;

/** Sees the screen through eyes that open or close: darkness with an oval window, which runs through its steps. */
export class UIBlinkEyesEffect extends Component {
    static readonly EventType = UIBlinkEyesEffectEventType;

    protected _color = '#000000';
    protected _startRadius: [number, number] = [0, 0];
    protected _startShadow = 1;
    protected _options: UIBlinkEyesOption[] = [];
    protected _playOnEnable = false;
    private _drawing: Graphics | null = null;
    private _playing = false;
    private _step = 0;
    /** Seconds since the step's beginning, its delay included. */
    private _passed = 0;

    get IsPlaying() {
        return this._playing;
    }

    Play() {
        if (this._playing) return;
        this._playing = true;
        this._step = 0;
        this._passed = 0;
        this.Draw();
        if (!this._options.length) this.Finish();
    }

    /** Leaves the eyes as they are, and tells nobody. */
    Stop() {
        this._playing = false;
    }

    override OnLoad() {
        this._drawing = this.Node.GetComponent(Graphics) ?? this.Node.AddComponent(Graphics);
    }

    override OnEnable() {
        if (this._playOnEnable) this.Play();
    }

    override OnDisable() {
        this.Stop();
    }

    override Update(seconds: number) {
        if (!this._playing) return;
        this._passed += seconds;
        for (let step = this._options[this._step]; step; step = this._options[this._step]) {
            const length = step.delay + step.duration;
            if (this._passed < length) break;
            this._passed -= length;
            this._step++;
        }
        this.Draw();
        if (this._step === this._options.length) this.Finish();
    }

    private Finish() {
        this._playing = false;
        this.Node.Emit(UIBlinkEyesEffectEventType.Finished);
    }

    private Draw() {
        const from = this._options[this._step - 1] ?? { radius: this._startRadius, shadow: this._startShadow };
        const to = this._options[this._step] ?? from;
        const part = 'duration' in to && to !== from ? Math.max(0, this._passed - to.delay) / to.duration : 1;
        const mix = (a: number, b: number) => a + (b - a) * part;
        const wide = mix(from.radius[0], to.radius[0]) * this.Node.Width;
        const high = mix(from.radius[1], to.radius[1]) * this.Node.Height;
        this.DrawWindow(wide, high, mix(from.shadow, to.shadow));
    }

    /** Two lids around an oval window, and rings in it that let through more and more towards its middle. */
    private DrawWindow(wide: number, high: number, shadow: number) {
        this._drawing?.Clear();
        const { x, y, width, height } = this.Node.Box;
        const edge = Math.min(wide, high) > 0 ? 1 + shadow : 0;
        for (const side of [1, -1]) {
            const far = { x: x + width, y: y + height / 2 + (side * height) / 2 };
            const lid = [{ x: far.x, y: y + height / 2 }, far, { ...far, x }, { x, y: y + height / 2 }];
            this.Paint([...lid, ...this.HalfOval(wide * edge, high * edge, side).reverse()], 1);
            for (let ring = Rings; ring > 0 && edge > 1; ring--) {
                const [outer, inner] = [ring, ring - 1].map((rings) => {
                    const size = 1 + (shadow * rings) / Rings;
                    return this.HalfOval(wide * size, high * size, side);
                });
                this.Paint([...(outer ?? []), ...(inner ?? []).reverse()], (ring - 0.5) / Rings);
            }
        }
    }

    /** From the right to the left, over the top for side 1; never outside the node. */
    private HalfOval(wide: number, high: number, side: number) {
        const { x, y, width, height } = this.Node.Box;
        return Arc(x + width / 2, y + height / 2, wide, high, 0, 180 * side, 32).map((point) =>
            ClampInto(point, this.Node.Box),
        );
    }

    private Paint(corners: readonly Point[], alpha: number) {
        this._drawing?.Polygon(corners).Fill(this._color, alpha);
    }
}
