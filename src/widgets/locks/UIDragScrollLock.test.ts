import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { UIButton } from '../buttons/UIButton';
import { AddControl, AddNode, Frames, Listen, Press, StartBench } from '../TestBench';
import { UIClickLockChatKey } from './UIClickLockChatKey';
import { UIDragLoopAndChetKey } from './UIDragLoopAndChetKey';
import { UIDragLoopAndChetLock } from './UIDragLoopAndChetLock';
import { UIDragScrollLock } from './UIDragScrollLock';
import { UIDragScrollLoopKey } from './UIDragScrollLoopKey';
import { UIDragScrollNormalKey } from './UIDragScrollNormalKey';
import { EMultipleEventMode, EMultipleEventType, UIMultipleEventKey } from './UIMultipleEventKey';

beforeEach(() => {
    StartBench();
});

function pull(x: number, ...heights: readonly number[]) {
    stage.Pointer.Down(1, x, 0);
    for (const y of heights) stage.Pointer.Move(1, x, y);
    stage.Pointer.Up(1, x, heights.at(-1) ?? 0);
}

/** A drum of 100 units with ten faces, seen through its whole height. */
function addWheel(x = 0, settings: object = {}) {
    const target = AddNode('Drum', undefined, x);
    for (let face = 0; face < 10; face++) AddNode(`${face}`, target).Solid = false;
    target.Solid = false;
    return AddControl(UIDragScrollLoopKey, { target, ...settings }, undefined, x);
}

const { OnlyDrag, OnlyClick, Any } = EMultipleEventMode;

test.each([
    ['a drag counts from beyond the threshold', Any, [10, 11, 12], ['START', 'DRAG_START', 'DRAG', 'DRAG_END']],
    ['up to there it is a click', Any, [10], ['START', 'CLICK']],
    ['which a key for drags does not know', OnlyDrag, [10], ['START']],
    ['and to a key for clicks everything is one', OnlyClick, [40], ['START', 'CLICK']],
])('%s', (_, type, heights, told) => {
    const key = AddControl(UIMultipleEventKey, { type });
    const heard: string[] = [];
    for (const [name, event] of Object.entries(EMultipleEventType)) {
        key.Node.On(event, () => heard.push(name.replace('TOUCH_', '')));
    }
    pull(0, ...heights);
    expect(heard).toEqual(told);
});

test.each([
    // The first 11 units tell that it is a drag. Half of the height would be a quarter turn, or two faces and a half.
    ['up to the next', 3, [11, 31], 4],
    ['down past the first', 0, [-11, -51], 8],
    ['hardly, and back', 3, [11, 19], 3],
    ['more than a whole turn', 3, [11, 231], 4],
])('a drum that is pulled %s', (_, from, heights, to) => {
    const key = addWheel();
    key.KeyValue = from;
    const told = Listen(key, EMultipleEventType.TOUCH_DRAG_END);
    pull(0, ...heights);
    expect([told, key.KeyValue]).toEqual([[[key, to]], to]);
    Frames(30);
    const faces = stage.Root.Find('Drum')?.Children ?? [];
    expect(faces.find((face) => face.Active && Math.abs(face.Y) < 1)?.Name).toBe(`${to}`);
});

test('a drum shows half of its faces, without a gap; a touch brings the one below up, or the one above down', () => {
    const key = addWheel(0, { type: Any });
    key.KeyValue = 3;
    const faces = stage.Root.Find('Drum')?.Children.filter((face) => face.Active) ?? [];
    expect(faces.map((face) => face.Name)).toEqual(['1', '2', '3', '4', '5']);
    expect(faces.reduce((height, face) => height + face.Height * face.ScaleY, 0)).toBeCloseTo(100);
    Press(0, 0);
    expect(key.KeyValue).toBe(4);
    Press(0, 40);
    Press(0, 40);
    expect(key.KeyValue).toBe(2);
});

test('a lock tells what its drums show after each drag, changed or not, and refuses a save of another length', () => {
    const scrollKeys = [0, 200, 400].map((x) => addWheel(x));
    const lock = AddControl(UIDragScrollLock, { scrollKeys }, undefined, -500);
    const told = Listen(lock, UIDragScrollLock.EventType.Password);
    lock.SetKeyValues([1, 0, 7]);
    lock.SetKeyValues([1, 2]);
    pull(200, 11, 12);
    pull(400, 11, 12);
    expect([told, lock.GetKeyValues()]).toEqual([
        [['107'], ['107']],
        [1, 0, 7],
    ]);
});

test('drums with figures: each turns by itself, and a figure that never was is a nought', () => {
    const button = AddControl(UIButton, {}, undefined, 200);
    const content = AddControl(UIClickLockChatKey, { target: button, chats: ['0', '1', '2'] }, undefined, 200);
    content.Node.Solid = false;
    const target = AddNode('Drum');
    target.Solid = false;
    const key = AddControl(UIDragLoopAndChetKey, { target, content, quantiles: 4 });
    const lock = AddControl(UIDragLoopAndChetLock, { keys: [key] }, undefined, -500);
    const told = Listen(lock, UIDragLoopAndChetLock.EventType.Password_State_Changed);
    lock.Setup([2], [10]);
    expect(lock.Indexs).toEqual([[2], [0]]);
    for (let taps = 0; taps < 4; taps++) Press(200);
    pull(0, 11, 61);
    expect([told.length, lock.Indexs]).toEqual([5, [[3], [1]]]);
});

test.each([
    ['to the nearest step', [11, 41], 1, 150],
    ['no further than the last', [11, 900], 3, 450],
])('a strip slides %s', (_, heights, value, way) => {
    const target = AddNode('Strip');
    target.Resize(100, 600);
    target.Solid = false;
    const key = AddControl(UIDragScrollNormalKey, { target, quantiles: 4, dragFactor: 3 });
    key.KeyValue = 0;
    const { Y: lowest } = target;
    pull(0, ...heights);
    Frames(30);
    expect([key.KeyValue, target.Y - lowest]).toEqual([value, way]);
});
