import type { TouchEvent } from '../engine/TouchEvent';

/** Counts the steps that a finger turns a wheel or a dial. */
export class Pull {
    /** The finger has turned something: that it lifts is no click. */
    HasTurned = false;
    private _from = 0;

    /** `_measure`: where the finger is, in steps; `_round`: how many of them lead round to the same place. */
    constructor(
        private readonly _measure: (event: TouchEvent) => number,
        private readonly _turn: (steps: number) => void,
        private readonly _round = 0,
    ) {}

    Start(event: TouchEvent) {
        this.HasTurned = false;
        this._from = this._measure(event);
    }

    Move(event: TouchEvent) {
        let way = this._measure(event) - this._from;
        if (this._round) way -= Math.round(way / this._round) * this._round;
        const steps = Math.trunc(way);
        if (!steps) return;
        this._from += steps;
        this.HasTurned = true;
        this._turn(steps);
    }
}
