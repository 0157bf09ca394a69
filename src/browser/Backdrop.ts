/** Pixels of the copy, which is blurred anyway, and milliseconds from one to the next. */
const [Wide, High] = [32, 14];
const Interval = 200;

/** Around a stage that does not fill the window, its light goes on: a small dim copy of the picture, far out of focus. */
export class Backdrop {
    private readonly _canvas = document.createElement('canvas');
    private readonly _context = this._canvas.getContext('2d');
    /** Whether the window has bars at all. */
    IsSeen = false;
    private _last = 0;
    private _isBehind = false;

    constructor(place: HTMLElement) {
        Object.assign(this._canvas, { width: Wide, height: High, className: 'backdrop' });
        place.append(this._canvas);
    }

    /** Whether the picture has changed since, and it is time to look again. */
    get IsDue() {
        return this._isBehind && performance.now() - this._last >= Interval;
    }

    /** To be called in the moment in which the picture has been drawn: later it can no longer be read. */
    Follow(picture: HTMLCanvasElement) {
        const now = performance.now();
        this._isBehind = this.IsSeen;
        if (!this._isBehind || now - this._last < Interval) return;
        this._isBehind = false;
        this._last = now;
        this._context?.drawImage(picture, 0, 0, Wide, High);
    }
}
