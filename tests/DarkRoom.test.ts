import { expect, test } from 'vitest';
import { AudioDefine, ItemDefine } from '#numbers';
import { GameAudioMgr } from '../src/audio/GameAudioMgr';
import { C5 } from '../src/chapters/chapter5/C5';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C5BoxPuzzleState } from '../src/state/C5Progress';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { SceneKeys } from '../src/view/SceneKeys';
import { SceneMgr } from '../src/view/SceneMgr';
import type { UIKey } from '../src/view/UIKey';
import { UIKeys } from '../src/view/UIKeys';
import { StartIn } from './player/StartIn';
import { Listen } from './player/Steps';
import { DarkRoom } from './walks/DarkRoom';

async function start(wall: UIKey, told: readonly string[], past = () => {}) {
    return StartIn(ChapterType.Chapter5, PageKeys.C5Room, {
        wall,
        told,
        past: () => {
            C5.Add('HAS_WATCH_CHAPTER_TITLE');
            C5.Add('HAS_WALK_TO_STEPS');
            past();
        },
    });
}

test('in the dark there is no map and nothing to turn to; behind the door there are both, and a storm', async () => {
    const player = await start(UIKeys.C5Room_W1, ['39_1', '39_2']);
    await player.Tap('MapBtn');
    await player.Read('连地图都迷路了');
    expect(await player.Sees('RightBtn')).toBe(false);
    for (const step of Object.values(DarkRoom)) {
        expect(await player.AskHint()).toBe(step.hint);
        await step.Do(player);
        await Listen(player);
    }
    expect(await player.Sees('RightBtn')).toBe(true);
    expect([AppDataMgr.Instance.MapClickTip, GameAudioMgr.Instance.DefaultBGM]).toEqual([0, AudioDefine.AUDIO_16]);
    // By whatever way: the storm stays in its room.
    SceneMgr.Instance.RunSceneAsync(SceneKeys.LoginScene);
    await player.See('LoginView');
    expect([GameAudioMgr.Instance.DefaultBGM, GameAudioMgr.Instance.BGM]).toEqual(Array(2).fill(AudioDefine.AUDIO_4));
    await player.Close();
});

test('whoever is thrown out of the mirror looks into it again, and whoever has seen all goes on', async () => {
    const player = await start(UIKeys.C5Room_W1Box, ['39_1', '39_2'], () => {
        C5.Progress.PassBoxPuzzleState = C5BoxPuzzleState.Puzzle3;
    });
    await player.Tap('MirrorBtn');
    await player.Read('你终于肯照镜子啦');
    await player.Kill();
    await player.Continue();
    await player.Read('你睡了一年', 60);
    // The picture is left alone for a while, and nothing can be touched.
    expect(await player.LookForButtons()).not.toContain('NextBtn');
    await player.Read('把他们叫下来');
    while (!C5.Told('GirlInMirror')) await player.Wait(0.1);
    await player.Restart();
    await player.Continue();
    await player.Read('怪不得手机永远是20%', 60);
    await Listen(player);
    expect([await player.Sees('MirrorBtn'), await player.Sees('ChipBtn')]).toEqual([false, true]);
    await player.Close();
});

test('a wrong wire costs a heart, and all grow together again', async () => {
    const player = await start(UIKeys.C5Room_W2Lock, ['39_1', '39_2', '39_3', '47'], () => {
        for (const item of [ItemDefine.ITEM_115, ItemDefine.ITEM_116, ItemDefine.ITEM_117, ItemDefine.ITEM_118]) {
            ItemDataMgr.Instance.Add(item);
        }
    });
    // The wires lie behind the cover.
    expect(await player.CanTap('RedBtn')).toBe(false);
    await player.Tap('LockBtn');
    await player.Read('用指甲可拧不动');
    await player.Use('ITEM_115', 'LockBtn');
    await player.Wait(4);
    await player.Tap('RedBtn');
    await player.Read('得用剪线钳');
    const hearts = AppDataMgr.Instance.CurrentHeart;
    await player.Use('ITEM_116', 'YellowBtn');
    await player.Wait(1.5);
    expect(C5.Progress.RoomLockWirePwdLength).toBe(1);
    await player.Tap('RedBtn');
    await player.Tap('Alert/RightBtn');
    expect([C5.Progress.RoomLockWirePwdLength, AppDataMgr.Instance.CurrentHeart]).toEqual([0, hearts - 1]);
    await player.Wait(1);
    for (const wire of ['YellowBtn', 'GreenBtn', 'RedBtn', 'BlueBtn']) {
        await player.Tap(wire);
        await player.Wait(1.5);
    }
    await player.See('C5Office_W1');
    await player.Close();
});
