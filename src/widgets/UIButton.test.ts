import { beforeEach, expect, test } from 'vitest';
import { ForgetSingletons } from '../core/Singleton';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { UIPanel } from '../view/UIPanel';
import { WidgetSounds } from './PlaySound';
import { UIButton } from './UIButton';

let heard: string[] = [];

beforeEach(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost());
    heard = [];
    WidgetSounds.Instance.Play = (id) => heard.push(`sound ${id}`);
});

function addNode(name: string, parent = stage.Root) {
    const node = new DisplayNode(name);
    node.Resize(100, 100);
    node.Solid = true;
    parent.Add(node);
    return node;
}

function addButton(name = 'door', parent = stage.Root) {
    const button = addNode(name, parent).AddComponent(UIButton);
    button.Node.On(UIButton.EventClick, () => heard.push(`${name} clicked`));
    return button;
}

/** Presses in the middle and lifts somewhere to the right. */
function press(liftAt = 0) {
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Move(1, liftAt, 0);
    stage.Pointer.Up(1, liftAt, 0);
    return heard.splice(0);
}

test('a press clicks, then sounds; lifted beside the button it only sounds, but a thumb may slip a little', () => {
    addButton();
    expect(press()).toEqual(['door clicked', 'sound 3']);
    expect(press(60)).toEqual(['door clicked', 'sound 3']);
    expect(press(120)).toEqual(['sound 3']);
});

test('a button that is not interactable sounds without a click, also when it was switched off under the finger', () => {
    const button = addButton();
    stage.Pointer.Down(1, 0, 0);
    button.Interactable = false;
    stage.Pointer.Up(1, 0, 0);
    expect(heard.splice(0)).toEqual(['sound 3']);
    expect(press()).toEqual(['sound 3']);
});

test('a touch that something in front has stopped leaves the button alone', () => {
    const cover = addNode('cover', addButton().Node);
    for (const phase of ['touch-start', 'touch-end'] as const) {
        cover.On(phase, (event) => {
            event.Stopped = true;
        });
    }
    expect(press()).toEqual([]);
});

test('of a button inside another only the inner one is pressed', () => {
    const close = addButton('close');
    addButton('confirm', close.Node);
    expect(press()).toEqual(['confirm clicked', 'sound 3']);
});

test('a button gives way under the finger and always comes back', () => {
    const { Node: door } = addButton();
    door.ScaleX = -1;
    stage.Pointer.Down(1, 0, 0);
    expect(door.ScaleX).toBeGreaterThan(-1);
    stage.Pointer.Move(1, 200, 0);
    expect(door.ScaleX).toBe(-1);
    stage.Pointer.Move(1, 0, 0);
    door.Active = false;
    expect([door.ScaleX, door.ScaleY]).toEqual([-1, 1]);
    stage.Pointer.Up(1, 0, 0);
    expect(heard).toEqual([]);
});

test('a panel in front keeps touches from the buttons of the screen below', () => {
    addButton();
    addNode('veil').AddComponent(UIPanel);
    expect(press()).toEqual([]);
});
