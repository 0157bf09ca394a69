type Place = readonly [x: number, y: number];

/** Where each piece belongs, from the middle of the photo. */
const homes = [
    [178, 89],
    [-178, -89],
    [-356, 89],
    [356, 89],
    [0, 89],
    [-178, 89],
    [356, -89],
    [0, -89],
    [-356, -89],
    [178, -89],
] as const;

const HalfPiece = 89;
/** A piece that hangs so near to its place is meant to hang there. */
const Slack = 45;

/** Where the middle of the photo hangs when its pieces are put together, wherever that is; null before. */
export function PhotoMiddle(pieces: readonly Place[]): Place | null {
    const middles = homes.map(([homeX, homeY], piece): Place => {
        const [x, y] = pieces[piece] ?? [Number.NaN, Number.NaN];
        return [x - homeX, y - homeY];
    });
    const x = middles.reduce((sum, middle) => sum + middle[0], 0) / middles.length;
    const y = middles.reduce((sum, middle) => sum + middle[1], 0) / middles.length;
    return middles.every((middle) => distance(middle, [x, y]) < Slack) ? [x, y] : null;
}

/** Where all hang once a piece was moved. When the photo is whole, nobody sees a gap in it. */
export function HangPiece(pieces: readonly Place[], piece: number, to: Place): readonly Place[] {
    const hung = makeRoom(pieces, piece, to);
    const middle = PhotoMiddle(hung);
    return middle ? homes.map(([x, y]) => [middle[0] + x, middle[1] + y]) : hung;
}

/** What hung there already goes where the piece came from: none is ever lost beneath another. */
function makeRoom(pieces: readonly Place[], piece: number, to: Place) {
    const hung = pieces.with(piece, to);
    const from = pieces[piece];
    if (!from || distance(from, to) < HalfPiece) return hung;
    const other = pieces.findIndex((place, one) => one !== piece && distance(place, to) < HalfPiece);
    return other < 0 ? hung : hung.with(other, from);
}

function distance([x, y]: Place, [otherX, otherY]: Place) {
    return Math.hypot(otherX - x, otherY - y);
}
