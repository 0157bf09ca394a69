import { afterEach, expect, test, vi } from 'vitest';
import { ItemDefine } from '#numbers';
import { AudioDurationAsync, AudioMgr } from '../src/audio/AudioMgr';
import { C4 } from '../src/chapters/chapter4/C4';
import { RunScene } from '../src/game/flow/Navigation';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { SceneKeys } from '../src/view/SceneKeys';
import type { UIKey } from '../src/view/UIKey';
import { UIKeys } from '../src/view/UIKeys';
import { BrokenOff, type Player } from './player/Play';
import { StartIn } from './player/StartIn';
import { Hold, Listen } from './player/Steps';
import { LingRoomA, TakeMap } from './walks/LingRoomA';
import { manners } from './walks/Manners';

let player: Player;
afterEach(() => player.Close());

const { ITEM_94, ITEM_96, ITEM_98, ITEM_101, ITEM_102, ITEM_103, ITEM_107, ITEM_111, ITEM_112, ITEM_113 } = ItemDefine;

/** What 绫花 and the others have said by then. */
const told = {
    arrival: ['29_1', '29_2', '30_1'],
    dark: ['30_2', '31_1', '31_2', '31_3', '31_4', '31_5'],
    light: ['32'],
    cat: ['34_1', '34_2'],
};

interface Past {
    readonly until?: keyof typeof told;
    /** What was found, and used where it belongs. */
    readonly used?: readonly ItemDefine[];
    readonly holds?: readonly ItemDefine[];
    readonly past?: () => void;
    readonly page?: PageKeys;
}

async function start(
    wall: UIKey,
    { until = 'arrival', used = [], holds = [], past, page = PageKeys.C4LingRoom }: Past = {},
) {
    const times = Object.keys(told) as (keyof typeof told)[];
    player = await StartIn(ChapterType.Chapter4, page, {
        wall,
        told: times.slice(0, times.indexOf(until) + 1).flatMap((time) => told[time]),
        past: () => {
            for (const item of used) {
                ItemDataMgr.Instance.Add(item);
                ItemDataMgr.Instance.Remove(item);
            }
            for (const item of holds) ItemDataMgr.Instance.Add(item);
            past?.();
        },
    });
    await player.Wait(1);
}

/** Does it as often as somebody comes between, until nobody has anything more to say. */
async function follow(act: (player: Player) => Promise<void>) {
    for (let isDone = false; !isDone; ) {
        player.IsDistracted = async () => (await player.FirstInReach(manners)) !== undefined;
        try {
            await act(player);
            isDone = true;
        } catch (error) {
            if (!(error instanceof BrokenOff)) throw error;
        }
        player.IsDistracted = null;
        await Listen(player);
    }
}

test('the cat fetches the eye drops for a red dot, and the lights go out', async () => {
    await start(UIKeys.C4LingRoom_W1);
    await Listen(player);
    expect(C4.Target).toBe('FindEyeDrops');
    await player.Tap('BedBtn');
    await player.Tap('C4LingRoom_W1Bed/BedBtn');
    await player.Read('够不着');
    await Hold(player, ITEM_96);
    await LingRoomA.TakeEyeDrops.Do(player);
    await Listen(player);
    expect([C4.Used('LaserPointer', 'EyeDrops'), C4.Has('LINGROOM_POWER_DISCONNECT')]).toEqual([true, true]);
});

test('the clips under the pillow are felt, and nobody looks under the bed for them', async () => {
    await start(UIKeys.C4LingRoom_W1);
    await Listen(player);
    expect(await player.CanTap('ClipsBtn')).toBe(false);
    await player.Tap('PillowBtn');
    await player.Tap('ClipsBtn');
    await player.Read('珍珠');
    expect(await player.Sees('C4LingRoom_W1Bed')).toBe(false);
});

