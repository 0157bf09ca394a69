import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../engine/DisplayNode';
import { stage } from '../../engine/Engine';
import { UIButton } from '../buttons/UIButton';
import { AddControl, AddNode, Frames, Listen, Press, StartBench } from '../TestBench';
import { UIScrollSlider } from './UIScrollSlider';
import { UIScrollView } from './UIScrollView';

beforeEach(() => {
    StartBench();
});

/** A sheet of 1000 behind a window of 100, with a button at its top. */
function addList(settings: object = {}) {
    const content = new DisplayNode('content');
    content.Resize(100, 1000);
    const list = AddControl(UIScrollView, { content, ...settings });
    list.Node.Add(content);
    list.ScrollToTop();
    const button = AddControl(UIButton, {}, content);
    button.Node.MoveTo(0, 450);
    return { list, content, clicks: Listen(button, UIButton.EventClick) };
}

function drag(...heights: number[]) {
    const [start = 0, ...rest] = heights;
    stage.Pointer.Down(1, 0, start);
    for (const height of rest) {
        stage.Pointer.Move(1, 0, height);
        Frames(1);
    }
    return () => stage.Pointer.Up(1, 0, heights.at(-1) ?? 0);
}

test('a button on the sheet is clicked by a trembling finger, and let go when the finger scrolls', () => {
    const { list, clicks } = addList();
    Press(0, 0, 3, 12);
    expect([clicks.length, list.OffsetY]).toEqual([1, 0]);
    const button = list.Content.Children[0];
    const lift = drag(0, 10, 20, 30, 40);
    expect([list.OffsetY, button?.ScaleX]).toEqual([20, 1]);
    lift();
    expect(clicks.length).toBe(1);
});

test('a flung sheet slides on; a finger that rests before it lifts leaves it there', () => {
    const { list } = addList();
    drag(0, 20, 40, 60, 80)();
    const let_go = list.OffsetY;
    Frames(120);
    expect(list.OffsetY).toBeGreaterThan(let_go + 100);

    list.ScrollToTop();
    const lift = drag(0, 20, 40, 60, 80);
    Frames(20);
    lift();
    Frames(60);
    expect(list.OffsetY).toBe(let_go);
});

test.each([30, 60, 120])('a finger that lifts just after its last move throws, at %d frames a second', (rate) => {
    const { list } = addList();
    stage.Pointer.Down(1, 0, 0);
    for (let frame = 1; frame <= rate / 10; frame++) {
        stage.Pointer.Move(1, 0, (1500 * frame) / rate);
        Frames(1, 1 / rate);
    }
    const let_go = list.OffsetY;
    Frames(rate / 30, 1 / rate);
    stage.Pointer.Up(1, 0, 150);
    Frames(2 * rate, 1 / rate);
    expect(list.OffsetY).toBeGreaterThan(let_go + 150);
});

test('the finger that catches a sliding sheet stops it and presses nothing', () => {
    const { list, clicks } = addList();
    drag(0, 20, 40, 42)();
    Frames(2);
    const caught = list.OffsetY;
    Press();
    Frames(30);
    expect([clicks.length, list.OffsetY]).toEqual([0, caught]);
    Press();
    expect(clicks.length).toBe(1);
});

test.each([1 / 60, 0.7])(
    'pulled over its edge the sheet gives way less and less, and springs back (frames of %d s)',
    (seconds) => {
        const { list } = addList();
        const lift = drag(0, -20, -120);
        const over = list.OffsetY;
        expect(over).toBeLessThan(-20);
        expect(over).toBeGreaterThan(-50);
        stage.Pointer.Move(1, 0, -5000);
        expect(list.OffsetY).toBeGreaterThan(-100);
        lift();
        Frames(120, seconds);
        expect(list.OffsetY).toBe(0);
    },
);

test('screens scroll at once or in some seconds, never beyond the sheet', () => {
    const { list, content } = addList();
    const told = Listen(list, UIScrollView.EventScrolling);
    list.ScrollToBottom();
    expect([list.OffsetY, content.Y, list.PercentVertical, told.length]).toEqual([900, 450, 0, 1]);
    list.ScrollToPercentVertical(0.5, 0.3);
    Frames(9);
    expect(list.OffsetY).toBeGreaterThan(450);
    Frames(12);
    expect(list.OffsetY).toBeCloseTo(450);
    list.ScrollToOffset(0, 5000);
    expect(list.OffsetY).toBe(900);
});

test('a sheet that grows keeps its place, one that shrinks stays in the window', () => {
    const { list, content } = addList();
    list.ScrollToOffset(0, 300);
    content.Height = 2000;
    expect([list.OffsetY, content.BoxInParent.y + 2000]).toEqual([300, 350]);
    content.Height = 200;
    expect(list.OffsetY).toBe(100);
    content.Height = 50;
    expect([list.OffsetY, list.PercentVertical]).toEqual([0, 1]);
});

test('the wheel turns the sheet, but not through a panel in front of it', () => {
    const { list } = addList();
    stage.Pointer.Wheel(0, 0, 0, 100);
    stage.Pointer.Wheel(0, 0, 0, 100);
    Frames(30);
    expect(list.OffsetY).toBeCloseTo(200);
    AddNode('panel').On('touch-start', () => {});
    stage.Pointer.Wheel(0, 0, 0, 100);
    Frames(30);
    expect(list.OffsetY).toBeCloseTo(200);
});

test('paused twice and resumed once it scrolls again', () => {
    const { list, clicks } = addList();
    list.Pause();
    list.Pause();
    drag(0, 20, 40)();
    stage.Pointer.Wheel(0, 0, 0, 100);
    list.Node.Active = false;
    list.Node.Active = true;
    drag(0, 20, 40)();
    expect([list.OffsetY, clicks.length]).toEqual([0, 2]);
    list.Resume();
    drag(0, 20, 40)();
    expect(list.OffsetY).toBe(20);
});

test('a slider goes along with the sheet and pulls it', () => {
    const { list } = addList();
    const handle = new DisplayNode('handle');
    const slider = AddControl(UIScrollSlider, { handle, direction: 'vertical', scrollView: list }, stage.Root, 300);
    expect([slider.Progress, list.OffsetY]).toEqual([1, 0]);
    list.ScrollToOffset(0, 90);
    expect(slider.Progress).toBeCloseTo(0.9);
    Press(300, 0, 300, -80);
    expect([slider.Progress, list.OffsetY]).toEqual([0, 900]);
    slider.NeedSync = false;
    list.ScrollToTop();
    expect(slider.Progress).toBe(0);
});
