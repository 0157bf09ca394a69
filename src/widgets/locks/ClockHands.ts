/** Which hands a turned one takes along: the slower ones, the faster ones, or both. */
export enum EDriveDirect {
    None = 0,
    Parent = 1,
    Child = 2,
    Double = 3,
}

/** From the fastest to the slowest. */
export enum ENeedleType {
    Second = 0,
    Minute = 1,
    Hour = 2,
}

const { Second, Minute, Hour } = ENeedleType;

/** How many degrees each hand turns in an hour. */
const speeds = { [Second]: 21600, [Minute]: 360, [Hour]: 30 };

/** Sums of small movements miss a mark by a hair. */
const Hair = 1e-6;

/** How far the hands of a clock have turned from twelve: in degrees, clockwise and without bound. */
export class ClockHands {
    private readonly _angles: Map<ENeedleType, number>;

    /** A clock may lack any of the three; the hands beyond a missing one are not taken along. */
    constructor(
        angles: Iterable<readonly [hand: ENeedleType, angle: number]>,
        private readonly _drive: EDriveDirect = EDriveDirect.Parent,
    ) {
        this._angles = new Map(angles);
    }

    Set(hour: number, minute = 0, second = 0) {
        this.Put(Second, 6 * second);
        this.Put(Minute, 6 * (minute + second / 60));
        this.Put(Hour, 30 * (hour + minute / 60 + second / 3600));
    }

    Turn(hand: ENeedleType, degrees: number) {
        const turn = (one: ENeedleType) => this.Put(one, this.AngleOf(one) + (degrees * speeds[one]) / speeds[hand]);
        turn(hand);
        if (this._drive & EDriveDirect.Parent) for (let one = hand + 1; this._angles.has(one); one++) turn(one);
        if (this._drive & EDriveDirect.Child) for (let one = hand - 1; this._angles.has(one); one--) turn(one);
    }

    /**
     * Who turns the hour hand alone leaves it at the hour's own mark, or about where it fits the minutes. It rests
     * where it fits.
     */
    Settle() {
        if (!this._angles.has(Minute) || this._drive === EDriveDirect.None) return;
        const past = this.DialAngle(Minute) / 12;
        const at = this.AngleOf(Hour);
        const missOf = (mark: number) => Math.min(Math.abs(at - mark), Math.abs(at - mark - past));
        const before = 30 * Math.floor(at / 30 + Hair);
        const meant = missOf(before + 30) < missOf(before) ? before + 30 : before;
        this.Put(Hour, meant + past);
    }

    AngleOf(hand: ENeedleType) {
        return this._angles.get(hand) ?? 0;
    }

    /** Where the hand points, from 0 up to 360. */
    DialAngle(hand: ENeedleType) {
        return ((this.AngleOf(hand) % 360) + 360) % 360;
    }

    /** The whole hour, minute or second that the hand has reached. */
    Read(hand: ENeedleType) {
        const mark = hand === Hour ? 30 : 6;
        return Math.floor(this.DialAngle(hand) / mark + Hair) % (360 / mark);
    }

    private Put(hand: ENeedleType, angle: number) {
        if (this._angles.has(hand)) this._angles.set(hand, angle);
    }
}

/** Where a hand points on a dial whose twelve marks stand at these angles. */
export function OnDial(angle: number, marks: readonly number[]) {
    const mark = Math.floor(angle / 30);
    const from = marks[mark] ?? 0;
    const to = marks[mark + 1] ?? 360;
    return from + (angle / 30 - mark) * (to - from);
}
