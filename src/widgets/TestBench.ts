import { GameAudioMgr } from '../audio/GameAudioMgr';
import { ForgetSingletons } from '../core/Singleton';
import { DrawingAsset } from '../engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../engine/assets/Build';
import type { Component } from '../engine/Component';
import { DisplayNode } from '../engine/DisplayNode';
import type { PartData } from '../engine/Drawing';
import { StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';

/** A stage without a screen for the tests of controls. What sounds is written down as "sound 3". */
export function StartBench(read?: (path: string) => string | null) {
    const heard: string[] = [];
    ForgetSingletons();
    StartEngine(new HeadlessHost(undefined, read));
    const audio = GameAudioMgr.Instance;
    audio.PlaySound = (id) => heard.push(`sound ${id}`);
    audio.PlaySoundNoRepeated = (id) => heard.push(`sound ${id}`);
    return heard;
}

export function AddNode(name: string, parent = stage.Root, x = 0) {
    const node = new DisplayNode(name);
    node.Resize(100, 100);
    node.MoveTo(x, 0);
    node.Solid = true;
    parent.Add(node);
    return node;
}

/** A control with settings, made as a drawing makes it. */
export function AddControl<T extends Component>(type: new () => T, settings: object = {}, parent = stage.Root, x = 0) {
    const component = new type();
    for (const [name, value] of Object.entries(settings)) Reflect.set(component, `_${name}`, value);
    const node = new DisplayNode(type.name);
    node.Resize(100, 100);
    node.MoveTo(x, 0);
    node.Solid = true;
    node.Attach(component);
    component.Ready();
    parent.Add(node);
    return component;
}

/** Nodes as a drawing makes them, for controls that copy what is drawn. */
export function AddDrawn(root: PartData, components: Readonly<Record<string, new () => Component>>) {
    RegisterComponents(components);
    const data = { root, clips: [], pieces: [], sheet: '', sheetSize: [0, 0] as [number, number] };
    const drawing = new DrawingAsset(root.name, data, { path: '', svg: '', size: [0, 0], pieces: [] });
    const node = BuildDrawing(drawing).Root;
    stage.Root.Add(node);
    return node;
}

export function Press(x = 0, y = 0, liftX = x, liftY = y) {
    stage.Pointer.Down(1, x, y);
    stage.Pointer.Move(1, liftX, liftY);
    stage.Pointer.Up(1, liftX, liftY);
}

export function Frames(count: number, seconds = 1 / 60) {
    for (let frame = 0; frame < count; frame++) stage.Frame(seconds);
}

/** Writes down what a control's node tells. */
export function Listen(component: Component, event: string) {
    const heard: unknown[][] = [];
    component.Node.On(event, (...values) => heard.push(values));
    return heard;
}
