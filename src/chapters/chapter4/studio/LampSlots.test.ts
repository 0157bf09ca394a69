import { expect, test } from 'vitest';
import { type Lamp, LampSlots } from './LampSlots';

/** Digits are lamps that change rows, "+" and "-" slide the tray by one slot. */
function play(moves: string) {
    const board = new LampSlots();
    const refused: string[] = [];
    for (const move of moves) {
        if (move === '+') board.Offset++;
        else if (move === '-') board.Offset--;
        else if (!board.Move(Number(move) as Lamp)) refused.push(move);
    }
    return [board.Tray, refused.join('')];
}

test.each([
    ['nothing', '', '0000', ''],
    ['no socket beneath the last lamp', '4321', '4032', '1'],
    ['the tray comes to it', '++1', '0001', ''],
    ['a socket is taken', '4++3', '4000', '3'],
    ['up again, further to the right', '4+4', '0000', ''],
    ['no free slot above', '4++4', '4000', '4'],
    ['the lamps of the photo', '4++21+4--4+3', '3241', ''],
])('%s', (_, moves, tray, refused) => {
    expect(play(moves)).toEqual([tray, refused]);
});
