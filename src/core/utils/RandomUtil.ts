import { host } from '../../engine/Engine';

/** Draws `count` members of the list without putting them back. The list itself ends up shuffled, too. */
export function Shuffle<T>(list: T[], count: number): T[] {
    for (let i = 0; i < count; i++) {
        const j = i + Math.floor(host.clock.Random() * (list.length - i));
        [list[i], list[j]] = [list[j], list[i]];
    }
    return list.slice(0, count);
}

/** A pair of limits, as drawings set them. */
export class NumberRange {
    constructor(
        public minValue = 0,
        public maxValue = 0,
    ) {}

    GetRandomValue() {
        return this.minValue + host.clock.Random() * (this.maxValue - this.minValue);
    }
}
