import { DanceNumberDefines, type EDanceNumber } from './DanceNumberDefines';

/** A figure, and the second of the song at which it is gone. */
export interface DanceNumberInfo {
    readonly value: EDanceNumber;
    readonly endTime: number;
}

/** When a song lights up the mat, in seconds from its start. */
export interface DanceMusicInfo {
    readonly startBeat: number;
    /** Between two cells of a figure, unless time is short. */
    readonly beatInterval: number;
    readonly totalTime: number;
    readonly numbers: readonly DanceNumberInfo[];
}

export interface DanceFloor {
    readonly cells: number;
    /** How many pictures a lit cell may show. */
    readonly pictures: number;
    /** Seconds for a blink, and how often the whole mat blinks between two figures. */
    readonly blink: number;
    readonly preludes: number;
}

/** One cell blinks for a while. */
export interface Lighting {
    readonly cell: number;
    readonly at: number;
    readonly times: number;
    readonly picture: number;
}

/** `roll` gives a whole number below its argument: order and pictures are new each time. */
export function PlanDance(song: DanceMusicInfo, floor: DanceFloor, roll: (below: number) => number) {
    const plan: Lighting[] = [];
    let at = song.startBeat;
    for (const [place, { value, endTime }] of song.numbers.entries()) {
        if (place > 0) {
            for (let cell = 0; cell < floor.cells; cell++) {
                plan.push({ cell, at, times: floor.preludes, picture: roll(floor.pictures) });
            }
            at += floor.preludes * floor.blink;
        }
        const cells = DanceNumberDefines.GetIndexs(value);
        const picture = roll(floor.pictures);
        // The last cell blinks at least once before the figure goes.
        const gap = Math.min(song.beatInterval, (endTime - floor.blink - at) / cells.length);
        while (cells.length > 0) {
            const [cell = 0] = cells.splice(roll(cells.length), 1);
            plan.push({ cell, at, times: Math.floor((endTime - at) / floor.blink), picture });
            at += gap;
        }
        at = endTime;
    }
    return plan;
}
