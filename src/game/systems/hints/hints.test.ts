import { expect, test, vi } from 'vitest';
import { HeadlessHands } from '../../../../tests/player/HeadlessHands';
import type { Player } from '../../../../tests/player/Play';
import { Platform } from '../../../core/Platform';
import { assets } from '../../../engine/Engine';
import { AnySDK } from '../../../platform/AnySDK';
import type { SDKAdParam } from '../../../platform/ISDKAd';
import { AdDataMgr } from '../../../state/AdDataMgr';
import { HintNode } from './HintNode';
import { HintTree } from './HintTree';

/** A tree written as "1(2 3(4)) 5"; what is in `done` is done. */
function plant(text: string, done: Set<number>, met: number[] = []) {
    const nodes = new Map<number, HintNode>();
    const tree = new HintTree();
    const above: HintNode[] = [];
    let last: HintNode | undefined;
    for (const [word] of text.matchAll(/\d+|[()]/g)) {
        if (word === '(' && last) above.push(last);
        else if (word === ')') above.pop();
        else {
            const key = Number(word);
            last =
                nodes.get(key) ??
                new HintNode(
                    key,
                    () => done.has(key),
                    () => met.push(key),
                );
            nodes.set(key, last);
            const parent = above.at(-1);
            if (parent) parent.AddChild(last);
            else tree.AddNode(last);
        }
    }
    return tree;
}

/** Each pair: what is done then (negative: undone), and the answer after it; 0 when there is none. */
test.each<[string, string, [change: number, answer: number][]]>([
    [
        'goes down, on, up, and to the next root',
        '1(2 3) 4',
        [
            [0, 2],
            [2, 3],
            [3, 1],
            [1, 4],
        ],
    ],
    [
        'skips what is done, with all that it needed',
        '1(2) 3(4)',
        [
            [1, 4],
            [3, 0],
        ],
    ],
    [
        'leaves a step whose purpose is reached',
        '1(2(3) 4) 5',
        [
            [0, 3],
            [2, 4],
            [1, 5],
        ],
    ],
    [
        'never comes back to what lies behind',
        '1 2 3',
        [
            [1, 2],
            [-1, 2],
            [2, 3],
        ],
    ],
    [
        'goes back by the way it came to a shared step',
        '1(9) 2(9 3)',
        [
            [0, 9],
            [9, 1],
            [1, 3],
            [-9, 3],
            [3, 2],
        ],
    ],
    [
        'is silent for good when all is done',
        '1',
        [
            [0, 1],
            [1, 0],
            [-1, 0],
        ],
    ],
])('a hint %s', (_, text, steps) => {
    const done = new Set<number>();
    const tree = plant(text, done);
    const answers = steps.map(([change]) => {
        if (change < 0) done.delete(-change);
        else done.add(change);
        return [change, tree.GetHint(0)];
    });
    expect(answers).toEqual(steps);
});

test('a hint passes over a step that was done together with what it needed', () => {
    const done = new Set<number>();
    const tree = plant('1(2(3) 4)', done);
    expect(tree.GetHint(0)).toBe(3);
    done.add(3).add(2);
    expect(tree.GetHint(0)).toBe(4);
});

test('whoever wants to know hears of each look at an open step', () => {
    const met: number[] = [];
    const tree = plant('1(2)', new Set(), met);
    tree.GetHint(0);
    tree.GetHint(0);
    expect(met).toEqual([1, 2, 2, 1]);
});

let player: Player;
let ads: SDKAdParam[];

async function play() {
    player = await HeadlessHands.Start();
    ads = [];
    vi.spyOn(AnySDK.Instance.SDKAd, 'ShowGroup').mockImplementation((ad) => void ads.push(ad));
    await player.Tap('StartBtn');
    await player.See('OpeningViewNew');
    await player.Tap('CommonSystemView/TipBtn');
}

test('a hint is read after an ad, also by those who do not wait for the tearing, and stays bought', async () => {
    await play();
    await player.Tap('ShowAdBtn');
    expect(await player.Reads('31415')).toBe(false);
    ads[0]?.Close(true);
    await player.Tap('SwitchBtn');
    expect(await player.Reads('31415')).toBe(true);
    expect(AdDataMgr.Instance.CurrentStickers).toHaveLength(1);
    await player.Tap('CommonHintView/CloseBtn');
    // The ticket goes when its sticker has reached the phone.
    await player.Wait(3.5);
    expect(await player.Sees('CommonHintView')).toBe(false);
    await player.Tap('CommonSystemView/TipBtn');
    expect(await player.Reads('31415')).toBe(true);
});

test('a ticket tears by itself; an ad that was closed early opens nothing', async () => {
    await play();
    await player.Tap('ShowAdBtn');
    ads[0]?.Close(false);
    await player.Wait(2);
    expect(await player.Reads('31415')).toBe(false);
    await player.Tap('ShowAdBtn');
    ads[1]?.Close(true);
    await player.Read('31415', 2);
});

test('the picture is there when the ticket is torn, and nobody keeps it afterwards', async () => {
    await play();
    const isKept = () => [...assets.All].some(({ Path }) => Path === 'Opening/Images/Hint/hint_0');
    await player.Tap('ShowAdBtn');
    expect(await player.Sees('HintSprite')).toBe(false);
    ads[0]?.Close(true);
    await player.Tap('SwitchBtn');
    expect([await player.Sees('HintSprite'), isKept()]).toEqual([true, true]);
    await player.Tap('CommonHintView/CloseBtn');
    await player.Wait(3.5);
    expect(isKept()).toBe(false);
    // Nor does anybody keep one that comes too late.
    await player.Tap('CommonSystemView/TipBtn');
    await player.Tap('CommonHintView/CloseBtn');
    await player.Wait(1);
    expect(isKept()).toBe(false);
});

test('the desktop shell gives hints for nothing', async () => {
    await play();
    await player.Tap('CommonHintView/CloseBtn');
    const shell = vi.spyOn(Platform, 'IsSteam', 'get').mockReturnValue(true);
    await player.Tap('CommonSystemView/TipBtn');
    expect([await player.Reads('31415'), await player.Sees('ShowAdBtn')]).toEqual([true, false]);
    shell.mockRestore();
});
