import { beforeEach, expect, test } from 'vitest';
import { AddControl, AddNode, Frames, StartBench } from '../TestBench';
import { UIBreatheTween } from './UIBreatheTween';
import { EGEOMInteractionType } from './UIGEOMElement';
import { UIGEOMRotate } from './UIGEOMRotate';
import { UIGEOMScale } from './UIGEOMScale';
import { UIGEOMTranslate } from './UIGEOMTranslate';
import { UIPositionTween } from './UIPositionTween';
import { UIRotateTween } from './UIRotateTween';
import { UITwinkle } from './UITwinkle';
import { UIZoomTween } from './UIZoomTween';

beforeEach(() => {
    StartBench();
});

const half = 30;
const { LINE, FLIP } = EGEOMInteractionType;

test.each([
    ['moves', UIPositionTween, { fromPos: [10, 0], toPos: [30, 100] }, 'X', [20, 30, 30]],
    ['turns, and begins anew', UIRotateTween, { endAngle: 80, loopTimes: 2 }, 'Angle', [40, 0, 40]],
    ['grows', UIZoomTween, {}, 'ScaleX', [0.5, 1, 1]],
    ['breathes: one pass is out and in', UIBreatheTween, { loopTimes: 2 }, 'ScaleY', [1.5, 2, 1.5, 1, 1.5]],
    [
        'waits between two passes',
        UIRotateTween,
        { endAngle: 80, loopTimes: 2, loopInterval: 1 },
        'Angle',
        [40, 0, 0, 0, 40],
    ],
    ['goes on without end', UIZoomTween, { loopTimes: 0, toScale: [3, 1] }, 'ScaleX', [1.5, 0, 1.5, 0, 1.5, 0]],
] as const)('a node %s', (_, type, settings, field, halves) => {
    const { Node: node } = AddControl<UIZoomTween | UIPositionTween | UIRotateTween>(type, {
        duration: 1,
        ...settings,
    });
    const seen = halves.map(() => {
        Frames(half);
        return Math.round(node[field] * 10) / 10;
    });
    expect(seen).toEqual(halves);
});

test('a hidden node does not go on, and begins again when it is shown', () => {
    const { Node: node } = AddControl(UIRotateTween, { duration: 1, endAngle: 90, loopTimes: 2, loopInterval: 1 });
    Frames(90);
    node.Active = false;
    Frames(60);
    expect(node.Angle).toBe(0);
    node.Active = true;
    Frames(half);
    expect(Math.round(node.Angle)).toBe(45);
});

test('something twinkles until it is told to stop, never faster than one can bear', () => {
    const target = AddNode('target');
    const twinkle = AddControl(UITwinkle, { target, interval: 10 });
    let changes = 0;
    target.On('active-changed', () => changes++);
    Frames(60);
    expect(changes).toBe(5);
    twinkle.StopTwinkle();
    Frames(60);
    expect([changes, target.Active, twinkle.InTwinkle()]).toEqual([5, false, false]);
    twinkle.Twinkle();
    expect(twinkle.InTwinkle()).toBe(true);
});

test.each([
    ['turns on and on', UIGEOMRotate, { angle_frame: 50, angle_type: LINE }, 'Angle', 10, 500],
    [
        'passes a limit by one step before it turns back',
        UIGEOMRotate,
        { angle_type: FLIP, angle_max: 10, angle_min: -10 },
        'Angle',
        11,
        11,
    ],
    ['is on its way back then', UIGEOMRotate, { angle_type: FLIP, angle_max: 10, angle_min: -10 }, 'Angle', 12, 10],
    ['grows until it is large enough', UIGEOMScale, { scale_frame: 0.25 }, 'ScaleY', 3, 1.25],
    ['moves only between two limits that differ', UIGEOMTranslate, { pos_max: { x: 0, y: 5 } }, 'Y', 7, 5],
    ['and not across them', UIGEOMTranslate, { pos_max: { x: 0, y: 5 } }, 'X', 7, 0],
] as const)('frame by frame a node %s', (_, type, settings, field, frames, end) => {
    const { Node: node } = AddControl<UIGEOMRotate | UIGEOMScale | UIGEOMTranslate>(type, settings);
    Frames(frames);
    expect(node[field]).toBe(end);
});
