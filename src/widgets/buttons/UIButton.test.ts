import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { DesignHeight, DesignWidth } from '../../engine/Stage';
import { UIPanel } from '../../view/UIPanel';
import { AddControl, AddNode, Press, StartBench } from '../TestBench';
import { UIButton } from './UIButton';

let heard: string[] = [];

beforeEach(() => {
    heard = StartBench();
});

function addButton(name = 'door', parent = stage.Root) {
    const button = AddControl(UIButton, {}, parent);
    button.Node.On(UIButton.EventClick, () => heard.push(`${name} clicked`));
    return button;
}

function pressAndLiftAt(x: number) {
    Press(0, 0, x);
    return heard.splice(0);
}

test('a press clicks, then sounds; lifted beside the button it only sounds, but a thumb may slip a little', () => {
    addButton();
    expect(pressAndLiftAt(0)).toEqual(['door clicked', 'sound 3']);
    expect(pressAndLiftAt(60)).toEqual(['door clicked', 'sound 3']);
    expect(pressAndLiftAt(120)).toEqual(['sound 3']);
});

test('a tall button that shrinks towards its foot is still pressed at its top', () => {
    const { Node: pump } = addButton('pump');
    pump.Resize(360, 500);
    pump.SetAnchor(0.5, 0);
    stage.Pointer.Down(1, 0, 498);
    stage.Pointer.Move(1, 1, 498);
    expect(pump.ScaleY).toBeLessThan(1);
    stage.Pointer.Up(1, 1, 498);
    expect(heard).toEqual(['pump clicked', 'sound 3']);
});

test('a drag across the ground of a close-up has missed its handle, and closes nothing', () => {
    const { Node: ground } = addButton('ground');
    ground.Resize(DesignWidth, DesignHeight);
    expect(pressAndLiftAt(300)).toEqual(['sound 3']);
    expect(pressAndLiftAt(20)).toEqual(['ground clicked', 'sound 3']);
});

test('a button that is not interactable sounds without a click, also when it was switched off under the finger', () => {
    const button = addButton();
    stage.Pointer.Down(1, 0, 0);
    button.Interactable = false;
    stage.Pointer.Up(1, 0, 0);
    expect(heard.splice(0)).toEqual(['sound 3']);
    expect(pressAndLiftAt(0)).toEqual(['sound 3']);
});

test('a touch that something in front has stopped leaves the button alone', () => {
    const cover = AddNode('cover', addButton().Node);
    for (const phase of ['touch-start', 'touch-end'] as const) {
        cover.On(phase, (event) => {
            event.Stopped = true;
        });
    }
    expect(pressAndLiftAt(0)).toEqual([]);
});

test('of a button inside another only the inner one is pressed', () => {
    const close = addButton('close');
    addButton('confirm', close.Node);
    expect(pressAndLiftAt(0)).toEqual(['confirm clicked', 'sound 3']);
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
    AddControl(UIPanel);
    expect(pressAndLiftAt(0)).toEqual([]);
});
