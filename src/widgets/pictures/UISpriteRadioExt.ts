import type { SpriteFrame } from '../../engine/assets/Asset';
import { UISprite } from './UISprite';

/** A picture that keeps its shape: it is as large as fits into a box. */
export class UISpriteRadioExt extends UISprite {
    /** The box's width and height. */
    protected _tempRadio: [number, number] = [100, 100];

    override get Frame() {
        return super.Frame;
    }

    override set Frame(frame: SpriteFrame | null) {
        if (frame === super.Frame) return;
        super.Frame = frame;
        this.Fit();
    }

    override Ready() {
        super.Ready();
        this.Fit();
    }

    private Fit() {
        if (!this.Frame) return;
        const { Width: width, Height: height } = this.Frame;
        const scale = Math.min(this._tempRadio[0] / width, this._tempRadio[1] / height);
        this.Node.Resize(width * scale, height * scale);
    }
}
