/** A one-shot that has not run yet. */
export interface Pending {
    Cancel(): void;
}

interface OneShot {
    due: number;
    run: (() => void) | null;
}

/**
 * The only source of time and chance. A browser steps it with each frame, a test by hand,
 * so minutes of play pass in milliseconds and always in the same way.
 */
export class Clock {
    private _elapsed = 0;
    private _shots: OneShot[] = [];
    private _seed = 1;

    /** `start`: the date of the first frame, in milliseconds since 1970. */
    constructor(private _date = 0) {}

    /** Milliseconds that the game has run; stands still while the game is hidden. */
    get Elapsed() {
        return this._elapsed;
    }

    /** The device's date in whole milliseconds since 1970. */
    get Now() {
        return Math.round(this._date);
    }

    /** The device's date runs on also while the game is hidden. */
    set Now(date: number) {
        this._date = date;
    }

    /** Calls back once, in the first frame that begins at least `ms` from now. */
    After(ms: number, run: () => void): Pending {
        const shot: OneShot = { due: this._elapsed + Math.max(0, ms), run };
        this._shots.push(shot);
        return {
            Cancel: () => {
                shot.run = null;
            },
        };
    }

    /** Begins a frame: moves on by `ms` and runs what is due, in the order in which it was set. */
    Step(ms: number) {
        this._elapsed += ms;
        this._date += ms;
        const waiting = this._shots;
        this._shots = [];
        const later: OneShot[] = [];
        for (const shot of waiting) {
            if (!shot.run) continue;
            if (shot.due > this._elapsed) later.push(shot);
            else Guard('one-shot', shot.run);
        }
        this._shots = later.concat(this._shots);
    }

    /** Begins the dice anew, so that a run can be repeated. */
    Seed(seed: number) {
        this._seed = seed >>> 0;
    }

    /** A number from 0 up to, not including, 1. */
    Random() {
        this._seed = (this._seed + 0x6d2b79f5) >>> 0;
        let mixed = this._seed;
        mixed = Math.imul(mixed ^ (mixed >>> 15), mixed | 1);
        mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
        return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
    }
}

/** Runs one member of many: what it throws goes to the console, and the others still run. */
export function Guard(what: string, run: () => void) {
    try {
        run();
    } catch (error) {
        console.error(`${what}:`, error);
    }
}
