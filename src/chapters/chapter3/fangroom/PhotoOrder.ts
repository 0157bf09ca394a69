/**
 * Photos get their numbers in the order in which they are tapped; 0 is none. The last number can be taken back by a
 * second tap, then the one before.
 */
export function TapPhoto(orders: readonly number[], photo: number): readonly number[] {
    const last = orders.filter((order) => order > 0).length;
    if (!orders[photo]) return orders.with(photo, last + 1);
    return orders[photo] === last ? orders.with(photo, 0) : orders;
}
