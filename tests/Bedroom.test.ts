import { afterEach, expect, test } from 'vitest';
import { ItemDefine, TargetDefine } from '#numbers';
import { StoryDefine } from '../src/data/StoryDefine';
import { stage } from '../src/engine/Engine';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { GuidanceDataMgr, NewGameGuideStep } from '../src/state/GuidanceDataMgr';
import { PhoneDataMgr } from '../src/state/PhoneDataMgr';
import { BrowserHands } from './player/BrowserHands';
import type { Player } from './player/Play';
import { StartAt } from './player/Saves';
import { StartWithPhone } from './player/StartWithPhone';
import { Hold, Listen } from './player/Steps';
import { PlayOn } from './walks/Story';

let player: Player;
afterEach(() => player.Close());

test('the tutorial leads before the second wall, and leaves the player with a target', async () => {
    player = await StartAt('PowerUp');
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_1);
    for (const part of ['C1Bedchamber_W2', 'LeftBtn', 'TaskCircleButton']) await player.See(part);
});

test('who has just woken up may look round; only who does not get on is led, and any touch goes where it was aimed', async () => {
    player = await StartAt('WakeUp');
    const isLed = () => player.Sees('GuidanceView/ShapeOval');
    const lookRound = async () => {
        for (const [thing, words] of [
            ['Poster1Btn', '电影海报'],
            ['GiftBtn', '兔子有只眼睛'],
            ['ExpressBoxBtn', '胶带粘得太牢了'],
        ] as const) {
            await player.Tap(thing);
            await player.Read(words);
            await player.Wait(10);
            expect(await isLed()).toBe(false);
        }
    };
    while (!(await player.CanTap('Poster1Btn'))) await Listen(player);
    await lookRound();
    await lookRound();
    await player.Wait(5);
    expect(await isLed()).toBe(true);
    const { x, y, width, height } = stage.Root.Find('GiftBtn')?.WorldBox ?? stage.Root.WorldBox;
    stage.Pointer.Down(1, x + width / 2, y + height / 2);
    stage.Pointer.Up(1, x + width / 2, y + height / 2);
    await player.Read('兔子有只眼睛');
    expect(await isLed()).toBe(false);
    await player.Tap('DoorBtn');
    await Listen(player);
    await player.GoTo('C1Bedchamber_W2');
    await player.Wait(60);
    expect(await isLed(), 'the hanger is for the player to find').toBe(false);
    await player.Tap('ClothesHangerBtn');
    await Listen(player);
    await player.Wait(60);
    expect(await isLed()).toBe(false);
    await player.Wait(40);
    await player.Read('遇到难题没有头绪');
    await player.Tap('ShapeOval');
    await player.See('CommonHintView');
});

test('who comes with the crank before they have touched the hanger hears of it while it still hangs there', async () => {
    player = await StartAt('WakeUp');
    while (!(await player.CanTap('DoorBtn'))) await Listen(player);
    await player.Tap('DoorBtn');
    await Listen(player);
    await player.GoTo('C1Bedchamber_W2');
    await Hold(player, ItemDefine.ITEM_2);
    await player.Use('ITEM_2', 'JoystickSwitchOff');
    await player.Read('那边挂着一只衣架');
    await Listen(player);
    await player.Take('ClothesHangerBtn');
    expect(GuidanceDataMgr.Instance.NewGameStep).toBe(NewGameGuideStep.TIP);
});

test('the opening with a real pointer in a browser', async () => {
    const browser = await BrowserHands.Start();
    player = browser.player;
    await PlayOn(player, 'PowerUp');
    for (const part of ['C1Bedchamber_W2', 'LeftBtn', 'TaskCircleButton']) await player.See(part);
    expect(browser.hands.errors).toEqual([]);
});

test('who leaves for the title in the middle of a dialogue comes back to it', async () => {
    player = await StartAt('WakeUp');
    await player.Read('这不是我的房间');
    await player.Tap('HomeBtn');
    await player.Wait(0.5);
    await player.Tap('Alert/LeftBtn');
    await player.See('LoginView');
    expect(await player.Sees('DialogueView')).toBe(false);
    await player.Tap('ContinueBtn');
    await player.Read('这不是我的房间');
    await PlayOn(player, 'PowerUp');
    expect(GuidanceDataMgr.Instance.NewGameStep).toBe(NewGameGuideStep.TIP);
});

/** Presses the button when the handle is seen so far along its track. */
async function stopAt(from: number, to: number) {
    await player.Watch('GameHandle', ({ x }) => (x + 400) / 720 >= from && (x + 400) / 720 <= to);
    await player.Tap('MatchBtn');
}

test('the hanger lifts the latch at the right moment, and a missed one costs a heart', async () => {
    player = await StartAt('PowerUp');
    await Hold(player, ItemDefine.ITEM_7);
    await player.Tap('RightBtn');
    await player.Tap('DoorBtn');
    await player.Tap('LockAreaBtn');
    await player.Read('房门从外面锁住了');
    await player.Use('ITEM_7', 'LockAreaBtn');
    await player.Read('神秘的【爱豆值】');
    const waiting = stage.Root.Find('GameHandle')?.X;
    await player.Wait(1);
    expect(stage.Root.Find('GameHandle')?.X, 'nothing slides behind a card').toBe(waiting);
    await player.Tap('RoundShapeRect');
    await player.Tap('MatchBtn');
    await player.Read('格子还没亮');
    await player.See('Lit');
    await stopAt(0.3, 0.5);
    await player.Wait(1);
    const stopped = (stage.Root.Find('GameHandle')?.X ?? 0) / 720;
    expect(stopped > 0.28 && stopped < 0.52, 'the player sees where it was stopped').toBe(true);
    await player.Tap('Alert/RightBtn');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(4);
    await player.Read('余额告急');
    await player.Tap('ShapeOval');
    expect(GuidanceDataMgr.Instance.NewGameStep).toBe(NewGameGuideStep.END);
    await stopAt(0.79, 0.85);
    expect(C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED)).toBe(true);
    await player.Tap('BackBtn');
    await player.Tap('DoorBtn');
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Wait(4);
    expect(C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE)).toBe(true);
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_0);
});

