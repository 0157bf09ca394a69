import { Component } from '../../engine/Component';
import { KGUIEvent } from '../KGUIEvent';
import { UIStepSlider } from './UIStepSlider';

/** Step sliders that make up one answer. */
export class UIStepSliderGroup extends Component {
    protected _sliders: UIStepSlider[] = [];

    /** Tells all steps whenever the player moves one of the sliders. */
    readonly SliderEvents = new KGUIEvent<[steps: number[]]>();

    /** Puts every slider on its step, silently unless told otherwise. */
    Setup(steps: readonly number[], mute = true) {
        if (steps.length !== this._sliders.length) {
            throw new Error(`${steps.length} steps for ${this._sliders.length} sliders`);
        }
        for (const [index, slider] of this._sliders.entries()) {
            const before = slider.mute;
            slider.mute = mute;
            slider.Step = steps[index] ?? 0;
            slider.mute = before;
        }
    }

    override OnEnable() {
        for (const slider of this._sliders) slider.Node.On(UIStepSlider.EventSlide, this.OnSlide, this);
    }

    override OnDisable() {
        for (const slider of this._sliders) slider.Node.Off(UIStepSlider.EventSlide, this.OnSlide, this);
    }

    private OnSlide() {
        this.SliderEvents.dispatch(this._sliders.map((slider) => slider.Step));
    }
}
