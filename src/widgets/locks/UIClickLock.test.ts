import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../../engine/Engine';
import { UIButton } from '../buttons/UIButton';
import { UIMultiSprite } from '../pictures/UIMultiSprite';
import { UISprite } from '../pictures/UISprite';
import { AddControl, AddNode, Press, StartBench } from '../TestBench';
import { UILabel } from '../texts/UILabel';
import { UIClickLockChatKey } from './UIClickLockChatKey';
import { UIClickLockCmp } from './UIClickLockCmp';
import { UIClickLockSpriteColorKey } from './UIClickLockSpriteColorKey';
import { UIClickLockSpriteKey } from './UIClickLockSpriteKey';

const [tree, number, light] = [-200, 0, 200];

beforeEach(() => {
    StartBench();
});

/** A lock of a picture, a number and a colour, each under its own button. */
function addLock() {
    const [target, numberBtn, lightBtn] = [tree, number, light].map((x) => AddControl(UIButton, {}, stage.Root, x));
    const pictures = AddControl(UIMultiSprite);
    for (const name of ['oak', 'fir']) AddNode(name, pictures.Node);
    const text = AddControl(UILabel, { text: '?' });
    const lamp = AddControl(UISprite);
    for (const { Node } of [pictures, text, lamp]) Node.MoveTo(0, 300);
    const lockKeys = [
        AddControl(UIClickLockSpriteKey, { target, content: pictures, chats: ['A', 'B'] }),
        AddControl(UIClickLockChatKey, { target: numberBtn, content: text, chats: ['01', '02', '10'] }),
        AddControl(UIClickLockSpriteColorKey, {
            target: lightBtn,
            content: lamp,
            chats: ['R', 'G'],
            colors: ['#ff0000', '#00ff00'],
        }),
    ];
    for (const key of lockKeys) key.Node.MoveTo(0, 300);
    const lock = AddControl(UIClickLockCmp, { lockKeys });
    lock.Node.Solid = false;
    const told: unknown[] = [];
    lock.OnKeysChanged.on((result, indexes) => told.push(result, indexes));
    const shown = () => [pictures.Index, text.Text, lamp.Color];
    return { lock, lockKeys, told, shown };
}

test('each click takes a key one step on, and the lock tells its result and where the keys stand', () => {
    const { told, shown } = addLock();
    Press(number);
    expect([told.splice(0), shown()]).toEqual([
        ['A02R', [0, 1, 0]],
        [0, '02', '#ffffff'],
    ]);
    Press(tree);
    Press(light);
    expect([told.splice(0), shown()]).toEqual([
        ['B02R', [1, 1, 0], 'B02G', [1, 1, 1]],
        [1, '02', '#00ff00'],
    ]);
    Press(tree);
    expect(told).toEqual(['A02G', [0, 1, 1]]);
});

test('a key that is pulled turns as a wheel, also backwards', () => {
    const { lock } = addLock();
    Press(number, 0, number, -40);
    expect(lock.Result).toBe('A10R');
    Press(number, 0, number, 80);
    expect(lock.Result).toBe('A02R');
    Press(number);
    expect(lock.Result).toBe('A10R');
});

test('a touch of the value that peeks in from above brings that one', () => {
    const target = AddControl(UIButton);
    const [content, above] = [AddControl(UILabel), AddControl(UILabel)];
    above.Node.MoveTo(0, 30);
    for (const { Node } of [content, above]) Node.Solid = false;
    const key = AddControl(UIClickLockChatKey, { target, content, above, chats: ['T', 'Y', 'X'] });
    key.Node.Solid = false;
    Press(0, 25);
    expect([key.Result, above.Text]).toEqual(['X', 'Y']);
    Press(0, -25);
    expect(key.Result).toBe('T');
});

test('a lock is put back where it was, or as near as its keys can, and tells nobody', () => {
    const { lock, told, shown } = addLock();
    lock.Init([1, 7, -3]);
    expect([lock.Result, lock.IndexArray, shown()]).toEqual(['B10R', [1, 2, 0], [1, '10', '#ff0000']]);
    const saved = lock.IndexArray;
    Press(number);
    expect([saved, lock.IndexArray]).toEqual([
        [1, 2, 0],
        [1, 0, 0],
    ]);
    expect(told.length).toBe(2);
});

test('places saved for another lock are refused', () => {
    const { lock } = addLock();
    lock.Init([1, 1, 1]);
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    lock.Init([0, 0]);
    expect([lock.IndexArray, error.mock.calls.length]).toEqual([[1, 1, 1], 1]);
    error.mockRestore();
});

test('a solved lock ignores clicks, and so does a key that is held fast', () => {
    const { lock, lockKeys, told } = addLock();
    for (const key of lockKeys.slice(0, 1)) key.Interactive = false;
    lock.Interactive = true;
    Press(tree);
    expect(told).toEqual([]);
    lock.Interactive = false;
    Press(number);
    expect([told, lock.Result]).toEqual([[], 'A01R']);
    lock.Interactive = true;
    Press(tree);
    expect(told[0]).toBe('B01R');
});
