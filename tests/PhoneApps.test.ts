import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { KeyValue } from '../src/core/KeyValue';
import { StoryDefine } from '../src/data/StoryDefine';
import { IllustratedRoleTableRepository } from '../src/data/tables/PhoneTables';
import { StoryTableRepository } from '../src/data/tables/StoryTables';
import { stage } from '../src/engine/Engine';
import { Sprite } from '../src/engine/Sprite';
import { WatchedRows } from '../src/game/phone/NotepadRows';
import { ApplicationDefine } from '../src/game/phone/PhoneMainIntent';
import { PhoneMgr } from '../src/game/phone/PhoneMgr';
import { AdDataMgr } from '../src/state/AdDataMgr';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C4DataMgr } from '../src/state/C4DataMgr';
import { EC4ProgressDefine } from '../src/state/C4Progress';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { NodeContext } from '../src/view/NodeContext';
import { UIKeys } from '../src/view/UIKeys';
import { UIMgr } from '../src/view/UIMgr';
import { UILabel } from '../src/widgets/texts/UILabel';
import type { Player } from './player/Play';
import { StartWithPhone } from './player/StartWithPhone';
import { Listen } from './player/Steps';

let player: Player;
beforeEach(async () => {
    player = await StartWithPhone();
});
afterEach(() => player.Close());

/** Opens an app from the home screen. */
async function open(app: string) {
    await player.Tap(`PhoneMainView/${app}`);
    await player.See(`${app}ApplicationView`);
}

async function press(...keys: string[]) {
    for (const key of keys) await player.Tap(`Key${key}`);
}

test('the calculator counts, and is empty the next time', async () => {
    await open('Calculator');
    await press('1', '2', 'Mult', '3', 'Equals');
    await player.Read('36');
    await player.Tap('PhoneMainView/BackBtn');
    await open('Calculator');
    expect(await player.Reads('36')).toBe(false);
});

test('only the right password lets the phone into the Wi-Fi', async () => {
    PhoneDataMgr.Instance.State = PhoneState.Disconnected;
    await open('NetSetting');
    for (const password of ['12345', KeyValue.WifiPassword]) {
        await player.Read('请输入WIFI密码');
        await player.Type('PasswordInputField', password);
        await player.Read(password);
        await player.Tap('ConfirmBtn');
    }
    expect([await player.Sees('NetSettingApplicationView'), PhoneDataMgr.Instance.IsWifiConnected]).toEqual([
        false,
        true,
    ]);
    await player.See('PhoneMainView/Wifi');
});

test('one number answers; at any other nobody is there', async () => {
    await open('Calling');
    await press('1', '2', '3', 'Delete', 'Call');
    await player.Read('正在呼叫手机...');
    await player.Read('没人接');
    await player.See('Dialling');
    await player.Read('12');
    await press('Delete', 'Delete', ...'314159265358', 'Call');
    await player.Read('314 1592 6535');
    await player.See('DialogueView');
    expect(await player.Sees('PhoneMainView')).toBe(false);
});

test('the camera reads what hangs on the studio wall, by slider and wheel alike', async () => {
    PhoneMgr.Instance.CameraEnable = true;
    await open('Camera');
    expect(await player.Sees('ScenePicTransform')).toBe(false);
    await player.Tap('PhoneMainView/BackBtn');
    AppDataMgr.Instance.Far = UIKeys.C1RecordingStudio_W2.name;
    AppDataMgr.Instance.Nears = [UIKeys.C1RecordingStudio_W2PC.name];
    await open('Camera');
    expect(await player.Sees('ScenePicTransform')).toBe(false);
    await player.Tap('PhoneMainView/BackBtn');
    AppDataMgr.Instance.Nears = [];
    await open('Camera');
    await player.See('ScenePicTransform');
    expect(await player.Reads('11235')).toBe(false);
    await player.Drag('ZoomKnob', { x: 0, y: 400 });
    await player.Read('4.00X');
    await player.Read('11235');
    stage.Pointer.Wheel(0, 0, 0, 500);
    await player.Read('2.50X');
    stage.Pointer.Wheel(0, 0, 0, 5000);
    await player.Read('1.00X');
    await player.Tap('PhoneMainView/BackBtn');
    expect(stage.Pointer.MultiTouch).toBe(false);
});

test('however fast one presses the shutter, its light goes out in between: it never flickers', async () => {
    PhoneMgr.Instance.CameraEnable = true;
    await open('Camera');
    const lights: number[] = [];
    for (let press = 0; press < 10; press++) {
        await player.Tap('ShutterBtn');
        lights.push(UIMgr.Instance.Root.Find('Flash')?.Opacity ?? Number.NaN);
    }
    expect(Math.max(...lights)).toBeGreaterThan(150);
    expect(Math.min(...lights)).toBeLessThan(50);
});

