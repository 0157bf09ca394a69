/** A part of the dartboard. Angles are in degrees, anticlockwise from the lower edge of the 6. */
export abstract class UIDartScoreArea {
    constructor(readonly score: number) {}

    /** The points of a dart that sticks there; none when it missed this part. */
    abstract InArea(angle: number, distance: number): number | undefined;
}

/** A ring around the middle. */
export class UIDartDistanceScoreArea extends UIDartScoreArea {
    constructor(
        score: number,
        private readonly _from: number,
        private readonly _to: number,
    ) {
        super(score);
    }

    InArea(_: number, distance: number) {
        return distance >= this._from && distance < this._to ? this.score : undefined;
    }
}

/** A field from the middle to the rim: its two thin rings count more. */
export class UIDartMultipleScoreArea extends UIDartScoreArea {
    constructor(
        score: number,
        private readonly _from: number,
        private readonly _to: number,
    ) {
        super(score);
    }

    InArea(angle: number, distance: number) {
        const isInside = angle >= this._from && angle < this._to && distance < Rim;
        return isInside ? this.GetSorce(distance) : undefined;
    }

    GetSorce(distance: number) {
        if (distance >= 141 && distance < 156) return 3 * this.score;
        return distance >= 203 ? 2 * this.score : this.score;
    }
}

const Rim = 220;

/** The board hangs a little askew. */
const Tilt = 9.5;

/** Where each field begins, as the picture has them. */
const fields = [
    [6, 0],
    [13, 19],
    [4, 36.5],
    [18, 54.5],
    [1, 72],
    [20, 90.5],
    [5, 108],
    [12, 126],
    [9, 143.5],
    [14, 162.5],
    [11, 179.5],
    [8, 198.5],
    [16, 216.5],
    [7, 235],
    [19, 252],
    [3, 271],
    [17, 288.5],
    [2, 306.5],
    [15, 324],
    [10, 342.5],
] as const;

const areas: readonly UIDartScoreArea[] = [
    new UIDartDistanceScoreArea(50, 0, 9),
    new UIDartDistanceScoreArea(25, 9, 16),
    ...fields.map(([score, from], place) => new UIDartMultipleScoreArea(score, from, fields[place + 1]?.[1] ?? 360)),
];

/** The points of a dart, by its place from the middle of the board; y points up. */
export function PointsAt(x: number, y: number) {
    const turned = (Math.atan2(y, x) * 180) / Math.PI + Tilt;
    const angle = turned > 0 ? turned : turned + 360;
    for (const area of areas) {
        const points = area.InArea(angle, Math.hypot(x, y));
        if (points !== undefined) return points;
    }
    return 0;
}
