import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../engine/DisplayNode';
import { stage } from '../../engine/Engine';
import { UIButton } from '../buttons/UIButton';
import { AddControl, AddDrawn, AddNode, Frames, Press, StartBench } from '../TestBench';
import { UICarousel } from './UICarousel';
import { UICarouselProgressBar } from './UICarouselProgressBar';
import { UIPageView } from './UIPageView';
import { UIPageViewIndicator } from './UIPageViewIndicator';
import { UISimpleCarouselProgressBar } from './UISimpleCarouselProgressBar';

let heard: string[] = [];

beforeEach(() => {
    StartBench();
    heard = [];
});

class Diary extends UICarouselProgressBar {
    override OnBeforeIndexChanged(last: number, current: number) {
        heard.push(`from ${last} to ${current}`);
    }

    override OnAfterIndexChanged(last: number, current: number) {
        heard.push(`came from ${last} to ${current}`);
    }
}

const [previous, next] = [-300, 300];

/** Pages as wide as the window, which is 200. */
function addCarousel(settings: object = {}, pages = 3, type = UICarousel) {
    const viewport = AddNode('window');
    viewport.Resize(200, 100);
    const content = new DisplayNode('strip');
    content.Resize(pages * 200, 100);
    content.SetAnchor(0, 0.5);
    content.MoveTo(-100, 0);
    viewport.Add(content);
    const prevBtn = AddControl(UIButton, {}, stage.Root, previous);
    const nextBtn = AddControl(UIButton, {}, stage.Root, next);
    const progressBar = AddControl(Diary);
    const carousel = AddControl(type, { viewport, content, prevBtn, nextBtn, progressBar, ...settings });
    carousel.OnIndexChanged.on((index) => heard.push(`page ${index}`));
    return { carousel, content, buttons: () => [prevBtn, nextBtn].map((button) => button.Node.Active) };
}

test('the buttons slide from page to page, and are there only where they lead somewhere', () => {
    const { content, buttons } = addCarousel();
    expect(buttons()).toEqual([false, true]);
    Press(next);
    Frames(6);
    expect(content.X).toBeLessThan(-200);
    expect(heard.splice(0)).toEqual(['from 0 to 1', 'page 1']);
    Frames(10);
    expect([content.X, heard.splice(0), buttons()]).toEqual([-300, ['came from 0 to 1'], [true, true]]);
    Press(next);
    expect(buttons()).toEqual([true, false]);
});

test('a click during a slide ends the change before it', () => {
    const { content } = addCarousel();
    Press(next);
    Frames(2);
    Press(next);
    Frames(20);
    expect(content.X).toBe(-500);
    expect(heard).toEqual(['from 0 to 1', 'page 1', 'came from 0 to 1', 'from 1 to 2', 'page 2', 'came from 1 to 2']);
});

test('a finger draws the pages: a little way back, or on to the next; at the end they hardly give', () => {
    const { content } = addCarousel();
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Move(1, 60, 0);
    expect(content.X).toBe(-85);
    stage.Pointer.Up(1, 60, 0);
    Frames(20);
    expect(content.X).toBe(-100);
    Press(60, 0, -40);
    Frames(20);
    expect([content.X, heard.filter((line) => line.startsWith('page'))]).toEqual([-300, ['page 1']]);
    Press(0, 0, 30);
    Frames(20);
    expect(content.X).toBe(-300);
});

test.each([
    ['at the ends nothing moves, but the click is told', { autoHideBtn: false }, 3, [0, 1, 2, 2]],
    ['in a loop the ends meet', { autoHideBtn: false, loopChange: true }, 3, [2, 0, 1, 2]],
    ['one page is all there is', { autoHideBtn: false, loopChange: true }, 1, [0, 0, 0, 0]],
])('%s', (_, settings, pages, expected) => {
    addCarousel(settings, pages);
    for (const at of [previous, next, next, next]) {
        Press(at);
        Frames(20);
    }
    expect(heard.filter((line) => line.startsWith('page'))).toEqual(expected.map((page) => `page ${page}`));
});

test('pages that turn by themselves begin anew after the last, and wait after a click', () => {
    const { buttons } = addCarousel({ onlyClick: false, interval: 1 });
    Frames(7, 0.5);
    expect(heard.filter((line) => line.startsWith('page'))).toEqual(['page 1', 'page 2', 'page 0']);
    expect(buttons()).toEqual([false, true]);
    heard = [];
    Press(next);
    Frames(2, 0.5);
    expect(heard).not.toContain('page 2');
});

test('a screen shows a page at once and hears nothing of it', () => {
    const { carousel, content } = addCarousel();
    carousel.Index = 5;
    expect([carousel.Index, content.X, heard]).toEqual([2, -500, ['from 0 to 2', 'came from 0 to 2']]);
});

test('hidden on the way, it stands on a page when it is shown again', () => {
    const { carousel, content } = addCarousel();
    Press(next);
    Frames(2);
    carousel.Node.Active = false;
    Frames(20);
    expect(content.X).toBe(-300);
});

test('the marker stands in the row of dots where the page stands', () => {
    const row = AddNode('row');
    const [handler] = [AddNode('marker', row), AddNode('dot', row), AddNode('dot', row)];
    const { carousel } = addCarousel({ progressBar: AddControl(UISimpleCarouselProgressBar, { handler }) });
    carousel.Index = 2;
    expect(row.Children.map((dot) => dot.Name)).toEqual(['dot', 'dot', 'marker']);
});

test('a page view has a dot for each page, and turns by the wheel unless its screen holds it', () => {
    const part = { x: 0, y: 0, anchor: [0.5, 0.5] as [number, number], size: [10, 10] as [number, number] };
    const settings = { dot: { part: 1, as: 'DisplayNode' } };
    const row = AddDrawn(
        {
            ...part,
            name: 'Dots',
            components: [['UIPageViewIndicator', settings]],
            children: [{ ...part, name: 'Dot' }],
        },
        { UIPageViewIndicator },
    );
    const progressBar = row.GetComponent(UIPageViewIndicator);
    const { carousel } = addCarousel({ progressBar }, 3, UIPageView);
    const bright = () => row.Children.map((dot) => dot.Opacity === 255);
    expect(bright()).toEqual([true, false, false]);
    stage.Pointer.Wheel(0, 0, 0, 100);
    stage.Pointer.Wheel(0, 0, 0, 100);
    Frames(20);
    expect(bright()).toEqual([false, true, false]);
    (carousel as UIPageView).DisableScroll = true;
    stage.Pointer.Wheel(0, 0, 0, 100);
    Press(0, 0, -150);
    Frames(20);
    expect(carousel.Index).toBe(1);
    carousel.Index = 2;
    expect(bright()).toEqual([false, false, true]);
});
