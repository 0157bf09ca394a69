import { AppDataMgr } from '../../../state/AppDataMgr';
import { C2 } from '../C2';

/** What the oven's clock shows after each mark of the time dial, from "off" on. */
const minutes = [7, 17, 22, 27, 32, 37, 47, 57];

/** The oven's clock has run on by as long as the cake was in it: it has a picture for each mark of the time dial. */
export function FrameOfOvenClock() {
    return C2.Has('HAS_BAKE_CAKE') ? C2.Progress.BakingTime : 0;
}

/** While a cake bakes, the other clocks run on too: none may be behind the oven's afterwards. */
export function CatchUpWithOven() {
    const app = AppDataMgr.Instance;
    app.ClockMinute = Math.max(app.ClockMinute, minutes[FrameOfOvenClock()] ?? 0);
}
