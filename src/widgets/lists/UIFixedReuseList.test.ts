import { beforeEach, expect, test } from 'vitest';
import type { PartData } from '../../engine/Drawing';
import { AddDrawn, Frames, StartBench } from '../TestBench';
import { UIFixedReuseList } from './UIFixedReuseList';
import { UIFixedReuseListItem } from './UIFixedReuseListItem';
import { UIHorizontalVirtualLayout } from './UIHorizontalVirtualLayout';
import { UIScrollView } from './UIScrollView';
import { UIVerticalVirtualLayout } from './UIVerticalVirtualLayout';

let heard: string[] = [];

beforeEach(() => {
    StartBench();
    heard = [];
});

const controls = {
    UIFixedReuseList,
    UIFixedReuseListItem,
    UIHorizontalVirtualLayout,
    UIScrollView,
    UIVerticalVirtualLayout,
};

/** A window of 400 x 600, items of 100 x 100. */
function addList(layout: 'UIVerticalVirtualLayout' | 'UIHorizontalVirtualLayout', settings = {}) {
    const part = { x: 0, y: 0, anchor: [0.5, 0.5] as [number, number] };
    const item: PartData = { ...part, name: 'Item', size: [100, 100], components: [['UIFixedReuseListItem', {}]] };
    const sheet: PartData = { ...part, name: 'Sheet', size: [100, 100], children: [item] };
    const across = layout === 'UIHorizontalVirtualLayout';
    const root: PartData = {
        ...part,
        name: 'List',
        size: [600, 400],
        components: [
            ['UIScrollView', { content: { part: 1, as: 'DisplayNode' }, horizontal: across, vertical: !across }],
            ['UIFixedReuseList', { item: { part: 2, as: 'UIFixedReuseListItem' } }],
            [layout, settings],
        ],
        children: [sheet],
    };
    const node = AddDrawn(root, controls);
    const list = node.GetComponent(UIFixedReuseList) as UIFixedReuseList;
    const scroll = node.GetComponent(UIScrollView) as UIScrollView;
    list.OnChanged.on((index, visible) => heard.push(`${visible ? '+' : '-'}${index}`));
    list.OnRedraw.on((index, shown) => {
        expect(list.GetItem(index)?.Node).toBe(shown);
        heard.push(`draw ${index} at ${shown.X},${shown.Y}`);
    });
    return { list, scroll };
}

/** What was drawn, and what came and went, since the last look. */
function drawn() {
    return heard
        .splice(0)
        .filter((line) => line.startsWith('draw'))
        .map((line) => Number(line.split(' ')[1]));
}

test('a column has nodes only for what can be seen, and the nodes that leave come back as others', () => {
    const { list, scroll } = addList('UIVerticalVirtualLayout');
    list.Count = 10;
    expect(heard[1]).toBe('draw 0 at 0,-50');
    expect(drawn()).toEqual([0, 1, 2, 3]);
    scroll.ScrollToOffset(0, 150);
    Frames(1);
    expect(heard.splice(0)).toEqual(['-0', '+4', 'draw 4 at 0,-450', '+5', 'draw 5 at 0,-550']);
    const nodes = scroll.Content.Children.length;
    scroll.ScrollToOffset(0, 199);
    Frames(2);
    expect(heard).toEqual([]);
    scroll.ScrollToBottom(0.3);
    Frames(60);
    expect(drawn().at(-1)).toBe(9);
    expect(list.GetItem(5)).toBeNull();
    expect(scroll.Content.Children.length).toBe(nodes);
});

test('items added at the end leave those that are seen alone; a new count draws all anew', () => {
    const { list } = addList('UIVerticalVirtualLayout', { top: 30, space: 10 });
    list.Count = 2;
    expect(heard.splice(0)).toEqual(['+0', 'draw 0 at 0,-80', '+1', 'draw 1 at 0,-190']);
    list.Add(5);
    expect(drawn()).toEqual([2, 3]);
    list.Count = 7;
    expect(drawn()).toEqual([0, 1, 2, 3]);
    list.Count = 0;
    Frames(2);
    expect(heard.splice(0)).toEqual(['-0', '-1', '-2', '-3']);
    list.Count = 1;
    expect(drawn()).toEqual([0]);
});

test('a list that was scrolled far down and then loses most items shows those that are left', () => {
    const { list, scroll } = addList('UIVerticalVirtualLayout');
    list.Count = 100;
    scroll.ScrollToBottom();
    Frames(1);
    drawn();
    list.Count = 5;
    Frames(1);
    expect(drawn()).toEqual([1, 2, 3, 4]);
});

test('a row with gaps', () => {
    const { list, scroll } = addList('UIHorizontalVirtualLayout', { left: 10, space: 20 });
    list.Count = 20;
    expect(heard[1]).toBe('draw 0 at 60,0');
    expect(drawn()).toEqual([0, 1, 2, 3, 4]);
    scroll.ScrollToOffset(250, 0);
    Frames(1);
    expect(heard.splice(0)).toEqual(['-0', '-1', '+5', 'draw 5 at 660,0', '+6', 'draw 6 at 780,0']);
    scroll.Content.X += 2000;
    Frames(1);
    expect(heard).toEqual(['-2', '-3', '-4', '-5', '-6']);
});

test('a gap that eats the items gives an empty list', () => {
    const { list } = addList('UIVerticalVirtualLayout', { space: -100 });
    list.Count = 1000;
    Frames(1);
    expect(heard).toEqual([]);
});
