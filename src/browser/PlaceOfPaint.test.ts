import { expect, test } from 'vitest';
import type { PieceData } from '../engine/Drawing';
import { PlaceOfPaint } from './PlaceOfPaint';

/** 80 × 80 units, and the hair by which its paint reaches beyond. */
const piece: PieceData = { sheet: [0, 0, 82, 82], at: [-41, -41, 82, 82], box: [-40, -40, 80, 80] };

test.each([
    ['as a whole', false, 800, 10],
    ['between borders', true, 800, 1],
    ['between borders that have no room', true, 8, 0.1],
])('a picture that is stretched %s is as large as its node', (_, keepsBorders, size, beyond) => {
    const box = { x: -size / 2, y: -size / 2, width: size, height: size };
    const [edge, length] = [-size / 2 - beyond, size + 2 * beyond];
    expect(PlaceOfPaint(piece, box, keepsBorders)).toEqual({ x: edge, y: edge, width: length, height: length });
});
