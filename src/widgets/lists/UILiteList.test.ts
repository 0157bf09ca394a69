import { beforeEach, expect, test } from 'vitest';
import type { PartData } from '../../engine/Drawing';
import { AddDrawn, StartBench } from '../TestBench';
import { UIGridLayout } from './UIGridLayout';
import { UILiteList } from './UILiteList';

beforeEach(() => {
    StartBench();
});

test('a list tells of each item that comes, goes or has to be drawn, and stands in rows', () => {
    const part = { x: 0, y: 0, anchor: [0.5, 0.5] as [number, number] };
    const item: PartData = { ...part, name: 'Item', size: [90, 40], off: true };
    const root: PartData = {
        ...part,
        name: 'List',
        size: [300, 300],
        components: [
            ['UILiteList', { listItem: { part: 1, as: 'DisplayNode' } }],
            ['UIGridLayout', { columns: 3, spacing: 10 }],
        ],
        children: [item],
    };
    const node = AddDrawn(root, { UILiteList, UIGridLayout });
    const list = node.GetComponent(UILiteList) as UILiteList;
    let heard = '';
    list.OnAddItem.on((index) => {
        heard += ` +${index}`;
    });
    list.OnRemoveItem.on((index) => {
        heard += ` -${index}`;
    });
    list.OnRedraw.on((index, shown) => {
        heard += ` ${index}`;
        expect(`${shown.Active} ${shown.X} ${shown.Y}`).toBe(`true ${(index % 3) * 100} ${index < 3 ? 0 : -50}`);
    });
    for (const [count, news] of [
        [3, ' +0 +1 +2 0 1 2'],
        [5, ' +3 +4 0 1 2 3 4'],
        [2, ' -4 -3 -2 0 1'],
        [-1, ''],
        [4, ' +2 +3 0 1 2 3'],
        [4, ' 0 1 2 3'],
    ] as const) {
        heard = '';
        list.Count = count;
        expect(heard).toBe(news);
    }
    expect(node.Children.length).toBe(5);
});
