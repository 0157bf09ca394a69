import type { UISprite } from '../pictures/UISprite';
import { GrowBar } from './GrowBar';
import { Slider } from './Slider';

/** A slider with a bar that reaches from one end to the handle. */
export class UISlider extends Slider {
    /** The bar. */
    protected _foreground: UISprite | null = null;
    /** The bar's full length; the slider's own where there is none. */
    protected _background: UISprite | null = null;
    /** `negative` fills from the handle to the end. */
    protected _forward: 'positive' | 'negative' = 'positive';

    override OnLoad() {
        this.PlaceHandle();
    }

    protected override PlaceHandle() {
        if (this._foreground) {
            const frame = (this._background ?? this).Node;
            const fromEnd = this._forward === 'negative';
            const part = fromEnd ? 1 - this._progress : this._progress;
            GrowBar(this._foreground.Node, frame, part, this._direction === 'vertical', fromEnd);
        }
        super.PlaceHandle();
    }
}
