import { expect, test } from 'vitest';
import { SpriteFrame } from '../engine/assets/Asset';
import { DisplayNode } from '../engine/DisplayNode';
import type { PieceData } from '../engine/Drawing';
import { Guise } from '../engine/Guise';
import { Sprite } from '../engine/Sprite';
import { WayToCover } from './Cover';

const box: PieceData['box'] = [-840, -378, 1680, 756];

function Picture(name: string, opaque?: true) {
    const node = new DisplayNode(name);
    node.Resize(1680, 756);
    const piece: PieceData = { sheet: box, at: box, box, opaque };
    node.AddComponent(Sprite).Frame = new SpriteFrame(
        name,
        { path: name, svg: '', size: [1680, 756], pieces: [piece] },
        piece,
    );
    return node;
}

test.each<[string, (closeUp: DisplayNode) => void, string[]]>([
    ['a close-up', () => {}, ['Stage', 'Near', 'CloseUp']],
    [
        'one that is still growing, only the wall',
        (node) => Object.assign(node, { Guise: new Guise() }),
        ['Stage', 'Wall'],
    ],
    ['one that fades, only the wall', (node) => Object.assign(node, { Opacity: 254 }), ['Stage', 'Wall']],
    ['one that has moved, only the wall', (node) => Object.assign(node, { X: 9 }), ['Stage', 'Wall']],
])('%s hides what stands behind it', (_, change, names) => {
    const closeUp = Picture('CloseUp', true);
    change(closeUp);
    const stage = new DisplayNode('Stage').Add(
        Picture('Wall', true),
        new DisplayNode('Near').Add(closeUp, Picture('Veil')),
    );
    expect(WayToCover(stage, { IsReady: () => true }).map(({ Name }) => Name)).toEqual(names);
});
