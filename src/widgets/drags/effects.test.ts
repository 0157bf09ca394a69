import { beforeEach, expect, test } from 'vitest';
import { DrawingAsset } from '../../engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../../engine/assets/Build';
import type { DrawingData } from '../../engine/Drawing';
import { Holes } from '../../engine/Holes';
import { UIButton } from '../buttons/UIButton';
import { UIParticle } from '../movements/UIParticle';
import { UIParticleCtrl } from '../movements/UIParticleCtrl';
import { UISprite } from '../pictures/UISprite';
import { UITextureLine } from '../pictures/UITextureLine';
import { AddControl, AddNode, Frames, Listen, Press, StartBench } from '../TestBench';
import { IronEffect } from './IronEffect';
import { UIElectricTorch } from './UIElectricTorch';
import { UIEraser } from './UIEraser';

beforeEach(() => {
    StartBench();
});

test('an iron clears a box of cells at each new place, and tells how much is gone', () => {
    const image = AddControl(UISprite);
    const iron = AddControl(IronEffect, { image, rect: [10, 10], minOffset: [-1, -1], maxOffset: [1, 1] });
    const progress: number[] = [];
    iron.ProgressEvent.on((part) => progress.push(part));
    iron.Fill({ x: 1, y: 1 });
    iron.Fill({ x: 2, y: 2 });
    iron.Fill({ x: 11, y: 1 });
    iron.Fill({ x: -50, y: -50 });
    expect(progress).toEqual([0.04, 0.06, 0.07]);
    const holes = image.Node.GetComponent(Holes);
    expect(holes?.Boxes[0]).toEqual({ x: -10, y: -10, width: 20, height: 20 });
    expect(holes?.Boxes[2]).toEqual({ x: -50, y: -50, width: 10, height: 10 });
    iron.Clear();
    iron.Fill({ x: 1, y: 1 });
    expect([holes?.Boxes.length, progress.at(-1)]).toEqual([1, 0.04]);
});

test('sparks go off once at a time and leave nothing behind', () => {
    RegisterComponents({ UIParticle });
    const data: DrawingData = {
        root: {
            ...{ name: 'burst', x: 0, y: 0, size: [0, 0], anchor: [0, 0], components: [['UIParticle', { life: 0.5 }]] },
            children: [{ name: 'spark', x: 0, y: 0, size: [4, 4], anchor: [0, 0], paint: 0 }],
        },
        clips: [],
        pieces: [{ sheet: [0, 0, 4, 4], at: [0, 0, 4, 4], box: [0, 0, 4, 4] }],
        sheet: '',
        sheetSize: [4, 4],
    };
    const asset = new DrawingAsset('burst', data, { path: '', svg: '', size: [4, 4], pieces: data.pieces });
    const particlePrefab = BuildDrawing(asset).Root.GetComponent(UIParticle);
    const bursts = AddControl(UIParticleCtrl, { particlePrefab });
    bursts.LoadAndPlay();
    bursts.LoadAndPlay();
    Frames(2, 0.1);
    const [burst] = bursts.Node.Children;
    expect([bursts.Node.Children.length, burst?.Children.length]).toEqual([1, 25]);
    Frames(5, 0.1);
    expect(bursts.Node.Children.length).toBe(0);
    bursts.LoadAndPlay();
    expect(bursts.Node.Children.length).toBe(1);
    bursts.StopAndDestroy();
    expect(bursts.Node.Children.length).toBe(0);
});

test('lines between two points are made once, and follow', () => {
    const lines = AddControl(UITextureLine, { lineWidth: 8 });
    const from = { x: 0, y: 0 };
    const look = () => lines.Node.Children.map(({ Width, Angle }) => [Width, Angle]);
    lines.drawLine('1', from, { x: 0, y: 100 });
    lines.drawLine('1', from, { x: 0, y: 100 });
    expect(look()).toEqual([[100, 90]]);
    lines.drawLine('1', from, { x: -50, y: 0 });
    expect(look()).toEqual([[50, 180]]);
    lines.clear();
    lines.drawLine('1', from, { x: 30, y: 40 });
    expect(lines.Node.Children.length).toBe(2);
});

test('a torch follows the finger and leaves the touch to what lies beneath', () => {
    const below = AddControl(UIButton);
    const clicks = Listen(below, UIButton.EventClick);
    const handle = AddNode('handle');
    const torch = AddControl(UIElectricTorch, { handle });
    Press(10, 20);
    expect([torch.GetHandlePos(), clicks.length]).toEqual([{ x: 10, y: 20 }, 1]);
});

test('an eraser rubs where its node goes, once for each place', () => {
    const image = AddControl(UISprite);
    const ironEffect = AddControl(IronEffect, { image, rect: [10, 10], minOffset: [-1, -1], maxOffset: [1, 1] });
    const told: number[] = [];
    ironEffect.ProgressEvent.on((part) => told.push(part));
    const eraser = AddControl(UIEraser, { ironEffect });
    Frames(3);
    eraser.Node.MoveTo(1, 1);
    Frames(3);
    expect(told).toEqual([0.04]);
});
