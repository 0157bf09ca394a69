import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { stage } from '../src/engine/Engine';
import { OpenNear } from '../src/game/flow/Navigation';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C2DataMgr } from '../src/state/C2DataMgr';
import { EC2ProgressDefine } from '../src/state/C2Progress';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartChapter2 } from './player/StartChapter2';
import { Hold, Listen } from './player/Steps';
import { PackSuitcase, TakeTriangle } from './walks/AnRoom';
import { Chapter2 } from './walks/Chapter2';

const has = (flag: EC2ProgressDefine) => C2DataMgr.Instance.Progress.Has(flag);

async function start(...told: string[]) {
    const player = await StartChapter2(PageKeys.AnRoom, UIKeys.C2AnRoom_W2, ['12', '13', ...told]);
    await Listen(player);
    return player;
}

test('two medicines, a rumour, and the leaflet that tells them apart', async () => {
    const player = await start('14_1', '14_2');
    expect(AppDataMgr.Instance.NeedFreezeMap).toBe(true);
    await Chapter2.TakeTwoMedicines.Do(player);
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_36, ItemDefine.ITEM_38)).toBe(true);
    await Hold(player, ItemDefine.ITEM_39);
    await player.GoTo('C2AnRoom_W2');
    await player.Tap('DrawerBtn');
    await player.Tap('DrawerDoorBtn');
    await player.Read('被锁上的玻璃柜');
    await Chapter2.ReadLeaflet.Do(player);
    await Listen(player);
    expect([AppDataMgr.Instance.NeedFreezeMap, has(EC2ProgressDefine.ANW2_DRAWER_UNLOCK)]).toEqual([false, true]);
    await player.GoTo('C2AnRoom_W2');
    await player.Tap('DrawerBtn');
    await player.Tap('DrugBtn');
    expect(await player.CanTap('DrugBtn')).toBe(false);
    await player.Tap('BackBtn');
    expect(await player.CanTap('DrugBtn')).toBe(true);
    await player.Close();
});

test('the first medicine starts a rumour: half a film, which must be seen before the phone is put away', async () => {
    const player = await start();
    await player.Take('MedicineBtn');
    await Listen(player);
    await player.Read('深夜后巷');
    await player.Tap('ShowDetailBtn');
    await player.See('ReplayBtn', 12);
    await player.Tap('ReplayBtn');
    await player.Wait(1);
    await player.Tap('CloseDrugVideoBtn');
    await player.Tap('PhoneMainView/CloseBtn');
    await player.Read('视频从中间开始');
    await Listen(player);
    await player.Tap('PhoneBtn');
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Tap('ReplyBtn');
    await player.Read('现在没有要发布的东西');
    await player.Close();
});

test('the wardrobe is danced open, the mat wired, its song danced into the safe', async () => {
    const player = await start('14_1', '14_2', '15', '16_2');
    await player.GoTo('C2AnRoom_W1');
    await player.Tap('ClothBtn');
    await player.Tap('ClothBtn');
    await player.Tap('CommonPopupView/CloseBtn');
    await player.Tap('DoorLockBtn');
    // A dance that is broken off begins anew.
    for (const step of ['Crouch', 'Jump', 'StepLeft', 'StepLeft', 'Crouch']) await player.Tap(step);
    await player.Tap('BackBtn');
    await player.Tap('DoorLockBtn');
    await player.Tap('StepRight');
    expect(has(EC2ProgressDefine.ANW1_DOOR_UNLOCK)).toBe(false);
    await Chapter2.OpenWardrobe.Do(player);
    expect(await player.Sees('C2AnRoom_W1DoorLock')).toBe(false);
    expect(await player.CanTap('DanceBtn')).toBe(false);
    await player.Drag('DoorBtn', { x: -290, y: 0 });
    await player.Wait(1);
    expect(await player.CanTap('DanceBtn')).toBe(true);
    await Chapter2.LinkDanceMat.Do(player);
    expect(has(EC2ProgressDefine.HAS_LINK_DANCE_RUG)).toBe(true);
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.GoTo('C2AnRoom_W2');
    await player.Wait(1);
    const { x, y } = stage.Root.Find('LineBtn')?.ToWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
    stage.Pointer.Down(1, x, y);
    stage.Pointer.Up(1, x, y);
    await player.Read('去电视上点首歌');
    await player.Tap('TVBtn');
    await player.Read('请选择要播放的音乐');
    await player.Tap('Elise');
    await player.Read('快去播放吧');
    await player.Tap('BlanketBtn');
    await player.Tap('StartBtn');
    await player.Wait(20);
    await player.Tap('BackBtn');
    await player.Read('请选择要播放的音乐');
    await Chapter2.OpenSafe.Do(player);
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.See('ITEM_37');
    await player.Close();
});

