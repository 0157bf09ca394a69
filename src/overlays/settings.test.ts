import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PlacesWith } from '../../tests/Places';
import { HeadlessHands } from '../../tests/player/HeadlessHands';
import type { Player } from '../../tests/player/Play';
import { AudioDataMgr } from '../audio/AudioDataMgr';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Platform } from '../core/Platform';
import { AnySDK } from '../platform/AnySDK';
import { RetailIdDefine } from '../platform/ISDKChannel';
import { LoginScene } from '../services/login/LoginScene';
import { AdDataMgr } from '../state/AdDataMgr';
import { NodeContext } from '../view/NodeContext';
import { SceneKeys } from '../view/SceneKeys';
import { SceneMgr } from '../view/SceneMgr';
import { UIKeys } from '../view/UIKeys';

let player: Player;

beforeEach(async () => {
    player = await HeadlessHands.Start();
    await player.See('LoginView');
});

afterEach(() => vi.restoreAllMocks());

const links = [
    'PersonalCenterBtn',
    'UserAgreementBtn',
    'PrivacyPolicyBtn',
    'LeisureSubjectBtn',
    'UserInfoCollectListBtn',
    'PersonalizeSettingNode',
];

async function openSettings() {
    new NodeContext().UI.OpenAsync(UIKeys.CommonSettingView);
    await player.See('CommonSettingView');
}

test.each([
    ['', [false, true, true, false, true, false]],
    [RetailIdDefine.TouchFish, [true, false, false, false, false, false]],
    [RetailIdDefine.AppStore, [true, false, false, false, false, true]],
    [RetailIdDefine.TouchFish_BrightWell, [false, true, true, false, true, false]],
    [RetailIdDefine.Oppo, [false, true, true, true, true, true]],
])('the store "%s" finds its own links in the settings', async (store, shown) => {
    if (store) vi.spyOn(Platform, 'IsNative', 'get').mockReturnValue(true);
    vi.spyOn(AnySDK.Instance.SDKChannel, 'GetRetailId').mockReturnValue(store);
    await openSettings();
    expect(await Promise.all(links.map((link) => player.Sees(link)))).toEqual(shown);
});

test('what the player sets is kept', async () => {
    vi.spyOn(Platform, 'IsNative', 'get').mockReturnValue(true);
    await openSettings();
    await player.Drag('SoundSilder/SliderHandle', { x: -100, y: 0 });
    expect(AudioDataMgr.Instance.SoundVolume).toBeCloseTo(0.75);
    await player.Tap('PersonalizeSwitch');
    expect(AdDataMgr.Instance.IsPersonalized).toBe(false);
});

test('the way out asks once, saves and leads to the title, where it ends the game', async () => {
    const exit = vi.spyOn(AnySDK.Instance.SDKChannel, 'ExitGame').mockImplementation(() => {});
    SceneMgr.Instance.Init(PlacesWith({ LoginScene }));
    SceneMgr.Instance.RunSceneAsync(SceneKeys.Chapter1Scene);
    await player.Wait(1);
    const save = vi.fn();
    EventSingle.Instance.On(EventDefine.ARCHIVE_SAVE, null, save);
    await player.Tap('HomeBtn');
    EventSingle.Instance.Dispatch(EventDefine.BACKSPACE_KEY_UP);
    await player.Wait(0.5);
    await player.Tap('RightBtn');
    await player.Wait(0.5);
    expect(await player.Sees('Alert')).toBe(false);
    await player.Tap('HomeBtn');
    await player.Wait(0.5);
    await player.Tap('LeftBtn');
    expect(save).toHaveBeenCalledTimes(1);
    for (let quarter = 0; quarter < 4; quarter++) {
        EventSingle.Instance.Dispatch(EventDefine.BACKSPACE_KEY_UP);
        await player.Wait(0.25);
    }
    await player.Wait(1);
    expect([SceneMgr.Instance.FocusScene, await player.Sees('Alert')]).toEqual([SceneKeys.LoginScene, false]);
    await player.Tap('HomeBtn');
    await player.Wait(0.5);
    await player.Tap('LeftBtn');
    expect(exit).toHaveBeenCalledTimes(1);
});
