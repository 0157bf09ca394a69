/** Three cups on three places, and a cat under the first cup. `dice` gives numbers below 1. */
export class Cups {
    private _places: readonly number[] = [0, 1, 2];

    constructor(private readonly _dice: () => number) {}

    /** Where each cup stands. */
    get Places() {
        return this._places;
    }

    get CatPlace() {
        return this._places[0] ?? 0;
    }

    /** Two cups change places; the one named first passes in front of the other. */
    Swap(): readonly [number, number] {
        const still = Math.floor(this._dice() * 3);
        const [left = 0, right = 0] = [0, 1, 2].filter((cup) => cup !== still);
        const { _places: places } = this;
        this._places = places.with(left, places[right] ?? 0).with(right, places[left] ?? 0);
        return this._dice() < 0.5 ? [left, right] : [right, left];
    }
}
