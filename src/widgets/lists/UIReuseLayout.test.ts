import { beforeEach, expect, test } from 'vitest';
import { AddControl, AddNode, StartBench } from '../TestBench';
import { LayoutType, UIResizeLayout } from './UIResizeLayout';
import { UIReuseLayout } from './UIReuseLayout';

beforeEach(() => {
    StartBench();
});

/** Objects of 100 × 100 in a node of 340 × 500 whose origin is the middle of its upper edge. */
function arrange(settings: object, sizes: readonly (readonly [width: number, height: number])[]) {
    const layout = AddControl(UIReuseLayout, settings);
    layout.Node.SetAnchor(0.5, 1);
    layout.Node.Resize(340, 500);
    for (const [width, height] of sizes) {
        const place = { width, height, anchorX: 0.5, anchorY: 0.5, scaleX: 1, scaleY: 1, x: 7, y: 7 };
        layout.LayoutObjects.push(place);
    }
    layout.DoLayout();
    return layout;
}

const plain = (count: number) => Array.from({ length: count }, () => [100, 100] as const);

test.each([
    ['a column from the top', { spacingY: 10 }, plain(3), [340, 320], ['7 -50', '7 -160', '7 -270']],
    [
        'a column from below',
        { spacingY: 10, verticalDirection: 'bottomToTop' },
        plain(2),
        [340, 210],
        ['7 -160', '7 -50'],
    ],
    [
        'a row from the right, on the middle line',
        { type: 'horizontal', paddingRight: 20, horizontalDirection: 'rightToLeft', align: true },
        plain(2),
        [220, 500],
        ['40 0', '-60 0'],
    ],
    [
        'a column that shares the room',
        { resizeMode: 'children', spacingY: 20 },
        plain(3),
        [340, 500],
        ['7 -77', '7 -250', '7 -423'],
    ],
    [
        'a grid that breaks at its edge',
        { type: 'grid', spacingX: 20, spacingY: 10 },
        plain(4),
        [340, 210],
        ['-120 -50', '0 -50', '120 -50', '-120 -160'],
    ],
    [
        'a grid of two columns',
        { type: 'grid', constraint: 'columns' },
        plain(3),
        [340, 200],
        ['-120 -50', '-20 -50', '-120 -150'],
    ],
    [
        'a grid of two rows',
        { type: 'grid', constraint: 'rows' },
        plain(3),
        [340, 200],
        ['-120 -50', '-20 -50', '-120 -150'],
    ],
    [
        'a grid that fills its columns',
        { type: 'grid', startAxis: 'vertical', constraint: 'columns' },
        plain(3),
        [200, 500],
        ['-50 -50', '-50 -150', '50 -50'],
    ],
    [
        'lines as thick as their thickest',
        { type: 'grid', constraint: 'columns' },
        [
            [100, 50],
            [100, 100],
            [100, 100],
        ],
        [340, 200],
        ['-120 -25', '-20 -50', '-120 -150'],
    ],
    [
        'what is wider than the node has a line for itself',
        { type: 'grid' },
        [
            [100, 100],
            [400, 100],
            [100, 100],
        ],
        [340, 300],
        ['-120 -50', '30 -150', '-120 -250'],
    ],
    [
        'a grid that sizes what is in it',
        { type: 'grid', resizeMode: 'children', cellSize: [170, 20] },
        plain(3),
        [340, 500],
        ['-85 -10', '85 -10', '-85 -30'],
    ],
] as const)('%s', (_, settings, sizes, size, places) => {
    const { Node: node, LayoutObjects } = arrange(settings, sizes);
    expect([node.Width, node.Height]).toEqual(size);
    expect(LayoutObjects.map(({ x, y }) => `${Math.round(x)} ${Math.round(y)}`)).toEqual(places);
});

test('a node spans its nearest and its furthest child, as they are shown', () => {
    const { Node: node } = AddControl(UIResizeLayout, { layoutType: LayoutType.HORIZONTAL });
    const [, far, other] = [AddNode('near', node), AddNode('far', node, 200), AddNode('other', node, -150)];
    far?.Resize(50, 80);
    expect(node.Width).toBe(275);
    if (far) far.Active = false;
    expect(node.Width).toBe(250);
    if (other) other.Parent = null;
    expect(node.Width).toBe(100);
    const layout = node.GetComponent(UIResizeLayout);
    if (layout) layout.LayoutType = LayoutType.VERTICAL;
    expect(node.Height).toBe(100);
});
