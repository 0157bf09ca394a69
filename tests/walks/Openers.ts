import type { Player } from '../player/Play';

/**
 * The letter openers in the office's cabinet shunt like wagons: two rows of six, each open towards the left, and a siding
 * for one. The last in a list is the one that can leave.
 */
interface Yard {
    readonly top: readonly number[];
    readonly bottom: readonly number[];
    readonly siding: readonly number[];
}

type Track = keyof Yard;

const tracks = ['top', 'bottom', 'siding'] as const;
const room: Readonly<Record<Track, number>> = { top: 7, bottom: 6, siding: 1 };

/** The grips in the order of the cues, from the far end. */
const sorted = '5,4,3,1,0,2';

/** Cells are 120 wide and 150 high; their middles, on the stage. */
const columnAt = (column: number) => -420 + 120 * column;
const rowAt = (row: number) => 161 - 150 * row;

/** Puts them in order, wherever they stand. */
export async function SortOpeners(player: Player) {
    const cells = await Promise.all([0, 1, 2, 3, 4, 5].map((opener) => CellOf(player, opener)));
    const standing = (isThere: (cell: Cell) => boolean) =>
        [0, 1, 2, 3, 4, 5]
            .filter((opener) => isThere(cells[opener] ?? { row: -1, column: -1 }))
            .sort((a, b) => (cells[b]?.column ?? 0) - (cells[a]?.column ?? 0));
    let yard: Yard = {
        top: standing(({ row, column }) => row === 0 || (row === 1 && column === 1)),
        bottom: standing(({ row }) => row === 2),
        siding: standing(({ row, column }) => row === 1 && column === 0),
    };
    for (const [row, track] of [yard.top, [], yard.bottom].entries()) {
        for (const [place, opener] of track.entries()) {
            await Pull(player, opener, { row, column: (await CellOf(player, opener)).column });
            await Pull(player, opener, { row, column: 7 - place });
        }
    }
    for (const [from, to] of Plan(yard)) {
        const opener = yard[from].at(-1) ?? player.Fail('the openers are not where they should be');
        yard = Shunt(yard, from, to);
        await Slide(player, opener, to, yard[to].length - 1);
    }
}

interface Cell {
    readonly row: number;
    readonly column: number;
}

async function CellOf(player: Player, opener: number): Promise<Cell> {
    let cell = { row: -1, column: -1 };
    await player.Watch(`Item${opener}`, ({ x, y }) => {
        cell = { row: Math.round((161 - y) / 150), column: Math.round((x + 420) / 120) };
        return true;
    });
    return cell;
}

/** Round the corners, one straight pull after the other. */
async function Slide(player: Player, opener: number, to: Track, place: number) {
    const { row } = await CellOf(player, opener);
    if (row !== 1) await Pull(player, opener, { row, column: 1 });
    await Pull(player, opener, { row: 1, column: 1 });
    if (to === 'siding') return Pull(player, opener, { row: 1, column: 0 });
    const goal = to === 'top' ? 0 : 2;
    await Pull(player, opener, { row: goal, column: 1 });
    await Pull(player, opener, { row: goal, column: 7 - place });
}

async function Pull(player: Player, opener: number, { row, column }: Cell) {
    const from = await CellOf(player, opener);
    if (from.row === row && from.column === column) return;
    await player.Drag(`Item${opener}`, {
        x: columnAt(column) - columnAt(from.column),
        y: rowAt(row) - rowAt(from.row),
    });
}

function Shunt(yard: Yard, from: Track, to: Track): Yard {
    const opener = yard[from].at(-1) ?? -1;
    return { ...yard, [from]: yard[from].slice(0, -1), [to]: [...yard[to], opener] };
}

/** The shortest way to have them sorted in either row. */
function Plan(yard: Yard) {
    const known = new Set<string>();
    let ways: { readonly yard: Yard; readonly moves: readonly (readonly [Track, Track])[] }[] = [{ yard, moves: [] }];
    while (ways.length) {
        const done = ways.find(({ yard: { top, bottom } }) => [top.join(), bottom.join()].includes(sorted));
        if (done) return done.moves;
        ways = ways.flatMap(({ yard: before, moves }) =>
            tracks.flatMap((from) =>
                tracks.flatMap((to) => {
                    if (from === to || !before[from].length || before[to].length === room[to]) return [];
                    const after = Shunt(before, from, to);
                    const name = tracks.map((track) => after[track].join()).join('|');
                    if (known.has(name)) return [];
                    known.add(name);
                    return [{ yard: after, moves: [...moves, [from, to] as const] }];
                }),
            ),
        );
    }
    throw new Error('these openers cannot be sorted');
}
