import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { AddControl, AddNode, Frames, Listen, Press, StartBench } from '../TestBench';
import { GestureStatus } from './GestureStatus';
import { UIDrag } from './UIDrag';
import { UIDragItem } from './UIDragItem';
import { UIGesture } from './UIGesture';
import { UIIndexDragGroup } from './UIIndexDragGroup';
import { EJoystickAxis, UIJoystick } from './UIJoystick';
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

test.each([
    ['goes as far as its stick reaches', {}, 250, 0, [100, 0]],
    ['keeps the way of the finger', {}, 300, 400, [60, 80]],
    ['follows the finger wherever it goes', { radius: 0 }, 250, 0, [250, 0]],
    ['knows only one way', { axis: EJoystickAxis.Horizontal }, 50, 70, [50, 0]],
])('the knob of a joystick %s', (_, settings, x, y, place) => {
    const viewport = AddNode('base');
    const handler = AddNode('knob', viewport);
    const joystick = AddControl(UIJoystick, { viewport, handler, ...settings });
    const told: unknown[] = [];
    joystick.OnChanged.on(({ position, lastOffset }) => told.push(position, lastOffset));
    viewport.Active = false;
    stage.Pointer.Down(1, 20, 10);
    expect([viewport.Active, viewport.X, viewport.Y]).toEqual([true, 20, 10]);
    stage.Pointer.Move(1, 20 + x, 10 + y);
    const [right, up] = place;
    expect(told).toEqual([
        { x: right, y: up },
        { x: right, y: up },
    ]);
    stage.Pointer.Up(1, 20 + x, 10 + y);
    expect(viewport.Active).toBe(false);
});

test('a knob that stays goes back to the middle', () => {
    const viewport = AddNode('base');
    const handler = AddNode('knob', viewport);
    AddControl(UIJoystick, { viewport, handler, hideOnEnd: false, resetCenterOnStart: false });
    Press(0, 0, 60, 0);
    expect(handler.X).toBe(60);
    Frames(15);
    expect([viewport.Active, handler.X]).toEqual([true, 0]);
});

test('a gesture is told, and what lies beneath has it, too', () => {
    const beneath = AddControl(UIDragItem);
    const drags = Listen(beneath, UIDragItem.EventType.DragEnd);
    const gesture = AddControl(UIGesture);
    const phases: GestureStatus[] = [];
    gesture.on((status) => phases.push(status));
    Press(0, 0, 30, 0);
    gesture.off();
    Press(30, 0, 0, 0);
    expect([phases, drags.length]).toEqual([[GestureStatus.Start, GestureStatus.Move, GestureStatus.End], 2]);
});
