import { Guard } from './Clock';
import { Ease, type EaseName } from './Easing';
import { stage } from './Engine';

/** A step at work: each `next` gives it the seconds that have passed, and it returns what it did not need. */
type Course = Generator<undefined, number, number>;
/** Begins with the seconds that the steps before it left over. */
type Step = (seconds: number, tween: Tween) => Course;

/** Numbers, and colours written as "#rrggbb". */
type Goal<T> = { [K in keyof T as T[K] extends number | string ? K : never]?: T[K] };
type Changeable = Record<string, number | string>;

/** Sums of frame times miss a round number by a hair. */
const Hair = 1e-9;

/**
 * Changes something over time, step after step, for as long as its target exists.
 *
 *     new Tween(node).To(0.3, { X: 100, Opacity: 255 }, 'quadOut').Delay(1).Call(() => …).Start();
 */
export class Tween<T extends object = object> {
    private _steps: Step[] = [];
    private _started = false;
    private _course: Course | null = null;

    constructor(readonly Target: T) {}

    /** Goes from wherever the target is when the step begins. */
    To(seconds: number, goal: Goal<T>, ease: EaseName | '' = 'linear') {
        return this.Change(seconds, goal, ease, (_, to) => to);
    }

    /** Goes by so much, from wherever the target is when the step begins. */
    By(seconds: number, way: Goal<T>, ease: EaseName | '' = 'linear') {
        return this.Change(seconds, way, ease, (from, by) => Number(from) + Number(by));
    }

    /** Hands the progress from 0 to 1 to `show`, once a frame. */
    Run(seconds: number, show: (progress: number) => void, ease: EaseName | '' = 'linear') {
        const curve = Ease(ease);
        let broken = false;
        return this.Add((left) =>
            Last(seconds, left, (part) => {
                if (broken) return;
                broken = true;
                Guard('tween', () => {
                    show(curve(part));
                    broken = false;
                });
            }),
        );
    }

    Delay(seconds: number) {
        return this.Add((left) => Last(seconds, left, () => {}));
    }

    Call(action: () => void) {
        return this.Add((left) => Last(0, left, () => Guard('tween', action)));
    }

    /** Runs other tweens, which are not started by themselves, and goes on when the last of them has ended. */
    Together(...others: Tween[]) {
        return this.Add((left, tween) => Parallel(others, left, tween));
    }

    /** Does everything so far that many times in all; without end if no number is given. */
    Repeat(times = Number.POSITIVE_INFINITY) {
        const steps = this._steps;
        this._steps = [(left, tween) => Loop(steps, times, left, tween)];
        return this;
    }

    get IsRunning() {
        return this._started && (this.Target as { IsValid?: boolean }).IsValid !== false;
    }

    /** Begins, or begins anew. */
    Start() {
        this._started = true;
        this._course = null;
        stage.Tweens.Add(this);
        return this;
    }

    /** Leaves everything as it is now; no later step is called. */
    Stop() {
        this._started = false;
    }

    /** Called by the stage. */
    Update(seconds: number) {
        if (!this.IsRunning) return;
        const course = this._course ?? this.Play(seconds, this);
        this._course = course;
        // A tween may start itself again on its last step.
        if (course.next(seconds).done && this._course === course) this._started = false;
    }

    /** The steps as one, for a tween that this one is a part of. */
    Play(seconds: number, tween: Tween) {
        return Loop(this._steps, 1, seconds, tween);
    }

    private Change(
        seconds: number,
        goal: Goal<T>,
        ease: EaseName | '',
        goalFrom: (from: number | string, value: number | string) => number | string,
    ) {
        const target = this.Target as Changeable;
        const curve = Ease(ease);
        return this.Add((left) => {
            const ways = Object.entries(goal as Changeable).map(([name, value]) => {
                const from = target[name];
                return { name, from, to: goalFrom(from, value) };
            });
            return Last(seconds, left, (part) => {
                for (const { name, from, to } of ways) target[name] = Between(from, to, curve(part));
            });
        });
    }

    private Add(step: Step) {
        this._steps.push(step);
        return this;
    }
}

function* Last(duration: number, seconds: number, show: (part: number) => void): Course {
    let passed = seconds;
    while (passed < duration - Hair) {
        show(passed / duration);
        passed += yield;
    }
    show(1);
    return Math.max(0, passed - duration);
}

function* Loop(steps: readonly Step[], times: number, seconds: number, tween: Tween): Course {
    let left = seconds;
    for (let round = 0; round < times; round++) {
        const before = left;
        for (const step of steps) {
            left = yield* step(left, tween);
            // A stopped tween sleeps here for good.
            if (!tween.IsRunning) yield;
        }
        // Endless rounds that take no time must not hold up the frame.
        if (times === Number.POSITIVE_INFINITY && left === before) left += yield;
    }
    return left;
}

function* Parallel(tweens: readonly Tween[], seconds: number, tween: Tween): Course {
    let left = seconds;
    let runs = tweens.map((one) => one.Play(left, tween));
    for (;;) {
        let unused = left;
        runs = runs.filter((run) => {
            if (!tween.IsRunning) return true;
            const result = run.next(left);
            if (result.done) unused = Math.min(unused, result.value);
            return !result.done;
        });
        if (runs.length === 0) return unused;
        left = yield;
    }
}

function Between(from: number | string, to: number | string, part: number) {
    if (typeof from === 'number' && typeof to === 'number') return from * (1 - part) + to * part;
    const channels = [1, 3, 5].map((at) => {
        const [start, end] = [from, to].map((color) => Number.parseInt(String(color).slice(at, at + 2), 16));
        return Math.round(start * (1 - part) + end * part);
    });
    return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}