test('a hunt that is cut short brings nothing', async () => {
    await start(UIKeys.C4LingRoom_W1, { holds: [ItemDefine.ITEM_97] });
    await Listen(player);
    await player.Tap('BedBtn');
    await player.Use('ITEM_97', 'C4LingRoom_W1Bed/BedBtn');
    await player.Wait(1);
    await player.Tap('BackBtn');
    await player.Wait(4);
    expect(C4.Picked('EyeDrops')).toBe(false);
});

test('behind two locks lie the compasses', async () => {
    await start(UIKeys.C4LingRoom_W1, {
        until: 'dark',
        used: [ITEM_112],
        holds: [ItemDefine.ITEM_105],
        past: () => C4.Add('LINGROOM_POWER_DISCONNECT'),
    });
    await LingRoomA.OpenBookcase.Do(player);
    expect([C4.Has('LINGROOM_BOOKCASE_UNLOCKED'), C4.Used('BeautyLamp')]).toEqual([true, true]);
    await player.Tap('CardBtn');
    await player.Tap('CommonPopupView/CloseBtn');
    await player.PutAway();
    await LingRoomA.TakeCompasses.Do(player);
    await TakeMap(player);
    await player.Tap('BookCaseBtn');
    await player.See('CultureBtn');
});

test('with the light back, compasses are not carried about, and the script turns its page until it is read', async () => {
    await start(UIKeys.C4LingRoom_W1, {
        until: 'light',
        used: [ITEM_112],
        past: () => C4.Add('LINGROOM_POWER_CONNECTED'),
    });
    await player.Tap('PencilCaseBtn');
    await player.Read('用不上了');
    await LingRoomA.TakeCompasses.Do(player);
    await player.PutAway();
    expect(C4.Used('Compasses')).toBe(true);

    expect(await player.Sees('ScriptTurns')).toBe(true);
    await player.Tap('ScriptBtn');
    await Listen(player);
    await player.PutAway();
    expect(await player.Sees('ScriptTurns')).toBe(false);
});

test('the desk: a drawer with scissors, and paper that takes each liquid once', async () => {
    await start(UIKeys.C4LingRoom_W1, {
        until: 'dark',
        used: [ITEM_112],
        holds: [ITEM_101, ITEM_102],
        past: () => C4.Add('LINGROOM_POWER_DISCONNECT'),
    });
    await LingRoomA.OpenDeskDrawer.Do(player);
    await player.Tap('LetterBtn');
    await player.Tap('CommonPopupView/CloseBtn');
    await player.Take('ScissorsBtn');
    expect(await player.Sees('ResetPHBtn')).toBe(false);
    await LingRoomA.SetUpTestTubes.Do(player);
    await player.Tap('PHBtn1');
    await player.Read('pH试纸');
    await player.Tap('TubeBtn3');
    await player.Tap('PHBtn1');
    await player.Wait(1);
    await player.Tap('PHBtn2');
    await player.Read('已经滴过');
    await player.Tap('TubeBtn1');
    await player.Tap('PHBtn8');
    await player.Wait(1);
    expect(C4.Progress.PhCaches).toEqual([3, 0, 0, 0, 0, 0, 0, 1]);
    await player.Kill();
    await player.Continue();
    await player.Tap('PHBtn2');
    await player.Read('pH试纸');
    await player.Tap('ResetPHBtn');
    expect(C4.Progress.PhCaches).toEqual([0, 0, 0, 0, 0, 0, 0, 0]);
    await player.Read('化学老师');
});

test('whoever lets go at the right marks gets a piece of wood', async () => {
    await start(UIKeys.C4LingRoom_W1, {
        until: 'light',
        used: [ITEM_112],
        past: () => C4.Add('LINGROOM_POWER_CONNECTED'),
    });
    await player.Tap('ClockBtn');
    await player.Tap('Handle');
    for (const answer of ['还早呢', '摆了四下']) {
        for (let pull = 0; pull < 4; pull++) {
            await player.Drag('Handle', { x: 82, y: 14 });
            await player.Wait(6);
        }
        await player.Read(answer);
        C4.Add('LINGROOM_CLIMBING_FALLED');
    }
    await LingRoomA.OpenPendulumClock.Do(player);
    expect(C4.Picked('LeftDiamondHalf')).toBe(true);
});

