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

/** Nobody sees a gap as small as this. */
const Slack = 4;

/** Where the middle of the photo hangs when its pieces are put together, wherever that is; null before. */
export function PhotoMiddle(pieces: readonly (readonly [x: number, y: number])[]): [x: number, y: number] | null {
    const middles = homes.map(([x, y], piece) => {
        const [atX, atY] = pieces[piece] ?? [Number.NaN, Number.NaN];
        return [atX - x, atY - y] as const;
    });
    const [[x, y] = [0, 0]] = middles;
    const isWhole = middles.every(([otherX, otherY]) => Math.hypot(otherX - x, otherY - y) < Slack);
    return isWhole ? [x, y] : null;
}
