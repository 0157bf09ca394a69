import { afterEach, expect, test } from 'vitest';
import { AudioDefine, ItemDefine } from '#numbers';
import { AudioMgr } from '../src/audio/AudioMgr';
import { C4 } from '../src/chapters/chapter4/C4';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import type { Player } from './player/Play';
import { StartIn } from './player/StartIn';

const heard = ['29_1', '29_2', '30_1', '30_2'];

let player: Player;
afterEach(() => player.Close());

async function start(past?: () => void, ...told: string[]) {
    player = await StartIn(ChapterType.Chapter4, PageKeys.C4LingRoom, { told: [...heard, ...told], past });
}

const sounds = (id: AudioDefine) => AudioMgr.Instance.GetAudioSoruce(id) !== undefined;

test('the light goes out once, and nobody touches anything until it has; then it is simply dark', async () => {
    await start(undefined, '31_1', '31_2');
    let ended = 0;
    EventSingle.Instance.On(EventDefine.C4_POWER_OFF_ANIM_FINISHED, null, () => ended++);
    C4.Add('LINGROOM_POWER_DISCONNECT');
    await player.See('C4_DarkView');
    expect([sounds(AudioDefine.AUDIO_376), await player.CanTap('RightBtn')]).toEqual([true, false]);
    await player.Wait(4);
    expect([ended, await player.CanTap('RightBtn')]).toEqual([1, true]);
    await player.Tap('MapBtn');
    await player.Read('手头的任务');
    await player.Kill();
    await player.Continue();
    await player.See('C4_DarkView');
    expect([sounds(AudioDefine.AUDIO_376), await player.CanTap('RightBtn')]).toEqual([false, true]);
    // The second wall paints its own dark, but not over its close-ups.
    await player.GoTo('C4LingRoom_W2');
    await player.Wait(0.1);
    expect(await player.Sees('C4_DarkView')).toBe(false);
    C4.OpenNear('C4LingRoom_W2Drawer');
    await player.See('C4_DarkView');
    C4.CloseNear('C4LingRoom_W2Drawer');
    await player.Wait(0.1);
    expect(await player.Sees('C4_DarkView')).toBe(false);
    await player.GoTo('C4LingRoom_W3');
    await player.See('C4_DarkView');
    C4.Forget('LINGROOM_POWER_DISCONNECT');
    await player.Wait(0.1);
    expect([await player.Sees('C4_DarkView'), AppDataMgr.Instance.NeedFreezeMap]).toEqual([false, false]);
});

test('the leaked recording can be heard again and again, and is answered with the whole one', async () => {
    await start(
        () => {
            PhoneDataMgr.Instance.State = PhoneState.C4Breaking;
            PhoneDataMgr.Instance.NewMessage = true;
        },
        '31_1',
        '31_2',
    );
    await player.OpenApp('ChatRoom');
    await player.Tap('SkipScrollBtn');
    await player.Tap('ShowDetailBtn');
    await player.Read('关灯！');
    expect([sounds(AudioDefine.AUDIO_377), await player.Sees('ReplayBtn')]).toEqual([true, false]);
    await player.See('ReplayBtn');
    expect(await player.Sees('SubtitlesAnimation')).toBe(false);
    await player.Tap('ReplayBtn');
    await player.Tap('AudioView/CloseBtn');
    expect(sounds(AudioDefine.AUDIO_377)).toBe(false);
    await player.Tap('ReplyBtn');
    await player.Read('现在没有要发布的东西');
    ItemService.Instance.PickItem(ItemDefine.ITEM_110);
    StoryDataMgr.Instance.WatchStoryGroup('36');
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.Tap('ReplyBtn');
    await player.Tap('PhoneSelectItemView/ITEM_110');
    await player.Tap('ReleaseBtn');
    expect([C4.Has('PHONE_SUBMIT_RECORD'), C4.Has('HAS_SHOW_FOLD_GUIDANCE')]).toEqual([true, false]);
    // Nobody leaves before they have been shown what is folded away.
    await player.Tap('PhoneMainView/CloseBtn');
    await player.See('PhoneMainView');
    await player.Tap('SkipScrollBtn');
    expect(C4.Has('HAS_SHOW_FOLD_GUIDANCE')).toBe(true);
});
