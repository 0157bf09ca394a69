import { beforeEach, expect, test, vi } from 'vitest';
import { SpriteFrame } from '../../engine/assets/Asset';
import type { BundleIndex, PicturesData, PieceData } from '../../engine/Drawing';
import { assets } from '../../engine/Engine';
import { ResProxy } from '../../res/ResProxy';
import { AddControl, AddNode, Frames, StartBench } from '../TestBench';
import { UICircleSprite } from './UICircleSprite';
import { UICombinedSprite } from './UICombinedSprite';
import { UIMultiSprite } from './UIMultiSprite';
import { UISprite } from './UISprite';
import { UISpriteNumber } from './UISpriteNumber';
import { UISpriteRadioExt } from './UISpriteRadioExt';

function piece(width: number, height: number): PieceData {
    return { sheet: [0, 0, width, height], at: [0, 0, width, height], box: [0, 0, width, height] };
}

const entry = { kind: 'picture', file: 'items.json' } as const;
const index: BundleIndex = {
    dependencies: [],
    assets: {
        key: { ...entry, picture: 'key' },
        rope: { ...entry, picture: 'rope' },
        lost: { ...entry, picture: 'lost' },
    },
};
const items: PicturesData = {
    pictures: { key: piece(200, 50), rope: piece(40, 80) },
    sheet: '',
    sheetSize: [0, 0],
};
const files: Record<string, string> = {
    'Items/index.json': JSON.stringify(index),
    'Items/items.json': JSON.stringify(items),
};

let res: ResProxy;

beforeEach(() => {
    StartBench((path) => files[path] ?? null);
    res = new ResProxy();
});

test('of two pictures asked for, only the last is shown', () => {
    const sprite = AddControl(UISprite);
    const shown: string[] = [];
    sprite.SetSprite(res, 'Items/key/spriteFrame', () => shown.push('key'));
    sprite.SetSprite(res, 'Items/rope/spriteFrame', () => shown.push('rope'));
    Frames(9);
    expect([sprite.Frame?.Path, shown]).toEqual(['Items/rope', ['rope']]);
    sprite.Recycle(res);
    expect(sprite.Frame).toBeNull();
    res.Dispose();
    expect(assets.Count).toBe(0);
});

test('a picture that fails to load, or comes after the sprite was hidden, leaves the old one', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    const sprite = AddControl(UISprite);
    const old = new SpriteFrame('old', { path: '', svg: '', size: [0, 0], pieces: [] }, piece(1, 1));
    sprite.Frame = old;
    sprite.SetSprite(res, 'Items/lost/spriteFrame');
    Frames(9);
    expect(sprite.Frame).toBe(old);
    expect(log).toHaveBeenCalledOnce();
    sprite.SetSprite(res, 'Items/key/spriteFrame');
    sprite.Node.Active = false;
    sprite.Node.Active = true;
    Frames(9);
    expect(sprite.Frame).toBe(old);
    log.mockRestore();
});

test('nobody sees the example that was drawn in place of a picture that is still on its way', () => {
    const example = new SpriteFrame('example', { path: '', svg: '', size: [0, 0], pieces: [] }, piece(1, 1));
    const sprites = [AddControl(UISprite), AddControl(UISprite)];
    const ask = (sprite?: UISprite) => sprite?.SetSprite(res, 'Items/key/spriteFrame');
    const shown = () => sprites.map((sprite) => sprite.Frame?.Path);
    for (const sprite of sprites) {
        sprite.Frame = example;
        sprite.Ready();
    }
    ask(sprites[0]);
    expect(shown()).toEqual([undefined, 'example']);
    Frames(9);
    expect(shown()).toEqual(['Items/key', 'example']);
    res = new ResProxy();
    ask(sprites[1]);
    expect(shown()).toEqual(['Items/key', 'example']);
});

test('one picture on several sprites is loaded, shown and given back once', () => {
    const sprites = [AddControl(UISprite), AddControl(UISprite)];
    const combined = AddControl(UICombinedSprite, { sprites });
    combined.SetSprite(res, 'Items/key/spriteFrame');
    Frames(9);
    expect(sprites.map((sprite) => sprite.Frame?.Path)).toEqual(['Items/key', 'Items/key']);
    combined.Recycle(res);
    combined.Recycle(res);
    expect([sprites[1]?.Frame, assets.Count]).toEqual([null, 0]);
});

test.each([
    ['key', 100, 25],
    ['rope', 50, 100],
])('a fitted picture keeps its shape: %s', (name, width, height) => {
    const sprite = AddControl(UISpriteRadioExt);
    sprite.SetSprite(res, `Items/${name}/spriteFrame`);
    Frames(9);
    expect([sprite.Node.Width, sprite.Node.Height]).toEqual([width, height]);
});

/** The number of the one child that is shown. */
function shownChild(sprite: UIMultiSprite) {
    const shown = sprite.Node.Children.filter((child) => child.Active);
    return shown.length === 1 ? shown[0]?.SiblingIndex : -1;
}

function addPictures(count: number) {
    const sprite = AddControl(UIMultiSprite);
    for (let i = 0; i < count; i++) AddNode(`${i}`, sprite.Node);
    return sprite;
}

test('a sprite of many pictures stops at both ends, but a press goes round', () => {
    const sprite = addPictures(4);
    sprite.Index = 9;
    sprite.Next();
    expect(shownChild(sprite)).toBe(3);
    sprite.OnKeyClickHandle();
    expect(shownChild(sprite)).toBe(0);
    sprite.Pre();
    expect(shownChild(sprite)).toBe(0);
});

test('a drawn number fills all its places and refuses one that is too large', () => {
    const places = [addPictures(10), addPictures(10), addPictures(10)];
    const number = AddControl(UISpriteNumber, { scoreSprites: places });
    number.num = 42;
    number.num = 1000;
    expect(places.map(shownChild)).toEqual([0, 4, 2]);
    number.num = -5;
    expect([number.num, ...places.map(shownChild)]).toEqual([0, 0, 0, 0]);
});

test('a round window opens with its drawing and is drawn anew when it grows, never beyond the whole', () => {
    const sprite = AddControl(UISprite);
    const circle = sprite.Node.AddComponent(UICircleSprite);
    expect(sprite.Porthole).toEqual({ center: [0.5, 0.5], radius: 0.5, blur: 0.01 });
    const before = sprite.Version;
    circle.radius = 3;
    expect(sprite.Porthole).toEqual({ center: [0.5, 0.5], radius: 1, blur: 0.01 });
    expect(sprite.Version).toBeGreaterThan(before);
});
