import { expect, test } from 'vitest';
import { HangPiece, PhotoMiddle } from './PhotoPieces';

const whole: readonly (readonly [number, number])[] = [
    [304, 160],
    [-52, -18],
    [-230, 160],
    [482, 160],
    [126, 160],
    [-52, 160],
    [482, -18],
    [126, -18],
    [-230, -18],
    [304, -18],
];

test('the photo is whole wherever it is put together, and not before', () => {
    expect(PhotoMiddle(whole)).toEqual([126, 71]);
    expect(PhotoMiddle(whole.map(([x, y]) => [x, y - 178]))).toEqual([126, -107]);
    expect(PhotoMiddle(whole.with(3, [304, 160]).with(0, [482, 160]))).toBeNull();
    expect(PhotoMiddle(whole.with(9, [304, -90]))).toBeNull();
});

test('a piece that hangs a little askew snaps to the others, and one that is covered changes places', () => {
    const [left, right] = [
        [304, 160],
        [482, 160],
    ] as const;
    expect(HangPiece(whole.with(3, [462, 130]), 0, [324, 190])).toEqual(whole);
    expect(HangPiece(whole.with(0, right).with(3, left), 3, right)).toEqual(whole);
});
