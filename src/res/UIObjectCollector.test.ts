import { expect, test } from 'vitest';
import { DrawingAsset } from '../engine/assets/Asset';
import { BuildDrawing, CloneBranch, RegisterComponents } from '../engine/assets/Build';
import type { PartData } from '../engine/Drawing';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { UIObjectCollector } from './UIObjectCollector';

test('a copied item of a list finds its own parts', () => {
    StartEngine(new HeadlessHost());
    RegisterComponents({ UIObjectCollector });
    const part = { x: 0, y: 0, size: [9, 9] as [number, number], anchor: [0, 0] as [number, number] };
    const picture: PartData = { ...part, name: 'Picture', key: true };
    const item: PartData = { ...part, name: 'Item', components: [['UIObjectCollector', {}]], children: [picture] };
    const sheet = { path: '', svg: '', size: [0, 0], pieces: [] } as const;
    const data = { root: { ...part, name: 'List', children: [item] }, clips: [], pieces: [], sheet: '' };
    const list = BuildDrawing(new DrawingAsset('List', { ...data, sheetSize: [0, 0] }, sheet)).Root;

    const [first] = list.Children;
    const copy = CloneBranch(first);
    for (const node of [first, copy]) {
        const parts = node.GetComponent(UIObjectCollector);
        expect(parts?.Get('Picture')).toBe(node.Children[0]);
        expect(parts?.Get('toString')).toBeUndefined();
    }
});