test('the robot wants its code once, and then only a word', async () => {
    await open('Robot');
    await player.Type('CodeInputField', '07735');
    await player.Tap('ConnectBtn');
    await player.Read('– – – – –');
    await player.Type('CodeInputField', '07734');
    await player.Tap('ConnectBtn');
    await player.Read('准备进行清扫');
    await player.Tap('PhoneMainView/BackBtn');
    await open('Robot');
    const started = vi.fn();
    EventSingle.Instance.On(EventDefine.START_CLEANER, null, started);
    await player.Tap('StartBtn');
    expect([started.mock.calls.length, await player.Sees('PhoneMainView')]).toEqual([1, false]);
    // Whoever is not there hears where it sweeps.
    await player.Read('得站到那面墙前');
});

test.each(['Calling', 'Robot'])('who waits for the phone to be put away goes on after %s', async (app) => {
    const phone = PhoneDataMgr.Instance;
    phone.HasConnectRobot = true;
    phone.NeedPlayStoryGroupId = StoryDefine.STORY_32;
    const heard = vi.fn();
    EventSingle.Instance.On(EventDefine.PHONE_CLOSE, null, heard);
    await open(app);
    if (app === 'Robot') await player.Tap('StartBtn');
    else await press(...'31415926535', 'Call');
    await player.See('DialogueView');
    await Listen(player);
    const hasWaited = StoryDataMgr.Instance.HasWatch(`${StoryDefine.STORY_32}`);
    expect([heard.mock.calls.length, hasWaited, phone.NeedPlayStoryGroupId]).toEqual([1, true, 0]);
});

/** The six signs on the right. */
function matches() {
    const texts = stage.Root.Branch().filter((node) => /^MatchName/.test(node.Name));
    return texts.map((node) => node.GetComponent(UILabel)?.Text.slice(0, 2)).join(' ');
}

test('the wheel of signs turns under the finger, comes to rest on one, and says whom it goes with', async () => {
    await open('Constellation');
    expect(matches()).toBe('射手 白羊 狮子 水瓶 双子 天秤');
    const chosen = () =>
        stage.Root.Find('Wheel')?.Children.find((sign) => Math.abs(sign.Y) < 1 && sign.X > 0 && sign.Active);
    const first = chosen();
    // Seven signs on: scorpio. A finger's way of 200 is a turn of 30 degrees.
    for (let step = 0; step < 7; step++) await player.Drag('ConstellationCircle', { x: 0, y: -200 });
    await player.Wait(0.6);
    expect(matches()).toBe('巨蟹 天蝎 双鱼 摩羯 白羊 处女');
    expect(chosen()).not.toBe(first);
    await player.Read('天蝎座');
    // The sign above the chosen one.
    const above = stage.Root.Find('Wheel')?.Children.find((sign) => sign.Active && sign.Y > 100 && sign.X > 200);
    const at = above?.ToWorld({ x: 0, y: 0 });
    if (!at) throw new Error('the wheel is empty');
    stage.Pointer.Down(1, at.x, at.y);
    stage.Pointer.Up(1, at.x, at.y);
    await player.Wait(0.6);
    expect(chosen()).toBe(above);
    await player.Read('射手座');
    await player.Drag('ConstellationCircle', { x: 0, y: -130 });
    await player.Tap('PhoneMainView/BackBtn');
    await open('Constellation');
    expect(chosen()).toBeDefined();
});

test('the recorder records once what is worth it, and says once that it has', async () => {
    const { Progress } = C4DataMgr.Instance;
    const { LINGROOM_RECORDING, LINGROOM_HAS_RECORDED } = EC4ProgressDefine;
    await open('Recorder');
    await player.Tap('StartBtn');
    await player.Read('有什么好录的');
    await player.Tap('PhoneMainView/BackBtn');
    Progress.Add(LINGROOM_RECORDING);
    // As the room does when its recording is made.
    EventSingle.Instance.On(EventDefine.C4_START_RECORDING, null, () => Progress.Add(LINGROOM_HAS_RECORDED));
    await open('Recorder');
    await player.Tap('StartBtn');
    await player.Tap('PhoneBtn');
    await open('Recorder');
    await player.Read('文件已保存');
    await player.Wait(1);
    expect([await player.Reads('文件已保存'), Progress.Has(LINGROOM_RECORDING)]).toEqual([false, false]);
    await player.Tap('StartBtn');
    await player.Read('已经录制过');
});

/** Leafs through the whole book: what is won on each page, and what is new. */
async function leaf() {
    const pages: string[] = [];
    for (;;) {
        const marks = await Promise.all(['New1', 'New2', 'New3'].map((mark) => player.Sees(mark)));
        const count = stage.Root.Find('CurrentNumLabel')?.GetComponent(UILabel)?.Text;
        pages.push(`${count}${marks.includes(true) ? ' new' : ''}`);
        if (!(await player.CanTap('RightBtn'))) return pages;
        await player.Tap('RightBtn');
    }
}

