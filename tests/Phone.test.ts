import { afterEach, expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { StoryDefine } from '../src/data/StoryDefine';
import { IsSeen } from '../src/devtools/Look';
import { host, stage } from '../src/engine/Engine';
import type { MemoryFiles } from '../src/engine/headless/HeadlessHost';
import { PhoneMgr } from '../src/game/phone/PhoneMgr';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { CorridorGuideStep } from '../src/state/GuidanceDataMgr';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { UISprite } from '../src/widgets/pictures/UISprite';
import type { Player } from './player/Play';
import { StartWithPhone } from './player/StartWithPhone';
import { Listen } from './player/Steps';

let player: Player;
afterEach(() => player.Close());

async function start(step?: CorridorGuideStep) {
    player = await StartWithPhone(step);
}

test('the phone opens an app, lets it go again, and refuses what it is not yet time for', async () => {
    await start();
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('手机快没电了');
    await player.Tap('PhoneMainView/NetSetting');
    expect(await player.Sees('PhoneMainView/Camera')).toBe(true);
    await player.Tap('PhoneMainView/CloseBtn');
    expect(await player.Sees('PhoneMainView')).toBe(false);
    await player.See('PhoneBtn');
});

test('the first talk arrives line by line, and when it is over the network is gone', async () => {
    await start(CorridorGuideStep.PHONE);
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('五个人，怎么只剩四个');
    expect(await player.Reads('五盏灯笼我都擦好了')).toBe(false);
    // Who reads fast taps the next ones in.
    for (let line = 0; line < 3; line++) await player.Tap('ScrollView');
    expect(await player.Reads('五盏灯笼我都擦好了')).toBe(true);
    const last = '今晚，我来揭开她们的面具';
    expect(await player.Reads(last)).toBe(false);
    await player.Tap('SkipScrollBtn');
    await player.Read(last);
    expect(await player.Sees('SkipScrollBtn')).toBe(false);
    expect(PhoneDataMgr.Instance.State).toBe(PhoneState.Guide);
    await player.Tap('PhoneMainView/CloseBtn');
    expect(PhoneDataMgr.Instance.State).toBe(PhoneState.Disconnected);
    await player.Tap('PhoneBtn');
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('网络走丢了');
});

test('who hears that the phone is put away still sees it, and may tell the waiting story themselves', async () => {
    await start();
    const phone = PhoneDataMgr.Instance;
    phone.NeedPlayStoryGroupId = StoryDefine.STORY_8;
    let wasSeen = false;
    EventSingle.Instance.On(EventDefine.PHONE_CLOSE, null, () => {
        wasSeen = IsSeen('PhoneMainView');
        phone.NeedPlayStoryGroupId = 0;
    });
    await player.Tap('PhoneMainView/CloseBtn');
    await player.Wait(1);
    expect([wasSeen, IsSeen('PhoneMainView'), IsSeen('DialogueView')]).toEqual([true, false, false]);
});

test.each(['Notepad', 'Calculator'])('who goes home with the phone in the hand leaves it there (%s)', async (app) => {
    await start();
    await player.Tap(`PhoneMainView/${app}`);
    await player.Wait(0.5);
    await player.Tap('HomeBtn');
    await player.Wait(0.5);
    await player.Tap('Alert/LeftBtn');
    await player.See('LoginView');
    await player.Continue();
    expect(await player.CanTap('PhoneBtn')).toBe(true);
});

test('the talk goes on without the player who reads further up', async () => {
    await start();
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND);
    PhoneDataMgr.Instance.State = PhoneState.Connected;
    PhoneDataMgr.Instance.NewMessage = true;
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('新郎是不是有点眼熟', 30);
    expect(await player.Reads('结婚啦？恭喜恭喜')).toBe(false);
    await player.Drag('ScrollView', { x: 0, y: -300 });
    await player.Drag('ScrollView', { x: 0, y: -300 });
    await player.Wait(2);
    await player.Read('结婚啦？恭喜恭喜');
    await player.Tap('SkipScrollBtn');
    await player.Read('都转完了');
    // The leak keeps the phone in the hand; the way to the title is open, and nothing is locked there.
    await player.Tap('HomeBtn');
    await player.Wait(0.5);
    await player.Tap('Alert/LeftBtn');
    await player.See('LoginView');
    expect(PhoneMgr.Instance.PreventQuitApp).toBe(false);
});

