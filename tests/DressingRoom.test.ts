import { expect, test } from 'vitest';
import { ItemDefine, TargetDefine } from '#numbers';
import { host, stage } from '../src/engine/Engine';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C3DataMgr } from '../src/state/C3DataMgr';
import { EC3ProgressDefine as Done } from '../src/state/C3Progress';
import { ChapterType } from '../src/state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import type { UIKey } from '../src/view/UIKey';
import { UIKeys } from '../src/view/UIKeys';
import { BrowserHands } from './player/BrowserHands';
import { SaveAt } from './player/Saves';
import { StartIn } from './player/StartIn';
import { Hold, Listen } from './player/Steps';
import { Dress, Fingerprint } from './walks/DressingRoom';
import { PlayOn } from './walks/Story';

const has = (...flags: Done[]) => flags.every((flag) => C3DataMgr.Instance.Progress.Has(flag));
const picked = (...items: ItemDefine[]) => ItemService.Instance.HasPick(...items);

const { C3DressingRoom_W1, C3DressingRoom_W2 } = UIKeys;
/** All that is told before her trousers are cut. */
const beforeDress = ['24_1', '24_2', '25', '26_1', '26_2'];

/** At a wall of the dressing room, after its first dialogue, those stories and those achievements. */
function start(wall: UIKey, told: readonly string[] = [], ...flags: readonly Done[]) {
    const past = () => {
        for (const flag of [Done.HAS_WATCH_CHAPTER_TITLE, ...flags]) C3DataMgr.Instance.Progress.Add(flag);
    };
    return StartIn(ChapterType.Chapter3, PageKeys.DressingRoom, { wall, told: ['22', '23', ...told], past });
}

test('cloth of a wrong size is lost, and is cut anew until it fits', async () => {
    const player = await start(C3DressingRoom_W2, [], Done.DRESSING_WHITE_BOX_UNLOCK, Done.HAS_UNLOCK_LINE);
    const hole = 'C3DressingRoom_W1Ceiling/CeilingBtn';
    const cut = async (steps: number) => {
        await player.GoTo('C3DressingRoom_W2');
        await player.Tap('WhiteBoxBtn');
        await player.Tap('RolledClothBtn');
        await player.Drag('StepSlider/Scissors', { x: -900, y: 0 });
        await player.Drag('StepSlider/Scissors', { x: 80 * steps, y: 0 });
        await player.Take('ConfirmBtn');
        await player.GoTo('C3DressingRoom_W1');
        await player.Tap('C3DressingRoom_W1/CeilingBtn');
        await player.Use('ITEM_67', hole);
    };
    await player.Tap('WhiteBoxBtn');
    await player.Tap('RolledClothBtn');
    await player.Read('先去量量那个洞');
    await player.Tap('BackBtn');
    await player.Take('LineBtn');
    await player.GoTo('C3DressingRoom_W1');
    await player.Tap('C3DressingRoom_W1/CeilingBtn');
    await player.Use('ITEM_66', hole);
    await player.GoTo('C3DressingRoom_W2');
    await player.Tap('WhiteBoxBtn');
    await player.Tap('RolledClothBtn');
    await player.Tap('ConfirmBtn');
    await player.Read('一格也没剪');
    await cut(4);
    await player.Read('得先上胶');
    await player.GoTo('C3DressingRoom_W2');
    await player.Tap('WhiteBoxBtn');
    await player.Tap('RolledClothBtn');
    await player.Read('先去天花板上比一比');
    await player.GoTo('C3DressingRoom_W1');
    await player.Tap('C3DressingRoom_W1/CeilingBtn');
    await Hold(player, ItemDefine.ITEM_65);
    await player.Use('ITEM_65', hole);
    await player.Use('ITEM_67', hole);
    await player.Read('剪小了');
    await cut(6);
    await player.Read('剪大了');
    expect(has(Done.DRESSING_W1_HAS_MEND_SKY)).toBe(false);
    await cut(5);
    await player.Read('天晴了');
    await player.Close();
});

test('her tools say when their time has not come, and a pressed bulb shines', async () => {
    const player = await start(C3DressingRoom_W2);
    const remarks = { ScissorBtn: '先量洞，再剪', YarnBtn: '先不穿针', LaceBtn: '手拉着手', Hanger: '它在等谁' };
    for (const [thing, remark] of Object.entries(remarks)) {
        await player.Tap(thing);
        await player.Read(remark);
    }
    C3DataMgr.Instance.Progress.Add(Done.DRESSING_W1_HAS_MEASURED);
    await player.Tap('ScissorBtn');
    await player.Read('布在白盒子里');
    await player.Tap('WhiteBoxBtn');
    const glow = () => stage.Root.Find('PearGlow')?.Opacity;
    expect(glow()).toBe(0);
    await player.Tap('Pear');
    await player.Wait(0.3);
    expect(glow()).toBe(255);
    await player.Tap('Round');
    expect(glow()).toBe(0);
    await player.Close();
});

