import { beforeEach, expect, test } from 'vitest';
import { host } from '../../engine/Engine';
import { UIButton } from '../buttons/UIButton';
import { UIToggle } from '../buttons/UIToggle';
import { AddControl, AddNode, Press, StartBench } from '../TestBench';
import { EKeyboardType, UIKeyboard } from './UIKeyboard';
import { UIKeyboardKey } from './UIKeyboardKey';
import { UIToggleOrderLock } from './UIToggleOrderLock';

beforeEach(() => {
    StartBench();
});

test.each([
    [{}, 65, [EKeyboardType.Input, 'a']],
    [{ upper: true }, 65, [EKeyboardType.Input, 'A']],
    [{}, 55, [EKeyboardType.Input, '7']],
    [{}, 103, [EKeyboardType.Input, '7']],
    [{}, 8, [EKeyboardType.Deleted]],
    [{}, 46, [EKeyboardType.Deleted]],
    [{}, 13, [EKeyboardType.Submit]],
    [{}, 0, undefined],
    [{}, 58, undefined],
])('a keypad %j tells of key %i', (settings, key, told) => {
    const pad = AddNode('Pad');
    pad.Active = false;
    const cap = AddControl(UIKeyboardKey, { key, target: null }, pad);
    cap.Node.AddComponent(UIButton);
    const keyboard = AddControl(UIKeyboard, settings, pad);
    keyboard.Node.Add(cap.Node);
    const heard: unknown[][] = [];
    keyboard.KeyEvent.on((...report) => heard.push(report));
    pad.Active = true;
    Press();
    expect(heard).toEqual(told ? [told] : []);
});

test('a keyboard on the table presses the keys too, but none that something lies over', () => {
    const cap = AddControl(UIKeyboardKey, { key: 55, target: AddControl(UIButton) });
    const heard: number[] = [];
    cap.Events.on((key) => heard.push(key));
    for (const key of ['7', '8', 'Enter']) host.system.events.Emit('key', key);
    AddControl(UIButton);
    host.system.events.Emit('key', '7');
    expect(heard).toEqual([55]);
});

test('toggles tell in which order they were switched on, and forget when they are hidden', () => {
    const toggles = [0, 1, 2, 3].map((place) => AddControl(UIToggle, {}, undefined, place * 200));
    const lock = AddControl(UIToggleOrderLock, { toggles }, undefined, -500);
    const heard: string[] = [];
    lock.OnChanged.on((result) => heard.push(result));
    for (const place of [2, 0, 3, 0, 0]) Press(place * 200);
    expect(heard.splice(0)).toEqual(['2', '20', '203', '203', '2030']);
    lock.Node.Active = false;
    expect([lock.Result, toggles.some((toggle) => toggle.IsChecked), heard]).toEqual(['', false, []]);
    lock.Reset();
    lock.Node.Active = true;
    for (const place of [1, 1]) Press(place * 200);
    expect(heard).toEqual(['1', '']);
});
