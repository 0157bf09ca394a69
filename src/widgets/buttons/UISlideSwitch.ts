import type { DisplayNode } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Tween } from '../../engine/Tween';
import { KGUIEvent } from '../KGUIEvent';
import { UIButton } from './UIButton';

/**
 * A switch whose knob slides to the other end at each release, so that a swipe turns it over as well as a tap.
 * Who listens to `OnBeforeChange` decides instead, and sets `IsOn`.
 */
export class UISlideSwitch extends UIButton {
    protected override _audioId = 0;
    protected override _transition: 'scale' | 'none' = 'none';
    protected _isOn = true;
    protected _handler: DisplayNode | null = null;
    private _slide: Tween<DisplayNode> | null = null;

    readonly OnBeforeChange = new KGUIEvent();

    get IsOn() {
        return this._isOn;
    }

    set IsOn(isOn: boolean) {
        if (isOn !== this._isOn) this.Turn(isOn, 0);
    }

    override OnDisable() {
        super.OnDisable();
        if (this._slide?.IsRunning) this.PlaceKnob(0);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped) return;
        super.OnTouchEnd(event);
        if (this.OnBeforeChange.count > 0) this.OnBeforeChange.dispatch();
        else this.Turn(!this._isOn, 0.2);
    }

    private Turn(isOn: boolean, seconds: number) {
        this._isOn = isOn;
        this.PlaceKnob(seconds);
    }

    private PlaceKnob(seconds: number) {
        const knob = this._handler;
        if (!knob) return;
        this._slide?.Stop();
        const end = (this.Node.Width - knob.Width) / 2;
        const goal = { X: this._isOn ? end : -end, Y: 0 };
        if (seconds > 0) this._slide = new Tween(knob).To(seconds, goal).Start();
        else knob.MoveTo(goal.X, goal.Y);
    }
}
