import { expect, test } from 'vitest';
import { Component } from '../Component';
import type { DisplayNode } from '../DisplayNode';
import type { PartData } from '../Drawing';
import { StartEngine } from '../Engine';
import { HeadlessHost } from '../headless/HeadlessHost';
import { Sprite } from '../Sprite';
import { DrawingAsset } from './Asset';
import { BuildDrawing, CloneBranch, RegisterComponents } from './Build';

class Cord extends Component {
    protected _bulb: DisplayNode | null = null;
    protected _socket: DisplayNode | null = null;

    get Ends() {
        return [this._bulb, this._socket];
    }
}

function part(name: string, more: Partial<PartData> = {}): PartData {
    return { name, x: 0, y: 0, size: [10, 10], anchor: [0.5, 0.5], ...more };
}

function build(root: PartData) {
    const sheet = { path: '', svg: '', size: [0, 0], pieces: [] } as const;
    const data = { root, clips: [], pieces: [], sheet: '', sheetSize: [0, 0] as [number, number] };
    return BuildDrawing(new DrawingAsset('Room', data, sheet)).Root;
}

test('a picture that is filled in part does not refer to that part of the drawing', () => {
    StartEngine(new HeadlessHost());
    const fill = { from: 'left', part: 1 };
    const room = build(part('Room', { children: [part('Bar', { components: [['Sprite', { fill }]] })] }));
    expect(room.Find('Bar')?.GetComponent(Sprite)?.Fill).toEqual(fill);
});

test('a copied branch refers to its own parts, and to the others where they are; it looks as the first one does now', () => {
    StartEngine(new HeadlessHost());
    RegisterComponents({ Cord });
    const ends = { bulb: { part: 2, as: 'DisplayNode' }, socket: { part: 3, as: 'DisplayNode' } };
    const lamp = part('Lamp', { components: [['Cord', ends]], children: [part('Bulb')] });
    const room = build(part('Room', { children: [lamp, part('Socket')] }));
    const first = room.Find('Lamp');
    if (!first) throw new Error('no lamp');
    first.Find('Bulb')?.MoveTo(40, 0);
    const copy = CloneBranch(first);
    const bulb = copy.Find('Bulb');
    const [oneEnd, otherEnd] = copy.GetComponent(Cord)?.Ends ?? [];
    expect(oneEnd).toBe(bulb);
    expect(otherEnd).toBe(room.Find('Socket'));
    expect(bulb).not.toBe(first.Find('Bulb'));
    expect(bulb?.X).toBe(40);
});
