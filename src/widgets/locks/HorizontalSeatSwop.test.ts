import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { ECommonDragType, UICommonDrag, UICommonDragState } from '../drags/UICommonDrag';
import { AddControl, AddNode, Frames, Listen, StartBench } from '../TestBench';
import { HorizontalSeatSwop } from './HorizontalSeatSwop';
import { HorizontalSeatSwopDrag } from './HorizontalSeatSwopDrag';

beforeEach(() => {
    StartBench();
});

/** Pieces 1, 2, 3 … of these widths, held by their left edge. */
function build(widths: readonly number[], hasTaps = false) {
    const table = AddNode('table');
    table.Solid = false;
    const seats = widths.map((width, place) => {
        const seat = AddControl(HorizontalSeatSwopDrag, { uid: place + 1 }, table);
        seat.Node.Resize(width, 100);
        seat.Node.SetAnchor(0, 0.5);
        return seat;
    });
    const row = AddControl(HorizontalSeatSwop, { seatswops: seats, hasTaps });
    row.Node.Solid = false;
    row.Reset(seats.map((seat) => seat.UID));
    return { row, told: Listen(row, HorizontalSeatSwop.SEAT_STATE_UPDATE), nodes: seats.map((seat) => seat.Node) };
}

function drag(from: number, ...way: readonly number[]) {
    stage.Pointer.Down(1, from, 0);
    for (const x of way) stage.Pointer.Move(1, x, 0);
    stage.Pointer.Up(1, way.at(-1) ?? from, 0);
    Frames(20);
}

test.each([
    ['a tap tells the order as it is', [100, 100, 100], [50], '123', [0, 100, 200]],
    ['the first passes both others', [100, 100, 100], [50, 150, 250], '231', [200, 0, 100]],
    [
        'a finger that skips a piece changes with the one that it reaches',
        [100, 100, 100],
        [50, 250],
        '321',
        [200, 100, 0],
    ],
    [
        'a wide one makes way only when it will not lie under the finger again',
        [50, 200],
        [25, 90, 95, 100],
        '12',
        [0, 50],
    ],
    ['and then it stays away', [50, 200], [25, 220, 225, 230], '21', [200, 0]],
])('%s', (_, widths, way, order, places) => {
    const { row, told, nodes } = build(widths);
    const [from = 0, ...rest] = way;
    drag(from, ...rest);
    expect(told).toEqual([[order]]);
    expect(row.GetUids().join('')).toBe(order);
    expect(nodes.map((node) => Math.round(node.X))).toEqual(places);
});

test.each([
    ['exactly the threshold is a tap', ECommonDragType.Free, [10, 0], ['PREPARE', 'END']],
    ['further is a drag', ECommonDragType.Free, [8, 8], ['PREPARE', 'BEGIN', 'ING', 'END']],
    ['up and down does not count sideways', ECommonDragType.Horizontal, [0, 50], ['PREPARE', 'END']],
    ['nor sideways up and down', ECommonDragType.Vertical, [50, 0], ['PREPARE', 'END']],
])('%s', (_, dragType, [x = 0, y = 0], phases) => {
    const drag = AddControl(UICommonDrag, { dragType });
    const told = Listen(drag, UICommonDrag.STATE_UPDATE);
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Move(1, x, y);
    stage.Pointer.Up(1, x, y);
    expect(told.map(([, state]) => UICommonDragState[Number(state)]?.replace(/DRAG_?/, ''))).toEqual(phases);
});

test('two taps change places, but not where a tap means something else; a drag between forgets the first', () => {
    const { row, nodes } = build([100, 100, 100], true);
    drag(50);
    drag(250);
    expect([row.GetUids(), nodes.map((node) => Math.round(node.X))]).toEqual([
        [3, 2, 1],
        [200, 100, 0],
    ]);
    drag(50);
    drag(150, 250);
    drag(150);
    expect(row.GetUids()).toEqual([3, 1, 2]);
    const other = build([100, 100]);
    drag(50);
    drag(150);
    expect(other.row.GetUids()).toEqual([1, 2]);
});