test('the white box counts ten presses, and begins anew after ten that were wrong', async () => {
    const player = await start(C3DressingRoom_W2);
    await player.Tap('WhiteBoxBtn');
    const press = async (keys: string) => {
        for (const key of keys)
            await player.Tap(`C3DressingRoom_W2WhiteBox/${['Round', 'Long', 'Pear'][Number(key) - 1]}`);
        await player.Wait(1);
        return stage.Root.Find('Places')?.Children.filter(({ Name, Active }) => Name && Active).length;
    };
    expect([await press('1321'), await press('111111'), await press('13')]).toEqual([4, 0, 2]);
    await press('21231213');
    expect(has(Done.DRESSING_WHITE_BOX_UNLOCK)).toBe(true);
    await player.Close();
});

test('the bar of items: one can be dragged onto another, and below them a touch reaches the room', async () => {
    const player = await start(C3DressingRoom_W1);
    await Hold(player, ItemDefine.ITEM_65, ItemDefine.ITEM_67);
    await player.Drag('ITEM_65', 'ITEM_67');
    await player.Read('得涂在洞边上');
    stage.Pointer.Down(1, -720, -100);
    stage.Pointer.Up(1, -720, -100);
    await player.Read('演出服有伞');
    await player.Close();
});

test('whoever carries the sketch of the dress hears what has to come before it', async () => {
    const player = await start(C3DressingRoom_W2, ['24_1', '24_2', '25'], Done.DRESSING_W1_HAS_MEND_SKY);
    await Hold(player, ItemDefine.ITEM_114);
    for (const thing of ['LaceBtn', 'ScissorBtn', 'YarnBtn', 'SewingAreaBtn', 'JewelryCabinetBtn']) {
        await player.Tap(thing);
        await player.Read('先把她的后半句找回来');
        await player.Tap('Hanger');
        await player.Read('它在等谁');
    }
    await player.Close();
});

test('the manicure box tells letters in a wrong order from wrong letters', async () => {
    const player = await start(C3DressingRoom_W1);
    await player.Tap('ManicureBtn');
    const turnTo = async (letters: string) => {
        for (const [key, letter] of [...letters].entries()) await player.TurnTo(`Tile${key + 1}`, letter);
        await player.Wait(1);
    };
    await turnTo('TAL');
    expect(await player.Reads('坐错位子了')).toBe(false);
    await turnTo('TAR');
    await player.Read('坐错位子了');
    expect(has(Done.DRESSING_MANICURE_BOX_UNLOCK)).toBe(false);
    await player.Close();
});

test('a lock that has opened cannot be turned any more', async () => {
    const player = await start(C3DressingRoom_W1, [], Done.DRESSING_MANICURE_BOX_UNLOCK);
    await player.Tap('ManicureBtn');
    const before = [...C3DataMgr.Instance.Progress.DressingManicureBoxPwd];
    await player.Tap('Tile1');
    expect(C3DataMgr.Instance.Progress.DressingManicureBoxPwd).toEqual(before);
    await player.Tap('HandBtn');
    await player.Read('击个掌');
    await player.Close();
});

test('threads: pins are tapped or dragged, and who is killed as the last one falls has the tape', async () => {
    const player = await start(C3DressingRoom_W2);
    // Where the tape hangs down.
    stage.Pointer.Down(1, 524, 60);
    stage.Pointer.Up(1, 524, 60);
    await player.Tap('BackBtn');
    for (const pin of ['Pin1', 'Pin1', 'Pin1', 'Pin7']) await player.Tap(pin);
    await player.Drag('Pin3', { x: 40, y: -90 });
    await player.Wait(0.5);
    await player.Drag('Pin3', 'Pin9');
    expect(has(Done.HAS_UNLOCK_LINE)).toBe(false);
    await player.Tap('Pin5');
    await player.Tap('Pin11');
    expect(has(Done.HAS_UNLOCK_LINE)).toBe(true);
    expect(await player.CanTap('Pin5')).toBe(false);
    await player.Kill();
    await player.Continue();
    expect(picked(ItemDefine.ITEM_66)).toBe(true);
    expect(await player.CanTap('LineBtn')).toBe(false);
    await player.Close();
});

test('threads can be skipped for an ad', async () => {
    const player = await start(C3DressingRoom_W2);
    await player.Tap('LineBtn');
    await player.Tap('CloseRuleBtn');
    await player.Tap('SkipBtnCcNode');
    await player.See('ItemDetailsView');
    expect(picked(ItemDefine.ITEM_66)).toBe(true);
    await player.Close();
});

