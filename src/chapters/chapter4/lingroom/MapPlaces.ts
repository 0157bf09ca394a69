import { C4 } from '../C4';

/** The houses of the city map that can be circled. Saves hold the numbers. */
export enum EBuilding {
    NF_ROAD_01 = 1,
    NF_ROAD_02 = 2,
    GM_ROAD_01 = 3,
    GM_ROAD_05 = 4,
    GM_ROAD_07 = 5,
    TT_STREET_03 = 6,
    TT_STREET_09 = 7,
    TT_STREET_02 = 8,
}

/** The maths book, the postcard and the letter name one each. */
const RightPos = [EBuilding.NF_ROAD_02, EBuilding.GM_ROAD_05, EBuilding.TT_STREET_03];

/** Whether 绫花's three places are circled: then the circles meet at one station. */
export function AreCirclesRight() {
    return RightPos.every((place) => C4.Progress.MapDrawPos.includes(place));
}

/** How wide the compasses are opened for each house, in the order of their numbers. */
const CircleRadius = [163, 171, 172, 173, 132, 113, 232, 192];

/** The way along the circle that each dash takes, and each gap. */
const DottedDis = 15;

/** The dashes of a house's circle, anticlockwise from its right; `part` of it, while it is drawn. */
export function CircleAround(building: EBuilding, { X, Y }: { readonly X: number; readonly Y: number }, part = 1) {
    const radius = CircleRadius[building - 1] ?? 0;
    const step = DottedDis / radius;
    const at = (angle: number) => ({ x: X + radius * Math.cos(angle), y: Y + radius * Math.sin(angle) });
    const dashes = Math.ceil((Math.PI * part) / step);
    return Array.from({ length: dashes }, (_, dash) => [at(2 * dash * step), at((2 * dash + 1) * step)] as const);
}
