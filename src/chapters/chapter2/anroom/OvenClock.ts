import { C2 } from '../C2';
import { FrameOfCake } from './Recipes';

/** The oven's clock has run on by as long as the cake was in it. */
export function FrameOfOvenClock() {
    return C2.Has('HAS_BAKE_CAKE') ? FrameOfCake(C2.Progress.GetCakeItemId) + 1 : 0;
}