test('water, scissors and a basket on a stove bring the cat home', async () => {
    await start(UIKeys.C2AnRoom_W4, {
        until: 'light',
        used: [ITEM_112],
        holds: [ITEM_107, ITEM_103, ITEM_113],
        page: PageKeys.AnRoom,
    });
    await follow(async () => {
        if (!C4.Picked('Cat')) await LingRoomA.CallCatHome.Do(player);
    });
    expect([C4.Picked('Cat'), C4.Target]).toEqual([true, 'FeedCat']);
});

test('he throws the frame over, and his cabinet gets its nose', async () => {
    await start(UIKeys.C4LingRoom_W4, { until: 'cat', used: [ITEM_112], holds: [ITEM_111, ITEM_98] });
    await LingRoomA.SettleCat.Do(player);
    expect(C4.Has('LINGROOM_CLIMBING_FALLED')).toBe(true);
    await LingRoomA.TakeCatFood.Do(player);
    await LingRoomA.RecordCat.Do(player);
    await Listen(player);
    await LingRoomA.RecordCat.Do(player);
    expect([C4.Has('LINGROOM_HAS_RECORDED'), C4.Has('LINGROOM_RECORDING')]).toEqual([true, false]);
});

/** At the studio's computer, cable in hand. */
async function startAtComputer(phone: PhoneState) {
    await start(UIKeys.C4LingRoom_W1, {
        until: 'cat',
        used: [ITEM_112],
        holds: [ITEM_94],
        past: () => {
            C4.Add('LINGROOM_HAS_RECORDED');
            C4.Add('LINGROOM_POWER_CONNECTED');
            PhoneDataMgr.Instance.State = phone;
        },
    });
    RunScene(SceneKeys.Chapter1Scene, PageKeys.RecordingRoom, UIKeys.C1RecordingStudio_W2);
    await player.See('C1RecordingStudio_W2');
    await LingRoomA.ConnectPhone.Do(player);
}

test('what the phone has recorded lies beside the clips once it is imported', async () => {
    await startAtComputer(PhoneState.C4Breaking);
    await player.Tap('MediaBtn');
    await player.Read('把猫叫导进来');
    for (const part of ['FuncSelectBtn', 'ImportBtn', 'MeowToggle', 'ConfirmBtn']) await player.Tap(part);
    await player.See('MeowTrack');
});

test('nine clips in the order in which they were spoken', async () => {
    await startAtComputer(PhoneState.C4Breaking);
    await LingRoomA.RestoreRecording.Do(player);
    await player.Read('别——关灯！');
    // Nobody walks off before it was talked over.
    await player.Tap('MapBtn');
    expect(await player.Sees('MapView')).toBe(false);
    await player.Wait(12);
    await Listen(player);
    expect([C4.Told('WhatLingReallySaid'), AppDataMgr.Instance.NeedFreezeMap]).toEqual([true, false]);
});

test('a recording that cannot be had is read, and can be read again', async () => {
    await startAtComputer(PhoneState.C4Breaking);
    vi.spyOn(AudioMgr.prototype, 'GetDuration').mockImplementation((id) => {
        const query = new AudioDurationAsync(`${id}`);
        query.Error = new Error('lost');
        query.Completed();
        return query;
    });
    await LingRoomA.RestoreRecording.Do(player);
    await player.Read('别——关灯！');
    // Who closes the window early hears the rest another time.
    await player.Tap('AppCloseBtn');
    await player.Tap('MediaBtn');
    await player.Tap('PlayBtn');
    await player.Read('没关系，我们接住你！');
    await player.Wait(4);
    await player.Tap('PlayBtn');
    await player.Read('别——关灯！');
    vi.restoreAllMocks();
});

test('before the leak there is nothing to mend', async () => {
    await startAtComputer(PhoneState.C3Transition);
    await player.Tap('MediaBtn');
    await player.Read('未检测到音频');
    expect(await player.Sees('AudioEditor')).toBe(false);
});
