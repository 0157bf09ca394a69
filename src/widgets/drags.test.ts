import { beforeEach, expect, test } from 'vitest';
import { stage } from '../engine/Engine';
import { GestureStatus } from './GestureStatus';
import { AddControl, AddNode, Listen, Press, StartBench } from './TestBench';
import { UIDrag } from './UIDrag';
import { UIDragItem } from './UIDragItem';
import { UIIndexDragGroup } from './UIIndexDragGroup';
import { UIRectDragArea } from './UIRectDragArea';

beforeEach(() => {
    StartBench();
});

/** A thing of 100 × 100 in an area of 400 × 200 that is shown at twice its size. */
function build(settings: object) {
    const table = AddNode('table');
    table.Scale = 2;
    const area = AddControl(UIRectDragArea, {}, table);
    area.Node.Resize(400, 200);
    return AddControl(UIDragItem, { area, ...settings }, table);
}

test.each([
    ['follows the finger', false, [60, 40], [30, 20]],
    ['stops with its middle at the edge', false, [2000, -2000], [200, -100]],
    ['stops with its own edge at the edge', true, [2000, -2000], [150, -50]],
])('%s', (_, boundary, [x = 0, y = 0], place) => {
    const { Node: item } = build({ boundary });
    Press(0, 0, x, y);
    expect([item.X, item.Y]).toEqual(place);
});

test('tells where it is on the stage, and nothing while it is held fast', () => {
    const item = build({});
    const moves = Listen(item, UIDragItem.EventType.DragMove);
    const ends = Listen(item, UIDragItem.EventType.DragEnd);
    Press(0, 0, 60, 40);
    item.Interactive = false;
    Press(60, 40, 0, 0);
    expect([moves, ends]).toEqual([[[{ x: 60, y: 40 }]], [[{ x: 60, y: 40 }]]]);
});

test('a finger that slides along the edge takes the thing along', () => {
    const { Node: item } = build({});
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Move(1, 900, 0);
    stage.Pointer.Move(1, 900, 50);
    expect([item.X, item.Y]).toEqual([200, 25]);
});

test('a free drag moves with the finger, but not while the finger is outside its limits', () => {
    const drag = AddControl(UIDrag, { dragAreaRect: { x: -100, y: -100, width: 200, height: 200 } });
    const phases: GestureStatus[] = [];
    drag.SetDragCallback((status) => phases.push(status), null);
    for (const [phase, x] of [
        ['Down', 0],
        ['Move', 40],
        ['Move', 140],
        ['Move', 90],
        ['Up', 90],
    ] as const) {
        stage.Pointer[phase](1, x, 0);
    }
    expect([drag.Node.X, phases]).toEqual([
        -10,
        [GestureStatus.Start, GestureStatus.Move, GestureStatus.Move, GestureStatus.End],
    ]);
});

test('one listener hears which of several things is dragged, until it is removed', () => {
    const items = [0, 200, 400].map((x) => AddControl(UIDragItem, {}, stage.Root, x));
    const group = new UIIndexDragGroup(items);
    const heard: unknown[] = [];
    group.AddDragStartListener((index) => heard.push(['start', index]));
    group.AddDragEndListener((index, { x }) => heard.push(['end', index, x]));
    Press(400, 0, 430, 0);
    group.RemoveAllListener();
    Press(0, 0, 30, 0);
    expect(heard).toEqual([
        ['start', 2],
        ['end', 2, 430],
    ]);
});
