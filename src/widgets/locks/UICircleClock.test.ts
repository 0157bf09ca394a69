import { expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { AddControl, AddNode, StartBench } from '../TestBench';
import { UICircleClock } from './UICircleClock';

/** Where a finger is that points at that minute. */
function at(minute: number) {
    const turn = (minute * Math.PI) / 30;
    return { x: 40 * Math.sin(turn), y: 40 * Math.cos(turn) };
}

test.each([
    [22, true],
    [28, true],
    [29, false],
    [50, false],
])('a minute hand turned to %i is right: %s', (minute, isRight) => {
    StartBench();
    const minuteNeedle = AddNode('Minute');
    const hourNeedle = AddNode('Hour');
    hourNeedle.Resize(1, 1);
    const clock = AddControl(UICircleClock, { minuteNeedle, hourNeedle, rightHour: 8, rightMinute: 25 });
    clock.Node.SiblingIndex = 0;
    const told: boolean[] = [];
    clock.LockEvent.on((isOpen) => told.push(isOpen));
    clock.InitView(8, 10);
    // From the right over the bottom to the left, where the finger's angle jumps.
    const start = at(10);
    stage.Pointer.Down(1, start.x, start.y);
    for (let step = 11; step <= minute; step++) stage.Pointer.Move(1, at(step).x, at(step).y);
    const end = at(minute);
    stage.Pointer.Up(1, end.x, end.y);
    expect([clock.Hour, clock.Minute, told]).toEqual([8, minute, [isRight]]);
});
