import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import type { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { AddControl, Press, StartBench } from '../TestBench';
import { UIInputField } from './UIInputField';
import { UILabel } from './UILabel';

let field: UIInputField;
let label: UILabel;
const type = (text: string) => (host as HeadlessHost).typing.Type(text);

beforeEach(() => {
    StartBench();
    label = new DisplayNode().AddComponent(UILabel);
    label.Text = '密码';
    field = AddControl(UIInputField, { label, maxLength: 5 });
    field.Node.Add(label.Node);
});

test('a line can be typed, corrected and emptied, and then the hint is back', () => {
    expect(type('1')).toBe(false);
    for (const [typed, kept] of [
        ['1123', '1123'],
        ['112358', '11235'],
        ['', ''],
    ] as const) {
        Press();
        expect(type(typed)).toBe(true);
        expect([field.Text, label.Text, label.Node.Active]).toEqual([kept, kept || '密码', true]);
    }
});

test('a field that is hidden or written by the game is no longer typed in, and takes no more from the game either', () => {
    Press();
    field.Text = '7';
    expect([type('1'), field.Text, label.Text]).toEqual([false, '7', '7']);
    field.Text += '654321';
    expect([field.Text, label.Text]).toEqual(['76543', '76543']);
    Press();
    field.Node.Active = false;
    expect([type('1'), field.Text, label.Node.Active]).toEqual([false, '76543', true]);
});
