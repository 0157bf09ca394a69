import { expect, test } from 'vitest';
import { C5 } from '../src/chapters/chapter5/C5';
import { host, stage } from '../src/engine/Engine';
import type { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { PageKeys } from '../src/view/PageKeys';
import { UIMgr } from '../src/view/UIMgr';
import { BrowserHands } from './player/BrowserHands';
import { StartIn } from './player/StartIn';

/** In the corridor, with the siren wailing. */
async function start() {
    const past = () => {
        C5.Add('HAS_OPEN_CORRIDOR_ALARM');
        C5.Add('HAS_RING_CORRIDOR_ALARM');
    };
    const told = ['41_1', '41_2', '41_3'];
    const player = await StartIn(ChapterType.Chapter5, PageKeys.C5Corridor, { told, past });
    await player.See('Skill', 20);
    return player;
}

/** Seconds after which a guard who was hit is near again. */
const Beat = 4.1;

test('who is caught loses a heart and runs again; nobody is chased behind a question; a skip ends it for good', async () => {
    const player = await start();
    await player.Tap('HomeBtn');
    await player.Wait(10);
    expect(await player.Sees('Settlement')).toBe(false);
    await player.Tap('Alert/RightBtn');
    await player.See('Settlement', 5);
    const hearts = AppDataMgr.Instance.CurrentHeart;
    await player.Tap('Alert/RightBtn');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(hearts - 1);
    await player.Tap('SettlementBtn');
    await player.Read('站住');
    // The chase does not begin behind a question either.
    await player.Tap('HomeBtn');
    await player.Wait(12);
    expect(await player.Sees('Skill')).toBe(false);
    await player.Tap('Alert/RightBtn');
    await player.See('Skill', 6);
    await player.Tap('SkipBtnCcNode');
    await player.See('C5Stage_Main', 20);
    expect([C5.Has('C5_CHASE_COMPLETED', 'HAS_SKIP_CHASE'), stage.Pointer.MultiTouch]).toEqual([true, false]);
    // From here on there is only something to watch.
    expect(await player.Sees('CommonSystemView/TipBtn')).toBe(false);
    await player.Close();
});

test('an arrow that is pressed while she sprays counts as soon as she can run', async () => {
    const player = await start();
    await player.See('InReach');
    await player.Tap('Skill');
    await player.Tap('TurnLeftBtn');
    const she = UIMgr.Instance.Root.Find('Player');
    const place = she?.X ?? Number.NaN;
    await player.Wait(1);
    expect(she?.X).toBeLessThan(place);
    await player.Close();
});

test('the first guard is driven off with keys, the second with two thumbs', async () => {
    const before = await start();
    await before.Wait(1.1);
    await before.Close();
    const { hands, player } = await BrowserHands.Start({ width: 844, height: 390 });
    await hands.Remember(host.store as MemoryStore);
    await player.Continue();
    await player.See('Skill', 60);
    const { keyboard } = hands.page;
    for (const key of ['d', 'ArrowRight']) await keyboard.press(key);
    for (let sprays = 0; sprays < 3; sprays++) {
        await player.Wait(sprays ? Beat : 0.6);
        await keyboard.press('Space');
    }
    await player.Read('我来了');
    await player.See('GuardB');
    const screen = await hands.context.newCDPSession(hands.page);
    const spot = async (part: string) => {
        const { at = player.Fail(part) } = await hands.LookFor(part);
        return hands.page.evaluate((place) => onlooker.ToPage(place), at);
    };
    const left = { ...(await spot('TurnRightBtn')), id: 1 };
    const right = { ...(await spot('Skill')), id: 2 };
    const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: (typeof left)[]) =>
        screen.send('Input.dispatchTouchEvent', { type, touchPoints });
    for (let sprays = 0; sprays < 3; sprays++) {
        await player.Wait(sprays ? Beat - 0.1 : 1);
        // The right thumb presses while the left one lies on the glass.
        await touch('touchStart', left);
        await touch('touchStart', left, right);
        await player.Wait(0.1);
        await touch('touchEnd');
    }
    await player.See('SuccessSpine');
    await player.See('C5Stage_Main');
    expect(hands.errors).toEqual([]);
    await player.Close();
});