test('a remark is over where the next touch leads, but one that comes with a close-up stays', async () => {
    player = await StartAt('PowerUp');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE);
    await player.GoTo('C1Bedchamber_W1');
    await player.Tap('Poster1Btn');
    await player.Read('电影海报');
    // It has had its shortest time.
    await player.Wait(1.5);
    await player.Tap('ExpressBoxBtn');
    expect(await player.Reads('电影海报')).toBe(false);
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('CabinetBtn');
    await player.Tap('C1Bedchamber_W4Cabinet/CabinetBtn');
    await player.Wait(0.6);
    expect(await player.Reads('这上面的图案')).toBe(true);
});

test('the second wall gives what it offers, and remembers', async () => {
    player = await StartAt('PowerUp');
    for (const part of ['ClothesBtn', 'IronBtn', 'LaundryBtn']) await player.Take(part);
    await player.Tap('ClothesHangerBtn');
    await player.Read('衣架太高够不到');
    await player.Tap('JoystickSwitchOff');
    await player.Read('缺少摇杆');
    await player.Tap('DoorRightBtn');
    await player.Tap('IronBoardSwitchOff');
    await Hold(player, ItemDefine.ITEM_2);
    await player.Use('ITEM_2', 'JoystickSwitchOff');
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Take('ClothesHangerBtn');
    await player.See('ITEM_7');
    await player.See('JoystickNode');
    await player.See('IronBoardSwitchOn');
    for (const part of ['ClothesBtn', 'IronBtn', 'LaundryBtn', 'ClothesHangerBtn', 'IronBoardSwitchOff', 'ITEM_2']) {
        expect(await player.Sees(part)).toBe(false);
    }
});

test('something sharp opens the parcel, and half a cut does not', async () => {
    player = await StartAt('PowerUp');
    await Hold(player, ItemDefine.ITEM_1);
    await player.Tap('RightBtn');
    await player.Tap('ExpressBoxBtn');
    await player.Tap('LabelBtn');
    await player.Read('被划掉了');
    // Who pulls at the loose end hears what a tap says.
    await player.Drag('TapeEndBtn', { x: 200, y: 60 });
    await player.Read('胶带翘起个头');
    await player.Tap('EmptyBtn');
    await player.Read('胶带粘得太牢了');
    await player.Use('ITEM_1', 'EmptyBtn');
    await player.Tap('TapeEndBtn');
    await player.Wait(0.3);
    expect(await player.Reads('胶带翘起个头'), 'the blade is there already').toBe(false);
    await player.Drag('Knuckle', { x: 400, y: 0 });
    expect(await player.Sees('PickableBtn')).toBe(false);
    await player.Drag('Knuckle', { x: 60, y: 0 });
    await player.Take('PickableBtn');
    await player.See('ITEM_2');
});

test.each([
    ['wall 4', 'C1Bedchamber_W4', []],
    ['the door, seen from near', 'C1Bedchamber_W1', ['DoorBtn']],
    ['the balcony itself', 'C1Bedchamber_W2', ['WashingMachineBtn']],
])('a gust carries who has answered the rumour to the bin, from %s', async (_, wall, opened) => {
    player = await StartWithPhone();
    await player.GoTo(wall);
    for (const part of opened) await player.Tap(part);
    await player.Tap('PhoneBtn');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS);
    AppDataMgr.Instance.HoldMap('Photos');
    PhoneDataMgr.Instance.NeedPlayStoryGroupId = StoryDefine.STORY_8;
    await player.Tap('PhoneMainView/CloseBtn');
    await player.See('DialogueView');
    await Listen(player);
    await player.See('C1Bedchamber_W2');
    await player.PutAway();
    await player.Take('AshbinPaperBtn');
    await player.Read('弄清报纸内容');
    expect(await player.Sees('AshbinPaperBtn')).toBe(false);
    expect(await player.Sees('C1TransitionView')).toBe(false);
    expect(AppDataMgr.Instance.NeedFreezeMap).toBe(false);
});

test('an item is dragged out of the bar onto a thing, as well as chosen and tapped', async () => {
    player = await StartAt('PowerUp');
    await Hold(player, ItemDefine.ITEM_2, ItemDefine.ITEM_3);
    await player.Drag('ITEM_2', 'JoystickSwitchOff');
    await player.Wait(0.1);
    expect(ItemService.Instance.HasUse(ItemDefine.ITEM_2)).toBe(true);
    await player.Drag('ITEM_3', 'ClothesBtn');
    await player.Tap('ItemDetailsView/CloseBtn');
    expect([ItemService.Instance.HasUse(ItemDefine.ITEM_3), await player.Sees('FlyingIcon')]).toEqual([false, false]);
});
