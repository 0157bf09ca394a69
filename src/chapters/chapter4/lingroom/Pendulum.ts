/** Where a pendulum hangs, in radians from its rest and anticlockwise, and how fast it turns, per second. */
export interface Swing {
    readonly angle: number;
    readonly speed: number;
}

export interface PendulumTuning {
    /** How soon it comes to rest. */
    readonly decay: number;
    /** On how heavy a world it hangs. */
    readonly pull: number;
}

/** A mark beside the pendulum: from which angle to which, both included. */
export interface PendulumRange {
    readonly minValue: number;
    readonly maxValue: number;
}

const Gravity = 9.81;

/** Slow devices make long frames, and the pendulum swings there as anywhere. */
const Step = 1 / 120;

export function SwingOn(swing: Swing, seconds: number, { decay, pull }: PendulumTuning): Swing {
    let { angle, speed } = swing;
    for (let left = seconds; left > 1e-9; left -= Step) {
        const time = Math.min(left, Step);
        speed += (-decay * speed - Gravity * pull * Math.sin(angle)) * time;
        angle += speed * time;
    }
    return { angle, speed };
}

export function IsCalm({ angle, speed }: Swing, threshold: number) {
    return Math.abs(angle) < threshold && Math.abs(speed) < threshold;
}

/** The number of the mark at which it was let go, from 1; 0 beside them all. */
export function MarkAt(angle: number, ranges: readonly PendulumRange[]) {
    return ranges.findIndex(({ minValue, maxValue }) => angle >= minValue && angle <= maxValue) + 1;
}
