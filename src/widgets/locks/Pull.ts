import type { TouchEvent } from '../../engine/TouchEvent';

/** Counts the steps that a finger turns a wheel. */
export class Pull {
    /** The finger has turned something: that it lifts is no click. */
    HasTurned = false;
    private _from = 0;

    /** `_measure`: where the finger is, in steps. */
    constructor(
        private readonly _measure: (event: TouchEvent) => number,
        private readonly _turn: (steps: number) => void,
    ) {}

    Start(event: TouchEvent) {
        this.HasTurned = false;
        this._from = this._measure(event);
    }

    Move(event: TouchEvent) {
        const steps = Math.trunc(this._measure(event) - this._from);
        if (!steps) return;
        this._from += steps;
        this.HasTurned = true;
        this._turn(steps);
    }
}
