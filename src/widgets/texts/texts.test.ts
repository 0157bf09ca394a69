import { beforeEach, expect, test } from 'vitest';
import type { Text } from '../../engine/text/Text';
import { UILayout } from '../lists/UILayout';
import { AddControl, AddNode, Frames, StartBench } from '../TestBench';
import { UIGridLabel } from './UIGridLabel';
import { UILabel } from './UILabel';
import { UIRichText } from './UIRichText';
import { UIRichTextTypewriter } from './UIRichTextTypewriter';
import { UIRichTextWritter } from './UIRichTextWritter';
import { UITypeWriter } from './UITypeWriter';

beforeEach(() => {
    StartBench();
});

function seen(text: Text) {
    return text.Layout.runs.map((run) => run.text).join('');
}

function addTypewriter() {
    const richText = AddControl(UIRichText);
    return { richText, writer: AddControl(UIRichTextTypewriter, { richText, interval: 0.1 }) };
}

test('a rich text is typed without its marks, the last two characters together, and then reported once', () => {
    const { richText, writer } = addTypewriter();
    let ended = 0;
    writer.Do('ab<color=#ff0000>cd</color>ef', () => ended++);
    const steps = [0, 1, 2, 3, 4].map(() => {
        Frames(1, 0.1);
        return `${seen(richText)} ${ended}`;
    });
    expect(steps).toEqual(['a 0', 'ab 0', 'abc 0', 'abcd 0', 'abcdef 1']);
    Frames(9);
    expect([ended, writer.IsTyping]).toEqual([1, false]);
});

test('a line that is cut short still ends; one that is replaced by a whole text does not', () => {
    const { richText, writer } = addTypewriter();
    const ended: string[] = [];
    writer.Do('first', () => ended.push('first'));
    writer.Do('second', () => {
        ended.push('second');
        writer.Do('third', () => ended.push('third'));
    });
    writer.Done();
    expect([ended, writer.IsTyping]).toEqual([['first', 'second'], true]);
    writer.SetContent('whole');
    expect([ended.length, seen(richText)]).toEqual([2, 'whole']);
    writer.Do('', () => ended.push('empty'));
    expect(ended.at(-1)).toBe('empty');
});

test('a label is typed to its last character before the end is told', () => {
    const label = AddControl(UILabel);
    const writer = AddControl(UITypeWriter, { label, interval: 0.05 });
    let ended = false;
    writer.play('door', () => {
        ended = true;
    });
    writer.play('window');
    Frames(11);
    expect([seen(label), ended]).toEqual(['doo', false]);
    Frames(1);
    expect([seen(label), ended, writer.playing]).toEqual(['door', true, false]);
});

test('a label that stopped half-way shows the next text whole', () => {
    const label = AddControl(UILabel);
    const writer = AddControl(UITypeWriter, { label, interval: 0.05 });
    writer.play('door');
    Frames(7);
    writer.stop();
    Frames(7);
    expect(seen(label)).toBe('do');
    writer.string = 'window';
    expect(seen(label)).toBe('window');
});

test('a writer goes from text to text, and only a message typed to its end is reported', () => {
    const [note, letter] = [AddControl(UIRichText), AddControl(UIRichText)];
    const writer = AddControl(UIRichTextWritter);
    const ended: string[] = [];
    const end = function (this: string) {
        ended.push(this.valueOf());
    };
    writer.play(note, 'ab<b>cd</b>', end, 'note');
    Frames(3, 0.08);
    expect([seen(note), writer.isFinish()]).toEqual(['abc', false]);
    writer.play(letter, 'door', end, 'letter', 0.1);
    Frames(4, 0.1);
    expect([seen(note), seen(letter), writer.isFinish()]).toEqual(['abcd', 'door', true]);
    writer.play(letter, 'window', end, 'window');
    writer.finishNow();
    expect(seen(letter)).toBe('window');
    writer.clear();
    Frames(9, 0.1);
    expect([seen(letter), ended]).toEqual(['', ['letter']]);
});

test('a row closes the gap of a hidden child and follows one that grows', () => {
    const row = AddControl(UILayout, { direction: 'left', spacing: 10, fit: false });
    row.Node.Width = 400;
    const [home, hint, help] = ['home', 'hint', 'help'].map((name) => AddNode(name, row.Node));
    const places = () => [home, hint, help].map((node) => node?.X);
    expect(places()).toEqual([150, 40, -70]);
    if (hint) hint.Active = false;
    expect(places()).toEqual([150, 40, 40]);
    home?.Resize(200, 100);
    expect(places()).toEqual([100, 40, -60]);
});

test('a column becomes as long as its children need', () => {
    const column = AddControl(UILayout, { margin: 5 });
    AddNode('one', column.Node);
    AddNode('two', column.Node);
    expect([column.Node.Height, ...column.Node.Children.map((child) => child.Y)]).toEqual([210, 50, -50]);
});

test('a label without colour is as bright as before', () => {
    const label = AddControl(UILabel, { text: 'door', color: '#f00' });
    label.grayscale = true;
    expect(label.Layout.runs[0]?.color).toBe('#4c4c4c');
});

test.each([
    ['columns from right to left', 'abcd', {}, 'ca\ndb'],
    ['a gap between the columns', 'abcd', { spacingX: 1 }, 'c a\nd b'],
    ['blanks after its end', 'abc', {}, 'ca\n   b'],
    ['rows from left to right', 'abcd', { verticalFirst: false, horizontalDirection: 0 }, 'ab\ncd'],
    ['upwards', 'abcd', { verticalDirection: 1 }, 'db\nca'],
])('a text is written as a grid: %s', (_, content, settings, lines) => {
    const label = AddControl(UILabel);
    const grid = new UIGridLabel();
    for (const [name, value] of Object.entries(settings)) Reflect.set(grid, `_${name}`, value);
    label.Node.Attach(grid);
    grid.content = content;
    expect(label.Text).toBe(lines);
});
