import type { DisplayNode } from '../engine/DisplayNode';

/** Seconds for which a touch brings them back, and in which they come or go. */
const SeenTime = 3;
const FadeTime = 0.4;

/** Buttons over something that is only to be watched: they fade, until the player touches the screen. */
export class QuietButtons {
    private _sinceTouch = Number.POSITIVE_INFINITY;
    private _isQuiet = false;

    constructor(private readonly _buttons: DisplayNode) {}

    /** For a while they are seen. */
    readonly Wake = () => {
        this._sinceTouch = 0;
    };

    Update(dt: number, isQuiet: boolean) {
        // The touch that has opened a film does not ask for buttons.
        if (isQuiet && !this._isQuiet) this._sinceTouch = Number.POSITIVE_INFINITY;
        this._isQuiet = isQuiet;
        this._sinceTouch += dt;
        const goal = isQuiet && this._sinceTouch > SeenTime ? 0 : 255;
        const step = (255 * dt) / FadeTime;
        const now = this._buttons.Opacity;
        if (now !== goal) this._buttons.Opacity = now < goal ? Math.min(now + step, goal) : Math.max(now - step, goal);
    }
}
