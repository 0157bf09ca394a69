import { Component } from '../engine/Component';
import { Graphics } from '../engine/Graphics';
import { Arc } from './UIShape';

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

    /** A cover with an oval hole, and rings in the hole that let through more and more towards its middle. */
    private DrawWindow(wide: number, high: number, shadow: number) {
        const drawing = this._drawing?.Clear();
        const { x, y, width, height } = this.Node.Box;
        drawing?.Rect(x, y, width, height).Fill(this._color);
        if (!drawing || wide <= 0 || high <= 0) return;
        this.Oval(wide * (1 + shadow), high * (1 + shadow)).Cut();
        for (let ring = Rings; ring > 0 && shadow > 0; ring--) {
            const outer = 1 + (shadow * ring) / Rings;
            const inner = 1 + (shadow * (ring - 1)) / Rings;
            this.Oval(wide * outer, high * outer).Fill(this._color, (ring - 0.5) / Rings);
            this.Oval(wide * inner, high * inner).Cut();
        }
    }

    private Oval(wide: number, high: number) {
        const drawing = this._drawing ?? new Graphics();
        const { x, y, width, height } = this.Node.Box;
        for (const [index, point] of Arc(x + width / 2, y + height / 2, wide, high, 0, 360, 64).entries()) {
            if (index === 0) drawing.Move(point.x, point.y);
            else drawing.Line(point.x, point.y);
        }
        return drawing.Close();
    }
}
