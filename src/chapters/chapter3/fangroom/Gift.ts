import { C3 } from '../C3';

/** Whoever holds the present opens it at once, or when they come back. */
export function OpenGift() {
    if (C3.Picked('UnopenedGift') && !C3.Told('LanternForFive')) C3.Raise('C3_WATCH_GIFT_STORY');
}
