/** More do not fit into the counter. */
const Most = 499_999_999;
const PerSecond = (Most - 100_000) / 86_400;

/** How many watch after some seconds: they come and go, and more come than go. `dice` gives numbers below 1. */
export function NextCount(count: number, seconds: number, dice: () => number) {
    if (count >= Most) return count;
    const step = seconds * PerSecond;
    const change = Math.floor(step / 2 + (dice() * step) / 2);
    return Math.min(Most, dice() < 0.6 ? count + change : count - change);
}

/** 18,230,185 */
export function Grouped(count: number) {
    return String(count).replace(/\B(?=(\d{3})+$)/g, ',');
}