test('what has leaked cannot be skipped while it is still on its way', async () => {
    await start();
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND);
    StoryDataMgr.Instance.WatchStoryGroup(String(StoryDefine.STORY_5));
    PhoneDataMgr.Instance.State = PhoneState.Connected;
    PhoneDataMgr.Instance.NewMessage = true;
    (host.files as MemoryFiles).Delay = (path) => (path.includes('AlbumView') ? 8000 : 0);
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('筱圆秘密结婚');
    await player.Tap('SkipScrollBtn');
    await player.Wait(1);
    expect([await player.Sees('ShowDetailBtn'), PhoneMgr.Instance.PreventQuitApp]).toEqual([false, true]);
    await player.Tap('ShowDetailBtn');
    await player.Read('1 / 2');
    expect(PhoneMgr.Instance.PreventQuitApp).toBe(false);
});

test('a leak locks the phone until it is looked at; the right photos answer it, and the story waits for the phone', async () => {
    await start();
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND);
    StoryDataMgr.Instance.WatchStoryGroup(String(StoryDefine.STORY_5));
    PhoneDataMgr.Instance.State = PhoneState.Connected;
    PhoneDataMgr.Instance.NewMessage = true;
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('筱圆秘密结婚');
    // Who wants to leave is shown where to look first.
    await player.Tap('PhoneMainView/CloseBtn');
    expect(await player.CanTap('SkipScrollBtn')).toBe(false);
    await player.Tap('ShowDetailBtn');
    await player.Read('1 / 2');
    await player.Tap('AlbumView/NextBtn');
    await player.Read('2 / 2');
    await player.Tap('AlbumView/CloseBtn');
    await player.Tap('ReplyBtn');
    await player.Read('现在没有要发布的东西');
    for (const item of [ItemDefine.ITEM_7, ItemDefine.ITEM_17, ItemDefine.ITEM_18]) ItemDataMgr.Instance.Add(item);
    await player.Tap('ReplyBtn');
    await player.Read('都给你们看完整的');
    for (const item of ['ITEM_17', 'ITEM_7', 'ITEM_18']) await player.Tap(`PhoneSelectItemView/${item}`);
    await player.Tap('ReleaseBtn');
    await player.Read('对了一半');
    expect(await player.Sees('PhoneSelectItemView')).toBe(true);
    await player.Tap('PhoneSelectItemView/ITEM_17');
    await player.Wait(0.5);
    await player.Tap('ReleaseBtn');
    await player.Read('“新郎”是方纺');
    expect(ItemDataMgr.Instance.Items).toEqual([ItemDefine.ITEM_7]);
    await player.Tap('ChatRoomApplicationView/BackBtn');
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Wait(1);
    const posted = stage.Root.Branch().filter((node) => node.Name === 'Picture' && node.IsShown);
    expect(posted.map((node) => node.GetComponent(UISprite)?.Frame)).toEqual([expect.anything(), expect.anything()]);
    await player.Tap('PhoneMainView/CloseBtn');
    await player.Read('他们在笑');
    await Listen(player);
    expect(PhoneDataMgr.Instance.NeedPlayStoryGroupId).toBe(0);
});

test('what is said to an answer of which the chat has not heard yet arrives line by line, but only once', async () => {
    await start();
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS);
    PhoneDataMgr.Instance.State = PhoneState.Connected;
    const talks = async () => {
        await player.Tap('PhoneMainView/ChatRoom');
        await player.Wait(0.2);
        return player.Sees('SkipScrollBtn');
    };
    expect(await talks()).toBe(true);
    await player.Tap('ChatRoomApplicationView/BackBtn');
    expect(await talks()).toBe(false);
});