test('a lock that was left open by whoever was killed just then closes by itself', async () => {
    const player = await start('14_1', '14_2', '15', '16_2');
    await Hold(player, ItemDefine.ITEM_35);
    ItemService.Instance.UseItem(ItemDefine.ITEM_35);
    for (const [lock, flag] of [
        [UIKeys.C2AnRoom_W1DoorLock, EC2ProgressDefine.ANW1_DOOR_UNLOCK],
        [UIKeys.C2AnRoom_W2ConnectLine, EC2ProgressDefine.HAS_LINK_DANCE_RUG],
        [UIKeys.C2AnRoom_W3CabinetBox, EC2ProgressDefine.HAS_UNLOCK_ANW3_CABINET_BOX],
    ] as const) {
        C2DataMgr.Instance.Progress.Add(flag);
        OpenNear(lock);
        await player.See(lock.name);
        await player.Wait(1);
        expect(await player.Sees(lock.name), lock.name).toBe(false);
    }
    await player.Close();
});

test('the mountain box keeps its figures, and gives a triangle once', async () => {
    const player = await start();
    await player.GoTo('C2AnRoom_W1');
    await player.Tap('BoxBtn');
    await player.TurnTo('Tile1', '4');
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Read('4');
    await TakeTriangle(player);
    await player.Tap('BackBtn');
    await player.Tap('BoxBtn');
    expect(await player.Sees('C2AnRoom_W1BoxLock')).toBe(false);
    await player.Close();
});

test('half a glass triangle makes the lamp whole, also a dark one, and whole it stays lit', async () => {
    const player = await start();
    await player.GoTo('C2AnRoom_W1');
    await player.Tap('GlobeBtn');
    await player.Tap('GlueBtn');
    await player.Read('即化');
    await player.Tap('CommonRightView/PhoneBtn');
    await player.Tap('PhoneMainView/Camera');
    await player.Read('原件就在眼前');
    await player.Tap('PhoneMainView/CloseBtn');
    await player.Tap('CommonPopupView/CloseBtn');
    await player.Take('FragmentBtn');
    await player.GoTo('C2AnRoom_W2');
    await player.Use('ITEM_56', 'DefaultFragBtn');
    await player.See('FragmentSwitchOn');
    await player.Tap('LeftLightBtn');
    await player.Tap('RightLightBtn');
    expect(has(EC2ProgressDefine.HAS_OPEN_ANW2_LIGHT)).toBe(true);
    await player.Read('谁挨着谁都有讲究');
    C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.ANW3_CABINET_UNLOCK);
    await player.Tap('LeftLightBtn');
    await player.Read('就是跟这三盏灯学的');
    await player.Close();
});

test('who seeks 20 kg hears of each heavy thing what it lacks; who leaves the packed suitcase at once has it', async () => {
    const player = await start('14_1', '14_2', '15', '16_2', '19');
    for (const [wall, thing, remark] of [
        ['C2AnRoom_W2', 'Dumbbells', '还差得远'],
        ['C2AnRoom_W3', 'Iron', '飞艇就跑了'],
        ['C2AnRoom_W1', 'Bag', '拎着轻'],
        ['C2AnRoom_W1', 'SuitcaseBtn', '装满了，正好20公斤'],
    ]) {
        await player.GoTo(wall);
        await player.Tap(thing);
        await player.Read(remark);
    }
    await player.Tap('BackBtn');
    await PackSuitcase(player);
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.See('ITEM_30');
    await player.Close();
});

test('the cabinet counts the buttons that it lacks', async () => {
    const player = await start();
    await Hold(player, ItemDefine.ITEM_59);
    await player.GoTo('C2AnRoom_W3');
    await player.Tap('CabinetBtn');
    await player.Tap('Triangle2Btn');
    await player.Read('2个按钮缺失');
    await player.Use('ITEM_59', 'Triangle1Btn');
    await player.Tap('Triangle2Btn');
    await player.Read('还缺1个按钮');
    await player.Close();
});

test('the robot brings a coin, and what it hid of the display comes back when the wall is left', async () => {
    const player = await start('14_1', '14_2', '15', '16_2');
    await player.GoTo('C2AnRoom_W1');
    EventSingle.Instance.Dispatch(EventDefine.START_CLEANER);
    await player.Wait(1);
    expect(await player.Sees('RightBtn')).toBe(false);
    await player.Tap('HomeBtn');
    await Listen(player);
    await player.GoTo('C2AnRoom_W1');
    EventSingle.Instance.Dispatch(EventDefine.START_CLEANER);
    await player.See('ItemDetailsView', 12);
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.See('ITEM_29');
    await player.See('RightBtn');
    EventSingle.Instance.Dispatch(EventDefine.START_CLEANER);
    await player.Wait(7);
    expect(await player.Sees('Coin')).toBe(false);
    await player.Wait(1);
    await player.Read('早扫干净了');
    await player.Close();
});
