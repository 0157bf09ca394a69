import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../../engine/DisplayNode';
import { stage } from '../../../engine/Engine';
import { UICommonDrag } from '../../../widgets/drags/UICommonDrag';
import { AddControl, Frames, Listen, StartBench } from '../../../widgets/TestBench';
import { IsCalm, MarkAt, SwingOn } from './Pendulum';
import { EPendulumType, PendulumContent } from './PendulumContent';

const tuning = { decay: 0.4, pull: 2 };
const ranges = [
    { minValue: 0.2, maxValue: 0.5 },
    { minValue: 0.5, maxValue: 0.8 },
];

test('it swings as fast on a slow device', () => {
    const after = (frames: number) => {
        let swing = { angle: 1, speed: 0 };
        for (let frame = 0; frame < frames; frame++) swing = SwingOn(swing, 3 / frames, tuning);
        return swing.angle;
    };
    expect(after(18)).toBeCloseTo(after(180), 2);
    expect(after(180)).toBeCloseTo(after(360), 2);
});

test.each([
    [0.2, 1],
    [0.5, 1],
    [0.51, 2],
    [0.8, 2],
    [0.81, 0],
    [0, 0],
    [-0.3, 0],
])('let go at %d, it stands at mark %d', (angle, mark) => {
    expect(MarkAt(angle, ranges)).toBe(mark);
});

test('it is calm only when it neither hangs aside nor moves', () => {
    expect([IsCalm({ angle: 0, speed: 1 }, 0.05), IsCalm({ angle: 0.1, speed: 0 }, 0.05)]).toEqual([false, false]);
    expect(IsCalm({ angle: -0.04, speed: 0.04 }, 0.05)).toBe(true);
});

let pendulum: PendulumContent;
let told: unknown[][];
beforeEach(() => {
    StartBench();
    const origin = new DisplayNode('origin');
    stage.Root.Add(origin);
    const { Node: handle } = AddControl(UICommonDrag, {}, origin);
    handle.MoveTo(0, -200);
    pendulum = AddControl(PendulumContent, { handle, orgin: origin, ranges });
    pendulum.Node.Solid = false;
    told = Listen(pendulum, PendulumContent.PENDULUM_STATE_EVENT);
});

/** To so many radians from its rest. */
function pull(...angles: readonly number[]) {
    stage.Pointer.Down(1, 0, -200);
    for (const angle of angles) stage.Pointer.Move(1, 200 * Math.sin(angle), -200 * Math.cos(angle));
    stage.Pointer.Up(1, 0, 0);
}

test('it tells where it was let go, and when it can be taken again', () => {
    pull(0.3, 0.6);
    expect(told).toEqual([[EPendulumType.START, expect.closeTo(0.6)]]);
    Frames(20 * 60);
    expect(told.at(-1)).toEqual([EPendulumType.END]);
    pull(-0.4);
    expect(told).toHaveLength(3);
    expect(told[2]?.[1]).toBeCloseTo(-0.4);
});

test('a pull that goes too far ends where it was still near enough', () => {
    pull(1, 1.2, 1.5);
    expect(told[0]?.[1]).toBeCloseTo(1);
});

test('neither a touch nor a grip into the swing counts as a pull', () => {
    pull();
    Frames(60);
    expect(told).toEqual([]);
    pull(0.6);
    // It passes its rest again and again.
    for (let time = 0; time < 60; time++) {
        pull(0.3);
        Frames(2);
    }
    expect(told).toHaveLength(1);
});
