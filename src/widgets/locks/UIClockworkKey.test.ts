import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { AddControl, AddNode, Listen, Press, StartBench } from '../TestBench';
import { UIClockworkKey } from './UIClockworkKey';

const { KEY_CLOCKWISE: right, KEY_ANTI_CLOCKWISE: left, EventType } = UIClockworkKey;

beforeEach(() => {
    StartBench();
});

function build(settings: object = {}) {
    const target = AddNode('pointer');
    const key = AddControl(UIClockworkKey, { target, ...settings });
    key.Node.Resize(600, 600);
    const records = Listen(key, EventType.KeyRecord);
    return { key, target, told: () => records.map(([direction]) => direction) };
}

/** A finger that begins at the top and goes round by so many degrees, anticlockwise where they grow. */
function wind(degrees: number, step = 10, radius = 150) {
    const at = (angle: number) => {
        const radians = ((90 + angle) * Math.PI) / 180;
        return [radius * Math.cos(radians), radius * Math.sin(radians)] as const;
    };
    stage.Pointer.Down(1, ...at(0));
    const moves = Math.round(Math.abs(degrees) / step);
    for (let move = 1; move <= moves; move++) stage.Pointer.Move(1, ...at((degrees * move) / moves));
    stage.Pointer.Up(1, ...at(degrees));
}

test.each([
    ['a full turn to the right', [-360], [right]],
    ['a full turn to the left', [360], [left]],
    ['as soon as it is nearly round', [-335], [right]],
    ['not before', [-325], []],
    ['two turns', [-720], [right, right]],
    ['a turn in two drags', [-200, -160], [right]],
    ['half a turn and back', [-180, 180], []],
])('%s', (_, ways, expected) => {
    const { told } = build();
    for (const way of ways) wind(way);
    expect(told()).toEqual(expected);
});

test.each([45, 65, 110])('a phone that feels the finger only every %i degrees loses no turn', (step) => {
    const { told, target } = build();
    wind(-720, step);
    expect([told(), Math.abs(Math.round(target.Angle)) % 360]).toEqual([[right, right], 0]);
});

test('a finger that cuts through the middle goes on round the same way', () => {
    const { told } = build();
    const path = [
        [0, 150],
        [100, 100],
        [150, 0],
        [100, -10],
        [0, 0],
        [-100, 20],
        [-100, 100],
        [0, 150],
    ] as const;
    stage.Pointer.Down(1, 0, 150);
    for (const [x, y] of path) stage.Pointer.Move(1, x, y);
    expect(told()).toEqual([right]);
});

test('a stiff key turns half as far, and a tap turns nothing', () => {
    const { key, target, told } = build({ dragFactor: 0.5 });
    const phases = [Listen(key, EventType.DragStart), Listen(key, EventType.DragEnd)];
    Press(0, 100);
    expect([target.Angle, phases.map((heard) => heard.length)]).toEqual([0, [1, 1]]);
    wind(-360);
    expect([Math.round(target.Angle), told()]).toEqual([-180, []]);
});

test('a key that was put back owes nothing to what was turned before', () => {
    const { key, told } = build();
    wind(-200);
    key.Reset();
    wind(20);
    expect(told()).toEqual([]);
});