test('the sticker book opens on the newest sticker, and nothing in it is new afterwards', async () => {
    const ads = AdDataMgr.Instance;
    ads.UnlockSticker();
    StoryDataMgr.Instance.WatchStoryGroup(`${StoryDefine.STORY_13}`);
    await player.Tap('PhoneMainView/IllustratedBook');
    await player.See('IllustratedApplicationView');
    const roles = IllustratedRoleTableRepository.Instance.GetAll();
    const role = roles.find(({ Stickers }) => Stickers.includes(ads.LastUnlockSticker));
    await player.Read(`${role?.RoleName.ToLocalString()}`);
    // The book unfolds.
    await player.Wait(0.2);
    while (await player.CanTap('LeftBtn')) await player.Tap('LeftBtn');
    expect((await leaf()).sort()).toEqual(['0', '0', '0', '0', '1 new']);
    await player.Tap('IllustratedApplicationView/BackBtn');
    await player.Tap('PhoneMainView/IllustratedBook');
    expect((await leaf()).sort()).toEqual(['0', '0', '0', '0', '1']);
});

async function OpenLastPage() {
    await player.Tap('PhoneMainView/IllustratedBook');
    for (let page = 1; page < 5; page++) await player.Tap('RightBtn');
}

test('nobody can recall the fifth name before 安婕 has said it', async () => {
    const look = async () => {
        await OpenLastPage();
        const isKnown = await player.Reads('萌梦');
        await player.Tap('IllustratedApplicationView/BackBtn');
        return isKnown;
    };
    expect(await look()).toBe(false);
    StoryDataMgr.Instance.WatchStoryGroup(`${StoryDefine.STORY_13}`);
    expect(await look()).toBe(true);
});

test('the fifth face stays hidden until the mirror has shown it', async () => {
    const face = async () => {
        await OpenLastPage();
        await player.Wait(1);
        const picture = stage.Root.Find('RoleSprite')?.GetComponent(Sprite)?.Frame?.Piece;
        await player.Tap('IllustratedApplicationView/BackBtn');
        return JSON.stringify(picture);
    };
    const hidden = await face();
    StoryDataMgr.Instance.WatchStoryGroup(`${StoryDefine.STORY_13}`);
    expect(await face(), 'a name is not a face').toBe(hidden);
    StoryDataMgr.Instance.WatchStoryGroup(`${StoryDefine.STORY_47}`);
    expect(await face()).not.toBe(hidden);
});

test('a full book gets its medal once, without a leaderboard too, and opens from the title', async () => {
    const ads = AdDataMgr.Instance;
    while (!ads.HasAllStickers) ads.UnlockSticker();
    await player.Tap('PhoneMainView/IllustratedBook');
    await player.Read('恭喜你集齐了15枚贴纸');
    await player.Wait(5);
    expect(await player.Sees('MedalGroupNode')).toBe(false);
    await player.Tap('MedalBtn');
    await player.Read('恭喜你集齐了15枚贴纸');
    await player.Tap('CloseMadalBtn');
    await player.Wait(2);
    await player.Restart();
    await player.Tap('IllustrationBtn');
    await player.See('IllustratedApplicationView');
    await player.Wait(1);
    expect(await player.Sees('MedalGroupNode')).toBe(false);
    await player.Tap('RuleBtn');
    await player.Read('长期有效中');
    await player.Tap('CloseRuleBtn');
    await player.Tap('IllustratedApplicationView/BackBtn');
    await player.See('StartBtn');
    expect(await player.Sees('PhoneFrameImgNode')).toBe(false);
});

test('the notepad tells again what was said, once, and leads back to the phone', async () => {
    await player.Tap('PhoneMainView/Notepad');
    await player.See('PhoneNotepadView');
    await player.Wait(0.5);
    const last = StoryTableRepository.Instance.GetByPk(WatchedRows().at(-1)?.Id ?? 0);
    await player.Read(`${last?.Content.ToLocalString()}`);
    await player.Drag('ItemListScrollView', { x: 0, y: -250 });
    await player.Tap('PhoneNotepadView/CloseBtn');
    await player.See('PhoneMainView/Notepad');
});

test('who is called hears it ring until the call is taken, and each call anew', async () => {
    await player.Tap('PhoneMainView/CloseBtn');
    const answered = vi.fn();
    EventSingle.Instance.On(EventDefine.PHONE_ANSWER_CALL, null, answered);
    const { UI } = new NodeContext();
    for (const calls of [1, 2]) {
        UI.OpenAsync(UIKeys.PhoneMainView, { app: ApplicationDefine.IncomingCall });
        await player.Read('等待接听..');
        await player.Wait(3);
        await player.Tap('AnswerBtn');
        await player.Read('通话中..');
        expect([answered.mock.calls.length, await player.Sees('AnswerBtn')]).toEqual([calls, false]);
        UI.Close(UIKeys.PhoneMainView);
    }
});
