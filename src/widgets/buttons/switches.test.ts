import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../engine/DisplayNode';
import { stage } from '../../engine/Engine';
import { UIPageTurn } from '../pages/UIPageTurn';
import { AddControl, AddNode, Frames, Listen, Press, StartBench } from '../TestBench';
import { NodeGroup } from './NodeGroup';
import { UICheckBoxGroup } from './UICheckBoxGroup';
import { UIIndexButtonGroup } from './UIIndexButtonGroup';
import { UIPolygon } from './UIPolygon';
import { UIPolygonButton } from './UIPolygonButton';
import { UISlideSwitch } from './UISlideSwitch';
import { UISwitch } from './UISwitch';
import { UIToggle } from './UIToggle';
import { UIToggleGroup } from './UIToggleGroup';

beforeEach(() => {
    StartBench();
});

test('of a group of toggles one is on, and a second press leaves it on', () => {
    const row = AddNode('row');
    const toggles = [-200, 0, 200].map((x) => AddControl(UIToggle, {}, row, x));
    const group = row.AddComponent(UIToggleGroup);
    const heard = Listen(group, 'toggle-changed');
    expect([group.Length, group.CurrentIndex]).toEqual([3, -1]);
    Press(0);
    Press(0);
    Press(200);
    expect(heard).toEqual([
        [1, true],
        [1, false],
        [2, true],
    ]);
    expect(toggles.map((toggle) => toggle.IsChecked)).toEqual([false, false, true]);
    group.CurrentIndex = 0;
    expect(group.CurrentIndex).toBe(0);
    // Also where the row is not seen yet: a saved place is set before it is.
    row.Active = false;
    group.CurrentIndex = 1;
    expect(toggles.map((toggle) => toggle.IsChecked)).toEqual([false, true, false]);
});

test('check boxes are set up together and each tells its own change', () => {
    const row = AddNode('row');
    for (const x of [-200, 0, 200]) AddControl(UIToggle, {}, row, x);
    const group = row.AddComponent(UICheckBoxGroup);
    group.Setup([true, true, true, true]);
    const heard = Listen(group, 'check-changed');
    group.Setup([true]);
    Press(200);
    expect(group.States).toEqual([true, false, true]);
    expect(heard).toEqual([
        [1, false],
        [2, false],
        [2, true],
    ]);
    group.Interactable = false;
    Press(200);
    expect(group.GetState(2)).toBe(true);
});

test('a polygon is pressed inside its outline only, and not by a finger that slides', () => {
    const area = AddControl(UIPolygonButton, { outline: '-50,50 50,50 0,-50' });
    const control = AddControl(UISwitch, { polygonSwitch: area }, stage.Root, 300);
    Press(0, 40);
    expect(control.State).toBe(true);
    Press(45, 40);
    Press(0, 0, 25);
    expect(control.State).toBe(true);
    Press(45, -48);
    expect(control.State).toBe(false);
});

test('a switch shows the part of its state and tells a real change once', () => {
    const on = new DisplayNode('on');
    const off = new DisplayNode('off');
    const control = AddControl(UISwitch, { on, off });
    const heard = Listen(control, 'stateChanged');
    control.State = true;
    control.State = true;
    expect([heard, on.Active, off.Active]).toEqual([[[true]], true, false]);
});

test('the knob of a slide switch slides over, unless a listener decides', () => {
    const knob = new DisplayNode('knob');
    knob.Resize(50, 50);
    const control = AddControl(UISlideSwitch, { handler: knob });
    control.Node.Resize(120, 60);
    control.Node.Add(knob);
    Press(0);
    expect(control.IsOn).toBe(false);
    Frames(15);
    expect(knob.X).toBe(-35);
    Press(0);
    control.Node.Active = false;
    expect(knob.X).toBe(35);
    control.Node.Active = true;

    let asked = 0;
    control.OnBeforeChange.on(() => asked++);
    Press(0);
    expect([asked, control.IsOn, knob.X]).toEqual([1, true, 35]);
    control.IsOn = false;
    expect(knob.X).toBe(-35);
});

test('of a group of nodes the tapped one is told, and what lies beneath has the whole touch', () => {
    const beneath = AddNode('beneath');
    const phases: string[] = [];
    for (const phase of ['touch-start', 'touch-move', 'touch-end'] as const) {
        beneath.On(phase, () => phases.push(phase));
    }
    const triangle = AddControl(UIPolygon, { outline: '-50,50 50,50 0,-50' }).Node;
    const group = AddControl(NodeGroup, { nodes: [AddNode('other', stage.Root, 300), triangle] });
    group.Node.Solid = false;
    const heard: unknown[] = [];
    group.OnNodeClicked.on((click) => heard.push(click));
    Frames(1);
    Press(0, 0, 5);
    expect(heard.splice(0)).toEqual([{ index: 1, position: { x: 5, y: 0 } }]);
    expect(phases).toEqual(['touch-start', 'touch-move', 'touch-end']);
    Press(0, 0, 6);
    Press(45, 40);
    expect(heard).toEqual([]);
});

test('a row of buttons tells which one was pressed', () => {
    const row = new UIIndexButtonGroup([-200, 0, 200].map((x) => AddControl(UIToggle, {}, stage.Root, x)));
    const heard: number[] = [];
    row.AddListener((index) => heard.push(index));
    Press(200);
    row.RemoveListener();
    Press(0);
    expect(heard).toEqual([2]);
});

test('a book turns as far as it has pages; one that is put away in the middle of a turn lies flat', () => {
    const pages = [AddNode('first'), AddNode('second')];
    const book = AddControl(UIPageTurn, { pages });
    const lying = () => pages.map((page) => page.Active && page.ScaleX);
    expect([book.BackPage(), book.NextPage(), book.NextPage(), book.PageIdx]).toEqual([false, true, false, 1]);
    Frames(60);
    expect(lying()).toEqual([false, 1]);
    expect([book.BackPage(), book.PageIdx]).toEqual([true, 0]);
    Frames(3);
    book.Node.Active = false;
    expect(lying()).toEqual([1, false]);
});