test('the whole posts are out: she gives her trousers at the tailor’s corner, also to whoever left before', async () => {
    const player = await start(C3DressingRoom_W1, ['24_1', '24_2', '25'], Done.PHONE_SUBMIT_RECORD);
    await player.See('DialogueView');
    await player.Kill();
    await player.Continue();
    await Listen(player);
    await player.See('C3DressingRoom_W2');
    await Listen(player);
    expect(picked(ItemDefine.ITEM_74)).toBe(true);
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_25);
    await player.Kill();
    await player.Continue();
    await player.Wait(2);
    expect(await player.Sees('DialogueView')).toBe(false);
    await player.Close();
});

test('a remark makes way for the lock at the foot of a close-up', async () => {
    const player = await start(C3DressingRoom_W1, [...beforeDress, '27_1', '27_2', '27_3']);
    await player.Tap('MakeUpBoxBtn');
    await player.Tap('C3DressingRoom_W1MakeUpBox/TipBtn');
    await player.Tap('Tile1');
    await player.Read('箱子上画着小杯');
    const [remark, tile] = ['DialogOpacity', 'Tile1'].map((name) => stage.Root.Find(name)?.WorldBox);
    expect(remark?.y).toBeGreaterThan((tile?.y ?? 0) + (tile?.height ?? 0));
    await player.Close();
});

test('who leaves between the repaired pipes and the leaked posts finds the message all the same', async () => {
    const player = await start(C3DressingRoom_W1, ['24_1', '24_2'], Done.FANGROOM_WATER_PIPE_HAS_CONNECTED);
    await player.Wait(1);
    const { State, NewMessage } = PhoneDataMgr.Instance;
    expect([State, NewMessage]).toEqual([PhoneState.Bullying, true]);
    await player.OpenApp('ChatRoom');
    await player.Tap('PhoneMainView/CloseBtn');
    await Listen(player);
    await player.Tap('WebImgView/TipBtn');
    await player.Read('可截图只有半截');
    // It lies over the phone's frame, not over the newest line.
    const [remark, cross] = ['DialogOpacity', 'CloseWebImgBtn'].map((name) => stage.Root.Find(name)?.WorldBox);
    expect(remark?.y).toBeGreaterThan((cross?.y ?? 0) + (cross?.height ?? 0));
    await player.Tap('CloseWebImgBtn');
    await player.PutAway();
    await Listen(player);
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_23);
    await player.Close();
});

test('the sewing table says what is next, and sends nobody to look for what they carry', async () => {
    const player = await start(C3DressingRoom_W2, beforeDress);
    for (const item of [ItemDefine.ITEM_70, ItemDefine.ITEM_71, ItemDefine.ITEM_72, ItemDefine.ITEM_73]) {
        await Hold(player, item);
    }
    await player.Tap('SewingAreaBtn');
    await player.Tap('BoxBtn');
    await player.Read('料还不齐');
    expect(await player.Sees('LaceNode')).toBe(false);
    for (const item of [ItemDefine.ITEM_74, ItemDefine.ITEM_75]) await Hold(player, item);
    await player.Tap('BoxBtn');
    await player.Read('铺到垫子上');
    await player.Use('ITEM_71', 'BoxBtn');
    await player.Read('要装到缝纫机上');
    await player.Use('ITEM_70', 'BoxBtn');
    await player.Read('剪刀先歇着');
    await player.Use('ITEM_72', 'WireBtn');
    await player.Read('布先铺在垫子上');
    await player.Use('ITEM_72', 'BoxBtn');
    expect(await player.Sees('LaceNode')).toBe(true);
    await player.Close();
});

test('whoever takes the hanger’s star for the chain is sent to the cabinet, until they have it', async () => {
    const player = await start(C3DressingRoom_W2, beforeDress);
    await player.Tap('Hanger');
    await player.Read('首饰柜上也有一颗');
    await Hold(player, ItemDefine.ITEM_73);
    await player.Tap('Hanger');
    await player.Read('它在等谁');
    await player.Close();
});

test('the dress: a machine that is left runs on, and the picture finishes it', async () => {
    const player = await start(C3DressingRoom_W2, beforeDress, Done.SEWING_STEP1, Done.SEWING_STEP2);
    await player.Tap('SewingAreaBtn');
    await player.Tap('DuringSewBtn');
    await player.Kill();
    await player.Continue();
    await player.Tap('BackBtn');
    expect(has(Done.SEWING_MACHINE_WORKING)).toBe(true);
    await player.Tap('SewingAreaBtn');
    await player.See('CommonPopupView');
    expect(has(Done.SEWING_STEP3)).toBe(false);
    await player.Tap('CommonPopupView/CloseBtn');
    await player.Read('别看');
    expect(has(Done.SEWING_STEP3)).toBe(true);
    await player.Close();
});

