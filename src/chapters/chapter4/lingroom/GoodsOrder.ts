/** Takes a good out of the row and puts it where another one stands; those between move up. */
export function PutInPlace(order: readonly number[], good: number, place: number) {
    const others = order.filter((other) => other !== good);
    return [...others.slice(0, place), good, ...others.slice(place)];
}
