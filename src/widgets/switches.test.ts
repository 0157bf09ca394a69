import { beforeEach, expect, test } from 'vitest';
import { ForgetSingletons } from '../core/Singleton';
import type { Component } from '../engine/Component';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { UICheckBoxGroup } from './UICheckBoxGroup';
import { UIIndexButtonGroup } from './UIIndexButtonGroup';
import { UIPolygonButton } from './UIPolygonButton';
import { UISlideSwitch } from './UISlideSwitch';
import { UISwitch } from './UISwitch';
import { UIToggle } from './UIToggle';
import { UIToggleGroup } from './UIToggleGroup';

beforeEach(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost());
});

/** A node of 100 by 100 with a component that has these settings, as a drawing makes them. */
function add<T extends Component>(type: new () => T, x = 0, parent = stage.Root, settings: object = {}) {
    const node = new DisplayNode(type.name);
    node.Resize(100, 100);
    node.MoveTo(x, 0);
    node.Solid = true;
    const component = new type();
    for (const [name, value] of Object.entries(settings)) Reflect.set(component, `_${name}`, value);
    node.Attach(component);
    parent.Add(node);
    return component;
}

function tap(x: number, y = 0, slide = 0) {
    stage.Pointer.Down(1, x - slide, y);
    stage.Pointer.Up(1, x, y);
}

function listen(component: Component, event: string) {
    const heard: unknown[][] = [];
    component.Node.On(event, (...values) => heard.push(values));
    return heard;
}

test('of a group of toggles one is on, and a second press leaves it on', () => {
    const row = new DisplayNode('row');
    const toggles = [-200, 0, 200].map((x) => add(UIToggle, x, row));
    const group = row.AddComponent(UIToggleGroup);
    stage.Root.Add(row);
    const heard = listen(group, 'toggle-changed');
    expect([group.Length, group.CurrentIndex]).toEqual([3, -1]);
    tap(0);
    tap(0);
    tap(200);
    expect(heard).toEqual([
        [1, true],
        [1, false],
        [2, true],
    ]);
    expect(toggles.map((toggle) => toggle.IsChecked)).toEqual([false, false, true]);
    group.CurrentIndex = 0;
    expect(group.CurrentIndex).toBe(0);
});

test('check boxes are set up together and each tells its own change', () => {
    const row = new DisplayNode('row');
    for (const x of [-200, 0, 200]) add(UIToggle, x, row);
    const group = row.AddComponent(UICheckBoxGroup);
    stage.Root.Add(row);
    group.Setup([true, true, true, true]);
    const heard = listen(group, 'check-changed');
    group.Setup([true]);
    tap(200);
    expect(group.States).toEqual([true, false, true]);
    expect(heard).toEqual([
        [1, false],
        [2, false],
        [2, true],
    ]);
    group.Interactable = false;
    tap(200);
    expect(group.GetState(2)).toBe(true);
});

test('a polygon is pressed inside its outline only, and not by a finger that slides', () => {
    const area = add(UIPolygonButton, 0, stage.Root, { outline: '-50,50 50,50 0,-50' });
    const control = add(UISwitch, 300, stage.Root, { polygonSwitch: area });
    tap(0, 40);
    expect(control.State).toBe(true);
    tap(45, 40);
    tap(0, 0, 25);
    expect(control.State).toBe(true);
    tap(45, -48);
    expect(control.State).toBe(false);
});

test('a switch shows the part of its state and tells a real change once', () => {
    const on = new DisplayNode('on');
    const off = new DisplayNode('off');
    const control = add(UISwitch, 0, stage.Root, { on, off });
    const heard = listen(control, 'stateChanged');
    control.State = true;
    control.State = true;
    expect([heard, on.Active, off.Active]).toEqual([[[true]], true, false]);
});

test('the knob of a slide switch slides over, unless a listener decides', () => {
    const knob = new DisplayNode('knob');
    knob.Resize(50, 50);
    const control = add(UISlideSwitch, 0, stage.Root, { handler: knob });
    control.Node.Resize(120, 60);
    control.Node.Add(knob);
    tap(0);
    expect(control.IsOn).toBe(false);
    for (let frame = 0; frame < 15; frame++) stage.Frame(1 / 60);
    expect(knob.X).toBe(-35);
    tap(0);
    control.Node.Active = false;
    expect(knob.X).toBe(35);
    control.Node.Active = true;

    let asked = 0;
    control.OnBeforeChange.on(() => asked++);
    tap(0);
    expect([asked, control.IsOn, knob.X]).toEqual([1, true, 35]);
    control.IsOn = false;
    expect(knob.X).toBe(-35);
});

test('a row of buttons tells which one was pressed', () => {
    const row = new UIIndexButtonGroup([-200, 0, 200].map((x) => add(UIToggle, x)));
    const heard: number[] = [];
    row.AddListener((index) => heard.push(index));
    tap(200);
    row.RemoveListener();
    tap(0);
    expect(heard).toEqual([2]);
});
