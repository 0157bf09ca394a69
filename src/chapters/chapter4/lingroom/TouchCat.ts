import { C4 } from '../C4';

/** The cat sleeps on, whatever is held out to him; but each thing has its place where he wants it. */
export function TouchCat() {
    if (C4.IsSelected('LaserPointer')) C4.Tip('CatWatchesDot');
    else if (C4.IsSelected('CatFood')) C4.Tip('CatFoodWantsBowl');
    else C4.Tip('CatSleepsSoftly');
}
