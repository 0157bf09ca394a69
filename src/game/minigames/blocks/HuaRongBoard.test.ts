import { expect, test } from 'vitest';
import { EHuaRongItemType, HuaRongBoard, HuaRongOption } from './HuaRongBoard';

const { Exile, Obstacle } = EHuaRongItemType;

test.each([
    ['along its side as far as there is room', [1, 3, 2, 1, Exile], [9, 5], [3, 3]],
    ['between two cells', [1, 3, 2, 1, Exile], [1.4, 3], [1.4, 3]],
    ['not through another one', [0, 3, 1, 1, Obstacle], [5, 3], [0, 3]],
    ['not into the exit, unless it is the exile', [4, 2, 2, 1, Obstacle], [9, 2], [4, 2]],
    ['not out of the board', [4, 0, 1, 2, Obstacle], [0, -4], [4, 0]],
    ['sideways, when it is square and the finger goes to a corner', [1, 1, 1, 1, Obstacle], [3, 3], [3, 1]],
    ['upwards, when that is more', [1, 1, 1, 1, Obstacle], [1.5, 2.2], [1, 2]],
] as const)('a block slides %s', (_, [x, y, w, h, type], [wishX, wishY], [toX, toY]) => {
    const block = new HuaRongOption(x, y, w, h, type);
    const others = [new HuaRongOption(5, 3, 1, 1, Obstacle), new HuaRongOption(1, 3, 2, 1, Obstacle)];
    const board = new HuaRongBoard([block, ...others.filter((other) => type === Obstacle || other.x === 5)]);
    expect(board.Slide(block, { x: wishX, y: wishY })).toEqual({ x: toX, y: toY });
});

test('only the exile can go out, and only through the exit', () => {
    const exile = new HuaRongOption(1, 3, 2, 1, Exile);
    const stray = new HuaRongOption(0, 2, 2, 1, Exile);
    const board = new HuaRongBoard([exile, stray]);
    expect([board.Slide(stray, { x: 6, y: 2 }).x, board.Slide(exile, { x: 6, y: 3 }).x]).toEqual([4, 5]);
    expect(board.IsCompleted).toBe(false);
    exile.x = 5;
    expect(board.IsCompleted).toBe(true);
    expect(() => new HuaRongBoard([exile, new HuaRongOption(4, 3, 2, 1, Obstacle)])).toThrow();
});
