import { ScrollView } from '../../engine/ScrollView';

/** A scroll view that a screen can take out of the player's hands for a while. */
export class UIScrollView extends ScrollView {
    /** Whether it hears of a touch before the controls on its sheet. */
    protected _useCapture = true;
    private _paused = false;

    /** Fingers and the wheel no longer move it; the screen still can. */
    Pause() {
        this._paused = true;
        this.Deafen();
    }

    Resume() {
        this._paused = false;
        if (this.IsRunning) this.Listen();
    }

    protected override Listen() {
        if (!this._paused) super.Listen(this._useCapture);
    }
}
