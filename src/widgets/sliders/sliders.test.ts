import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../engine/DisplayNode';
import { stage } from '../../engine/Engine';
import { UISprite } from '../pictures/UISprite';
import { AddControl, Listen, Press, StartBench } from '../TestBench';
import { UISimpleProgressBar } from './UISimpleProgressBar';
import { UISlider } from './UISlider';
import { UIStepSlider } from './UIStepSlider';
import { UIStepSliderGroup } from './UIStepSliderGroup';

let heard: string[] = [];

beforeEach(() => {
    heard = StartBench();
});

function addSlider<T extends UISlider | UIStepSlider>(type: new () => T, settings: object = {}) {
    const handle = new DisplayNode('handle');
    handle.Resize(20, 20);
    handle.Solid = true;
    const slider = AddControl(type, { handle, ...settings });
    slider.Node.Add(handle);
    return { slider, handle };
}

test('the player drags the handle without a jump, or calls it by touching the track; code moves it silently', () => {
    const { slider, handle } = addSlider(UISlider, { progress: 0.5 });
    const slides = Listen(slider, UISlider.EventSlide);
    Press(8, 0, 18);
    expect(handle.X).toBeCloseTo(10);
    Press(-40);
    expect([handle.X, slider.Progress]).toEqual([-40, 0.1]);
    Press(-40, 0, 400);
    expect(slider.Progress).toBe(1);
    const told = slides.length;
    slider.Progress = 0.25;
    expect([handle.X, slides.length]).toEqual([-25, told]);
});

test('the bar of a slider reaches from its end to the handle', () => {
    const foreground = AddControl(UISprite);
    const { slider } = addSlider(UISlider, { foreground, forward: 'negative' });
    slider.Progress = 0.25;
    expect(foreground.Node.BoxInParent).toMatchObject({ x: -25, width: 75 });
});

test('a step slider rests on its steps and sounds once for each', () => {
    const { slider, handle } = addSlider(UIStepSlider);
    Press(2, 0, 4);
    expect([slider.Step, handle.X, heard.splice(0)]).toEqual([5, 0, ['sound 367']]);
    Press(0, 0, 5);
    expect([slider.Step, handle.X, heard.splice(0)]).toEqual([6, 10, ['sound 367']]);

    const group = AddControl(UIStepSliderGroup, { sliders: [slider] }, stage.Root, 500);
    const steps: number[][] = [];
    group.SliderEvents.on((all) => steps.push(all));
    group.Setup([3]);
    expect([slider.Step, heard, steps]).toEqual([3, [], []]);
    Press(30);
    expect([heard, steps]).toEqual([['sound 367'], [[8]]]);
    expect(() => group.Setup([])).toThrow();
});

test.each([
    [1.4, false, -50, 100],
    [-0.2, false, -50, 0],
    [0.3, true, 20, 30],
])('a progress of %d is drawn within its frame', (progress, reverse, x, width) => {
    const content = new DisplayNode('content');
    const bar = AddControl(UISimpleProgressBar, { content, reverse });
    bar.Progress = progress;
    expect(content.BoxInParent).toMatchObject({ x, width });
});
