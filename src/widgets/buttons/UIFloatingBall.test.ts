import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { AddControl, AddNode, Frames, Listen, Press, StartBench } from '../TestBench';
import { UIFloatingBall } from './UIFloatingBall';

let ball: UIFloatingBall;
let clicks: unknown[][];

/** A ball of 100 in the middle of an area of 800 by 400, which it leaves for the nearest edge at once. */
beforeEach(() => {
    StartBench();
    const container = AddNode('Area');
    container.Resize(800, 400);
    container.Solid = false;
    ball = AddControl(UIFloatingBall, { container, interval: 500 });
    clicks = Listen(ball, ball.ClickEvent);
});

const place = () => [ball.Node.X, ball.Node.Y, ball.Node.Opacity];

test('a ball glides to the edge, waits, hides half behind it and dims', () => {
    Frames(25);
    expect(place()).toEqual([0, -150, 255]);
    Frames(60);
    expect(place()).toEqual([0, -200, 150]);
});

test('it is clicked at rest, and not while it waits', () => {
    Frames(25);
    Press(0, -150);
    expect(clicks).toHaveLength(0);
    Frames(60);
    Press(0, -180, 4, -180);
    expect(clicks).toHaveLength(1);
    Frames(25);
    expect(place()).toEqual([0, -150, 255]);
});

test('a finger drags it to another edge, which is no click', () => {
    Frames(90);
    stage.Pointer.Down(1, 0, -180);
    stage.Pointer.Move(1, 10, -180);
    stage.Pointer.Move(1, 310, 20);
    expect(place()).toEqual([300, 0, 255]);
    stage.Pointer.Up(1, 310, 20);
    Frames(25);
    expect([clicks.length, ...place()]).toEqual([0, 350, 0, 255]);
});
