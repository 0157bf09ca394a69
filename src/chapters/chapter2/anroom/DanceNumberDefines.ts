export enum EDanceNumber {
    ZERO = 0,
    ONE = 1,
    TWO = 2,
    THREE = 3,
    FOUR = 4,
    FIVE = 5,
    SIX = 6,
    SEVEN = 7,
    EIGHT = 8,
    NINE = 9,
}

/** The middle three columns of the dance mat, row by row from the top. */
const shapes: Readonly<Record<EDanceNumber, string>> = {
    [EDanceNumber.ZERO]: '### #.# #.# #.# ###',
    [EDanceNumber.ONE]: '.#. ##. .#. .#. ###',
    [EDanceNumber.TWO]: '### ..# ### #.. ###',
    [EDanceNumber.THREE]: '### ..# ### ..# ###',
    [EDanceNumber.FOUR]: '#.# #.# ### ..# ..#',
    [EDanceNumber.FIVE]: '### #.. ### ..# ###',
    [EDanceNumber.SIX]: '### #.. ### #.# ###',
    [EDanceNumber.SEVEN]: '### ..# ..# ..# ..#',
    [EDanceNumber.EIGHT]: '### #.# ### #.# ###',
    [EDanceNumber.NINE]: '### #.# ### ..# ###',
};

const Columns = 5;

/** The figures that the dance mat draws. */
export class DanceNumberDefines {
    /** The lit cells, counted row by row from the upper left corner; a new list at each call. */
    static GetIndexs(value: EDanceNumber) {
        return shapes[value]
            .split(' ')
            .flatMap((row, y) => [...row].flatMap((cell, x) => (cell === '#' ? [y * Columns + x + 1] : [])));
    }
}
