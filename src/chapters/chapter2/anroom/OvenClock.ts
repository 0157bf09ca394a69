import { C2 } from '../C2';

/** The oven's clock has run on by as long as the cake was in it: it has a picture for each mark of the time dial. */
export function FrameOfOvenClock() {
    return C2.Has('HAS_BAKE_CAKE') ? C2.Progress.BakingTime : 0;
}
