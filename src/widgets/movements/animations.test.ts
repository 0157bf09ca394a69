import { beforeEach, expect, test } from 'vitest';
import { DrawingAsset } from '../../engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../../engine/assets/Build';
import type { PartData, TrackData } from '../../engine/Drawing';
import { stage } from '../../engine/Engine';
import { UILongPressButton } from '../buttons/UILongPressButton';
import { AddControl, AddNode, Frames, Listen, StartBench } from '../TestBench';
import { LightBlink } from './LightBlink';
import { UIAnimation } from './UIAnimation';
import { UIBlinkEyesEffect } from './UIBlinkEyesEffect';
import { UIFrameAnimation } from './UIFrameAnimation';
import { UISpine } from './UISpine';

let heard: string[] = [];

beforeEach(() => {
    heard = StartBench();
    RegisterComponents({ UIAnimation, UISpine });
});

function part(name: string, component: string, children: PartData[] = []): PartData {
    const components: PartData['components'] = component ? [[component, {}]] : [];
    return { name, key: true, x: 0, y: 0, size: [10, 10], anchor: [0.5, 0.5], components, children };
}

function track(number: number, duration: number, repeat: number): TrackData {
    const keys: TrackData['keys'] = [0, 1].map((at) => ({ at, ease: [0, 0, 1, 1], move: [100 * at, 0] }));
    return { part: number, rest: [0, 0], duration, delay: 0, repeat, origin: [0, 0], keys };
}

/** Two figures, each with an arm (parts 2 and 4): one waves for a second, the other without end, two seconds a run. */
function buildFigures(component: string) {
    const root = part('root', '', [part('A', component, [part('ArmA', '')]), part('B', component, [part('ArmB', '')])]);
    const clips = [{ name: 'animation', scope: 0, tracks: [track(2, 1, 1), track(4, 2, -1)] }];
    const data = { root, clips, pieces: [], sheet: '', sheetSize: [0, 0] as [number, number] };
    const { Root, Fields } = BuildDrawing(
        new DrawingAsset('figures', data, { path: '', svg: '', size: [0, 0], pieces: [] }),
    );
    stage.Root.Add(Root);
    return { a: Fields.A, b: Fields.B, armA: Root.Find('ArmA'), armB: Root.Find('ArmB') };
}

test('each figure moves only its own parts, and also an endless movement can be waited for', () => {
    const { a, b, armA, armB } = buildFigures('UISpine');
    if (!(a instanceof UISpine) || !(b instanceof UISpine)) throw new Error('no figures');
    b.SetAnimation('animation', false, () => heard.push('b'));
    Frames(5, 0.1);
    expect([armA?.X, Math.round(armB?.X ?? 0)]).toEqual([0, 25]);
    a.SetAnimation('animation', true, () => heard.push('a'));
    Frames(16, 0.1);
    expect([heard, armB?.X, b.Current]).toEqual([['a', 'b'], 0, '']);
    Frames(8, 0.1);
    expect(heard).toEqual(['a', 'b', 'a']);
    a.SetAnimation('animation');
    Frames(12, 0.1);
    expect([heard.length, a.Current]).toEqual([3, '']);
});

test('an animation tells whether it came to its end or was stopped', () => {
    const { a } = buildFigures('UIAnimation');
    if (!(a instanceof UIAnimation)) throw new Error('no animation');
    const finished = Listen(a, UIAnimation.EventFinished);
    const stopped = Listen(a, UIAnimation.EventStop);
    a.Play('animation');
    a.Stop();
    expect([finished, stopped]).toEqual([[], [['animation']]]);
});

test('a flip book turns one picture at a time and begins anew after a stop', () => {
    const book = AddControl(UIFrameAnimation, { intervalTime: 0.1 });
    const pages = ['0', '1', '2'].map((name) => AddNode(name, book.Node));
    const shown = () => pages.filter((page) => page.Active).map((page) => page.Name);
    book.Play();
    const seen = [1, 2, 3, 4].map(() => {
        Frames(2, 0.05);
        return shown();
    });
    expect(seen).toEqual([['0'], ['1'], ['2'], ['0']]);
    book.Stop();
    book.Resume();
    Frames(2, 0.05);
    expect(shown()).toEqual(['1']);
    book.Stop();
    book.Play();
    Frames(2, 0.05);
    expect(shown()).toEqual(['0']);
});

test('eyes go through their steps, and tell the end unless they were stopped', () => {
    const step = { delay: 0.5, duration: 1, radius: [1, 1], shadow: 0 };
    const eyes = AddControl(UIBlinkEyesEffect, { options: [step, { ...step, delay: 0 }] });
    const finished = Listen(eyes, UIBlinkEyesEffect.EventType.Finished);
    eyes.Play();
    Frames(24, 0.1);
    expect([eyes.IsPlaying, finished.length]).toEqual([true, 0]);
    Frames(2, 0.1);
    expect([eyes.IsPlaying, finished.length]).toEqual([false, 1]);
    eyes.Play();
    eyes.Stop();
    Frames(30, 0.1);
    expect(finished.length).toBe(1);
});

test('a lamp blinks after a pause, and not while it is switched off', () => {
    const lamp = AddControl(LightBlink, { animation: AddControl(UIAnimation), intervalRange: [1, 1] });
    lamp.Node.Active = false;
    Frames(20, 0.1);
    lamp.Node.Active = true;
    Frames(9, 0.1);
    expect(heard).toEqual([]);
    Frames(2, 0.1);
    expect(heard).toEqual(['sound 201']);
});

test('a long press counts until the finger lifts or slips, or the button is locked', () => {
    const button = AddControl(UILongPressButton, { delayTime: 500, intervalTime: 200 });
    for (const event of Object.values(UILongPressButton.EventType)) {
        button.Node.On(event, (count) => heard.push(`${event.slice(11)} ${count}`));
    }
    stage.Pointer.Down(1, 0, 0);
    Frames(20, 0.05);
    stage.Pointer.Move(1, 8, 0);
    stage.Pointer.Up(1, 8, 0);
    expect(heard.splice(0)).toEqual(['ready -1', 'begin 0', 'update 1', 'update 2', 'end 2']);
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Move(1, 11, 0);
    stage.Pointer.Up(1, 11, 0);
    expect(heard.splice(0)).toEqual(['ready -1', 'canceled -1']);
    stage.Pointer.Down(1, 0, 0);
    Frames(11, 0.05);
    button.interactable = false;
    stage.Pointer.Up(1, 0, 0);
    Frames(20, 0.05);
    expect(heard).toEqual(['ready -1', 'begin 0', 'canceled 0']);
});
