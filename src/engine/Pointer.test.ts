import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from './DisplayNode';
import { StartEngine, stage } from './Engine';
import { HeadlessHost } from './headless/HeadlessHost';
import type { TouchEvent, TouchPhase } from './TouchEvent';

let heard: string[] = [];

beforeEach(() => {
    StartEngine(new HeadlessHost());
    heard = [];
});

function node(name: string, parent = stage.Root, size = 100) {
    const made = new DisplayNode(name);
    made.Resize(size, size);
    made.Solid = true;
    parent.Add(made);
    return made;
}

const phases: TouchPhase[] = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];

function listen(to: DisplayNode, act?: (event: TouchEvent) => void, capture = false) {
    for (const phase of phases) {
        to.On(
            phase,
            (event) => {
                heard.push(`${to.Name} ${phase.slice(6)}`);
                act?.(event);
            },
            to,
            capture,
        );
    }
    return to;
}

function tap(x = 0, y = 0) {
    stage.Pointer.Down(1, x, y);
    stage.Pointer.Up(1, x, y);
    const said = heard;
    heard = [];
    return said;
}

test('the front-most thing that listens takes the touch; what does not listen is air', () => {
    listen(node('wall', stage.Root, 500));
    const door = listen(node('door'));
    node('lamp light');
    expect(tap()).toEqual(['door start', 'door end']);
    expect(tap(200, 0)).toEqual(['wall start', 'wall end']);
    door.Opacity = 0;
    expect(tap()).toEqual(['wall start', 'wall end']);
});

test('a touch on paint goes to the part around it and on to the parents, until it is stopped', () => {
    const wall = listen(node('wall', stage.Root, 500));
    let stop = false;
    const door = listen(node('door', wall), (event) => {
        event.Stopped = stop;
    });
    node('handle', door, 20);
    expect(tap()).toEqual(['door start', 'wall start', 'door end', 'wall end']);
    stop = true;
    expect(tap()).toEqual(['door start', 'door end']);
});

test('a capturing parent hears first and can keep the touch', () => {
    let keep = false;
    const list = listen(
        node('list'),
        (event) => {
            event.Stopped = keep;
        },
        true,
    );
    listen(node('item', list));
    expect(tap()).toEqual(['list start', 'item start', 'list end', 'item end']);
    keep = true;
    expect(tap()).toEqual(['list start', 'list end']);
});

test('a touch that is let through in one phase only reaches the nodes beneath in that phase', () => {
    listen(node('wall'));
    listen(node('veil'), (event) => {
        event.PassThrough = event.Phase !== 'touch-move';
    });
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Move(1, 5, 0);
    stage.Pointer.Up(1, 5, 0);
    expect(heard).toEqual(['veil start', 'wall start', 'veil move', 'veil end', 'wall end']);
});

test('who is kept from the end of a touch lets go of it', () => {
    listen(node('wall'));
    listen(node('veil'), (event) => {
        event.PassThrough = event.Phase === 'touch-start';
    });
    expect(tap()).toEqual(['veil start', 'wall start', 'veil end', 'wall cancel']);
});

test('a release outside is an end; hiding or destroying the node under the finger cancels, once', () => {
    const door = listen(node('door'));
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Up(1, 400, 0);
    expect(heard.splice(0)).toEqual(['door start', 'door end']);

    stage.Pointer.Down(1, 0, 0);
    door.Active = false;
    stage.Pointer.Up(1, 0, 0);
    expect(heard.splice(0)).toEqual(['door start', 'door cancel']);

    door.Active = true;
    stage.Pointer.Down(1, 0, 0);
    door.Destroy();
    stage.Pointer.Up(1, 0, 0);
    expect(heard).toEqual(['door start', 'door cancel']);
});

test('a node destroyed by its own listener ends quietly, and its parents still hear', () => {
    const wall = listen(node('wall'));
    const gift = listen(node('gift', wall), () => gift.Destroy());
    expect(tap()).toEqual(['gift start', 'gift cancel', 'wall start']);
});

test('a second finger waits until a screen wants it', () => {
    listen(node('door'));
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Down(2, 0, 0);
    expect(heard.splice(0)).toEqual(['door start']);
    stage.Pointer.MultiTouch = true;
    stage.Pointer.Down(2, 0, 0);
    expect(heard).toEqual(['door start']);
});

test('a mouse finds what invites a touch, wherever on it; nothing does that lies behind something else', () => {
    const button = listen(node('button', stage.Root, 200));
    button.Invites = true;
    listen(node('label', button));
    button.On('hover', (isOver) => heard.push(`button ${isOver}`));
    expect([stage.Pointer.Hover({ x: 0, y: 0 }), stage.Pointer.Hover({ x: 90, y: 0 })]).toEqual([true, true]);
    const veil = listen(node('veil', stage.Root, 500));
    expect(stage.Pointer.Hover({ x: 0, y: 0 })).toBe(false);
    veil.Active = false;
    expect([stage.Pointer.Hover({ x: 0, y: 0 }), stage.Pointer.Hover(null)]).toEqual([true, false]);
    expect(heard).toEqual(['button true', 'button false', 'button true', 'button false']);
});
