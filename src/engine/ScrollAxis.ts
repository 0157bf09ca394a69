/** How much of its speed a sheet loses each second, and how hard its edges pull it back. */
const Friction = 3;
const Spring = 14;
/** Slower than this, in units a second, nobody sees it move. */
const Still = 30;
/** How many of the finger's last seconds tell how fast it throws. */
const Memory = 0.08;
/** Behind an edge the sheet gives way to the finger by this part of the way, and ever less. */
const Give = 0.55;

/**
 * One direction of a sheet that is scrolled: it follows the finger, slides on when it is let go, and springs back
 * from behind its edges.
 */
export class ScrollAxis {
    /** How far it is scrolled: 0 shows the sheet's beginning, `Max` its end. */
    Offset = 0;
    private _max = 0;
    private _window = 1;
    private _speed = 0;
    /** The offset minus the finger's place, as if there were no edges; null while no finger drags. */
    private _grip: number | null = null;
    /** Where the sheet was in the last frames under the finger, and how many seconds ago. */
    private readonly _trail: { readonly offset: number; age: number }[] = [];

    get Max() {
        return this._max;
    }

    /** The lengths of the sheet and of the window through which it is seen. */
    Resize(sheet: number, window: number) {
        this._max = Math.max(0, sheet - window);
        this._window = Math.max(1, window);
    }

    get IsMoving() {
        return this._grip === null && (this._speed !== 0 || this.Offset !== this.Nearest(this.Offset));
    }

    /** The nearest offset at which it can rest. */
    Nearest(offset: number) {
        return Math.min(this._max, Math.max(0, offset));
    }

    Grasp(finger: number) {
        const rest = this.Nearest(this.Offset);
        const over = Math.min(Math.abs(this.Offset - rest), this._window * 0.99);
        const pulled = (over * this._window) / (Give * (this._window - over));
        this._grip = rest + Math.sign(this.Offset - rest) * pulled - finger;
        this._trail.splice(0, this._trail.length, { offset: this.Offset, age: 0 });
        this._speed = 0;
    }

    Pull(finger: number) {
        if (this._grip === null) return;
        const pulled = this._grip + finger;
        const rest = this.Nearest(pulled);
        const over = Give * Math.abs(pulled - rest);
        this.Offset = rest + (Math.sign(pulled - rest) * over * this._window) / (this._window + over);
    }

    Release() {
        this._grip = null;
        if (Math.abs(this._speed) < Still) this._speed = 0;
    }

    /** Lets go and stays, within the edges. */
    Stop() {
        this._grip = null;
        this._speed = 0;
        this.Offset = this.Nearest(this.Offset);
    }

    /** Back within the edges at once; a spring that is pulling it there must not throw it on. */
    Settle() {
        if (this.Offset !== this.Nearest(this.Offset)) this.Stop();
    }

    Update(seconds: number) {
        if (seconds <= 0) return;
        if (this._grip !== null) this.Measure(seconds);
        else if (this.Offset !== this.Nearest(this.Offset)) this.SpringBack(seconds);
        else if (this._speed !== 0) this.SlideOn(seconds);
    }

    /** A finger often lifts a frame or two after its last move and still throws; one that rests throws nothing. */
    private Measure(seconds: number) {
        for (const mark of this._trail) mark.age += seconds;
        this._trail.push({ offset: this.Offset, age: 0 });
        while (this._trail[1] && this._trail[1].age >= Memory) this._trail.shift();
        const [first] = this._trail;
        if (first) this._speed = (this.Offset - first.offset) / first.age;
    }

    private SlideOn(seconds: number) {
        const kept = Math.exp(-Friction * seconds);
        this.Offset += (this._speed * (1 - kept)) / Friction;
        this._speed *= kept;
        if (Math.abs(this._speed) < Still) this._speed = 0;
    }

    /** A damped spring in closed form, so that a long frame cannot shake it up. */
    private SpringBack(seconds: number) {
        const edge = this.Nearest(this.Offset);
        const over = this.Offset - edge;
        const kept = Math.exp(-Spring * seconds);
        const push = this._speed + Spring * over;
        const left = (over + push * seconds) * kept;
        this._speed = (this._speed - Spring * push * seconds) * kept;
        this.Offset = edge + left;
        // Once back, it stays: the spring's last swing must not throw the sheet the other way.
        if (left * over > 0 && Math.abs(left) > 0.5) return;
        this.Offset = edge;
        this._speed = 0;
    }
}
