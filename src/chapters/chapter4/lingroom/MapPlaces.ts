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
