import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { Log } from '../../core/Log';
import { ToError } from '../../core/ToError';
import { Component } from '../../engine/Component';
import type { Point } from '../../engine/DisplayNode';
import { Graphics } from '../../engine/Graphics';
import type { TouchEvent, TouchPhase, WheelEvent } from '../../engine/TouchEvent';
import type { UIShape } from './UIShape';

const phases: readonly TouchPhase[] = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];

/** Covers the screen but for a hole, through which the player sees and touches what lies beneath. */
export class UIDiggingHole extends Component {
    protected _color = '#000000';
    /** The hole: a part of this one. Without it there is no cover either. */
    protected _shape: UIShape | null = null;
    protected _interactable = true;
    /** Covers only the shape, and lets touches through around it. */
    protected _reverse = false;
    protected _audioId: number = AudioDefine.AUDIO_3;
    private _drawing: Graphics | null = null;
    /** Whether the press that is going on began in the hole; null while there is none. */
    private _pressedInside: boolean | null = null;

    /** Hears of each tap, and whether it began or ended outside the hole. */
    onClick: ((outside: boolean) => void) | null = null;

    get shape() {
        return this._shape;
    }

    get color() {
        return this._color;
    }

    set color(color: string) {
        this._color = color;
        this.Draw();
    }

    get interactable() {
        return this._interactable;
    }

    set interactable(interactable: boolean) {
        this._interactable = interactable;
    }

    get reverse() {
        return this._reverse;
    }

    set reverse(reverse: boolean) {
        this._reverse = reverse;
        this.Draw();
    }

    override OnLoad() {
        this._drawing = this.Node.GetComponent(Graphics) ?? this.Node.AddComponent(Graphics);
    }

    override OnEnable() {
        if (!this._shape) return;
        for (const phase of phases) this.Node.On(phase, this.OnTouch, this, true);
        this.Node.On('mouse-wheel', this.OnWheel, this);
        for (const node of [this.Node, this._shape.Node]) {
            node.On('size-changed', this.Draw, this);
            node.On('moved', this.Draw, this);
        }
        this.Draw();
    }

    override OnDisable() {
        this._pressedInside = null;
        this.Node.OffOwner(this);
        this._shape?.Node.OffOwner(this);
    }

    Draw() {
        const drawing = this._drawing?.Clear();
        if (drawing) this._shape?.OnDrawShape(drawing, this.Node.Box, this._color, this._reverse);
    }

    /** Whether a touch there goes on to what lies beneath. */
    LetsThrough(world: Point) {
        return (this._shape?.IsIn(this.Node.ToLocal(world)) ?? false) !== this._reverse;
    }

    private OnWheel(event: WheelEvent) {
        event.PassThrough = this.LetsThrough({ x: event.X, y: event.Y });
        event.Stopped = !event.PassThrough;
    }

    private OnTouch(event: TouchEvent) {
        if (event.Stopped) return;
        const inside = this.LetsThrough(event.Place);
        event.PassThrough = inside;
        event.Stopped = !inside;
        if (event.Phase === 'touch-start') this._pressedInside ??= inside;
        if (event.Phase === 'touch-end') this.Report(inside);
        if (event.Phase === 'touch-cancel') this._pressedInside = null;
    }

    private Report(inside: boolean) {
        const pressedInside = this._pressedInside;
        this._pressedInside = null;
        if (pressedInside === null || !this._interactable || !this.onClick) return;
        if (this._audioId > 0) GameAudioMgr.Instance.PlaySound(this._audioId);
        try {
            this.onClick(!inside || !pressedInside);
        } catch (thrown) {
            const { message, stack } = ToError(thrown);
            const name = this.onClick?.name;
            Log.Exception(`UIDiggingHole.onClick exception: ${message}\nfunction: ${name}\nstack:${stack}`);
        }
    }
}
