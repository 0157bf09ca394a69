import { C4 } from '../C4';

/** One half hangs on the wall, the other is a pump's moustache. */
type Half = 'PinkPliersHalf' | 'BluePliersHalf';

/** The second half is joined with the first at once. */
export function TakeHalf(half: Half) {
    const other = half === 'PinkPliersHalf' ? 'BluePliersHalf' : 'PinkPliersHalf';
    if (C4.Picked(other)) C4.Exchange(other);
    else C4.Pick(half);
}

export function IsHalfTaken(half: Half) {
    return C4.Picked(half) || C4.Picked('Pliers');
}
