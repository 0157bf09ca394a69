import { beforeEach, expect, test, vi } from 'vitest';
import { DisplayNode } from '../../engine/DisplayNode';
import { stage } from '../../engine/Engine';
import { UIButton } from '../buttons/UIButton';
import { AddControl, Press, StartBench } from '../TestBench';
import { UIDiggingHole } from './UIDiggingHole';
import type { UIShape } from './UIShape';
import { UIShapeOval } from './UIShapeOval';
import { UIShapeRectangle } from './UIShapeRectangle';
import { UIShapeRoundRect } from './UIShapeRoundRect';

let heard: string[] = [];

beforeEach(() => {
    heard = StartBench();
});

/** A cover of 800 by 600 over a button of 100 by 100, with a hole of 60 by 60 above the button's middle. */
function cover(settings: object = {}) {
    const button = AddControl(UIButton, { audioId: 0 });
    button.Node.On(UIButton.EventClick, () => heard.push('button clicked'));
    const place = new DisplayNode('hole');
    const shape = place.AddComponent(UIShapeRectangle);
    shape.SetSize(60, 60);
    const hole = AddControl(UIDiggingHole, { shape, ...settings });
    hole.Node.Add(place);
    hole.Node.Resize(800, 600);
    hole.onClick = (outside) => heard.push(outside ? 'outside' : 'inside');
    return { hole, button };
}

test.each([
    ['in the hole', [0, 0, 10, 10], ['sound 3', 'inside', 'button clicked']],
    ['beside the hole, on the button', [40, 0, 40, 0], ['sound 3', 'outside']],
    ['into the hole', [40, 0, 0, 0], ['sound 3', 'outside']],
    ['out of the hole', [0, 0, 40, 0], ['sound 3', 'outside']],
])('a tap %s', (_, [x = 0, y = 0, endX = 0, endY = 0], result) => {
    const { button } = cover();
    Press(x, y, endX, endY);
    expect(heard).toEqual(result);
    expect(button.Node.ScaleX).toBe(1);
});

test('a reversed cover lets touches through around its shape', () => {
    cover({ reverse: true });
    Press(0);
    Press(40);
    expect(heard).toEqual(['sound 3', 'outside', 'sound 3', 'inside', 'button clicked']);
});

test('a cover that is not interactable only covers, and a cancelled touch is no tap', () => {
    const { hole } = cover();
    stage.Pointer.Down(1, 40, 0);
    stage.Pointer.Cancel(1);
    hole.interactable = false;
    Press(40);
    Press(0);
    expect(heard).toEqual(['button clicked']);
});

test('a failing listener is logged and does not harm the next tap', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    const { hole } = cover();
    hole.onClick = () => {
        throw new Error('no');
    };
    Press(0);
    Press(0);
    expect(log).toHaveBeenCalledTimes(2);
    expect(heard).toEqual(['sound 3', 'button clicked', 'sound 3', 'button clicked']);
    log.mockRestore();
});

test.each<[new () => UIShape, boolean]>([
    [UIShapeRectangle, true],
    [UIShapeRoundRect, true],
    [UIShapeOval, false],
])('%o follows its node, corners and all', (type, cornerIsIn) => {
    const node = new DisplayNode();
    node.SetAnchor(0, 0);
    node.MoveTo(50, 50);
    const shape = node.AddComponent(type);
    shape.SetSize(40, 20);
    expect([shape.IsIn({ x: 70, y: 70 }), shape.IsIn({ x: 89, y: 69 }), shape.IsIn({ x: 91, y: 60 })]).toEqual([
        true,
        cornerIsIn,
        false,
    ]);
});