test('whoever leaves over the map while the dress is shown has finished it', async () => {
    const player = await start(C3DressingRoom_W2, beforeDress, Done.SEWING_STEP1, Done.SEWING_STEP2);
    for (const page of [PageKeys.DressingRoom, PageKeys.FangRoom]) AppDataMgr.Instance.UnlockPageNotNew(page);
    AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_25;
    await player.Tap('SewingAreaBtn');
    await player.Tap('DuringSewBtn');
    await player.See('CommonPopupView');
    await player.Tap('MapBtn');
    await player.Tap('MapView/FangRoom');
    await player.See('C3FangRoom_W1');
    expect([has(Done.SEWING_STEP3), AppDataMgr.Instance.CurrentTargetId]).toEqual([true, TargetDefine.Target_25]);
    await player.Travel('DressingRoom');
    await player.GoTo('C3DressingRoom_W2');
    await player.Read('别看');
    await player.Close();
});

test('whoever left during the film of the dress sees it all the same, and only once', async () => {
    const player = await start(C3DressingRoom_W2, [...beforeDress, '27_1'], Done.SEWING_STEP3);
    await player.See('C3DressingRoom_W2Video');
    await player.Read('太合身了', 40);
    await player.Kill();
    await player.Continue();
    await player.Read('太合身了');
    await player.Close();
});

test.each([
    ['the ceiling', C3DressingRoom_W1, ['24_1'], Done.DRESSING_W1_HAS_MEND_SKY, 'C3FangRoom_W1'],
    ['the gift', C3DressingRoom_W2, [...beforeDress, '27_1', '27_2'], Done.SEWING_STEP3, 'C3FangRoom_W2GiftCabinet'],
])('whoever closes the game after the last word about %s is led upstairs when they continue', async (...one) => {
    const [, wall, told, flag, upstairs] = one;
    const player = await start(wall, told, flag);
    host.system.events.Emit('hide');
    await player.Restart();
    await player.Continue();
    await player.See(upstairs);
    await player.Close();
});

test('cutting: half a table cloth is whole again after a break, and a finished piece is not', async () => {
    const player = await start(C3DressingRoom_W2, beforeDress, Done.SEWING_STEP1);
    await Hold(player, ItemDefine.ITEM_70);
    await player.Tap('SewingAreaBtn');
    await player.Tap('BoxBtn');
    await player.Read('剪刀，该你上场了');
    await player.Use('ITEM_70', 'BoxBtn');
    await player.Drag('PantsStart', { x: 100, y: 0 });
    await player.Wait(2);
    await player.Tap('ClothStart1');
    await player.Tap('ClothStart2');
    await player.Wait(2);
    expect([await player.Sees('ClothStart1'), await player.Sees('ClothStart2')]).toEqual([false, true]);
    await player.Kill();
    await player.Continue();
    expect([await player.Sees('ClothStart1'), await player.Sees('ClothStart2')]).toEqual([true, true]);
    await player.Tap('BackBtn');
    await Dress.SewDress.Do(player);
    await player.Read('别看');
    await player.Close();
});

test('a fingerprint: no tape before the dress is sewn, nor before powder and brush', async () => {
    const player = await start(C3DressingRoom_W1, [...beforeDress, '27_1', '27_2']);
    await player.Tap('BottleBtn');
    await player.Read('★的水壶，落满了灰');
    await Hold(player, ItemDefine.ITEM_68);
    await player.Use('ITEM_68', 'BottleBtn');
    await player.Read('方纺还等着她的裙子');
    await player.Close();
    const late = await start(C3DressingRoom_W1, [...beforeDress, '27_1', '27_2', '27_3']);
    await Hold(late, ItemDefine.ITEM_68);
    await late.Tap('BottleBtn');
    await late.Use('ITEM_68', 'FingerPrintBtn');
    await late.Read('先让指纹现形');
    await Fingerprint.OpenMakeupBox.Do(late);
    await Fingerprint.LiftFingerprint.Do(late);
    expect(picked(ItemDefine.ITEM_69)).toBe(true);
    await late.Close();
});

test('threads and scissors with a real pointer, in a window smaller than a phone', async () => {
    const { hands, player } = await BrowserHands.Start();
    await hands.Remember(await SaveAt('CutCloth'));
    await player.Continue();
    await PlayOn(player, 'MendCeiling');
    await hands.Remember(await SaveAt('SewDress'));
    await player.Continue();
    await Dress.SewDress.Do(player);
    await player.Read('别看');
    expect(hands.errors).toEqual([]);
    await player.Close();
});
