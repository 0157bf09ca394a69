import { expect, test } from 'vitest';
import { ItemDefine, TargetDefine } from '#numbers';
import { stage } from '../src/engine/Engine';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C3DataMgr } from '../src/state/C3DataMgr';
import { EC3ProgressDefine } from '../src/state/C3Progress';
import { ChapterType } from '../src/state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartIn } from './player/StartIn';
import { Hold, Listen } from './player/Steps';
import { Chapter3 } from './walks/Chapter3';
import { ScrollTo } from './walks/FangRoom';

const has = (flag: EC3ProgressDefine) => C3DataMgr.Instance.Progress.Has(flag);

const { FANGROOM_WATER_PIPE_HAS_CONNECTED, FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT } = EC3ProgressDefine;
const { FANGROOM_W3_PC_HAS_LOGIN, FANGROOM_W3_PC_HAS_VALIDATE_FLOWER } = EC3ProgressDefine;

/** On that wall, with the posts leaked and answered as soon as the water runs. */
async function start(wall: 1 | 2 | 3 | 4, ...flags: readonly EC3ProgressDefine[]) {
    const player = await StartIn(ChapterType.Chapter3, PageKeys.FangRoom, {
        wall: UIKeys[`C3FangRoom_W${wall}`],
        told: ['22', '23', '24_1', '24_2', ...(flags.length ? ['25'] : [])],
        past: () => {
            for (const flag of flags) C3DataMgr.Instance.Progress.Add(flag);
        },
    });
    await Listen(player);
    return player;
}

test('valves can be tapped faster than they move, and lie where they were left', async () => {
    const player = await start(1);
    AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_22;
    await player.Tap('ScreenBtn');
    expect(await player.CanTap('Point3')).toBe(false);
    await player.Tap('MaskBtn');
    await player.Read('T形零件');
    await Hold(player, ItemDefine.ITEM_76);
    await player.Use('ITEM_76', 'MaskBtn');
    expect(await player.CanTap('Point3')).toBe(false);
    await player.Tap('MaskBtn');
    // Of two that are alike the second is chosen.
    const places = () => C3DataMgr.Instance.Progress.WaterPipes.slice(4, 6);
    const [red, green] = places();
    for (const point of [0, 4, 5]) await player.Tap(`Point${point}`);
    expect(places()).toEqual([green, red]);
    // Tapped twice, it is only let go.
    for (const point of [0, 0, 0, 5, 1, 6, 2, 7]) await player.Tap(`Point${point}`);
    await player.Kill();
    await player.Continue();
    expect(await player.Sees('MaskBtn')).toBe(false);
    // The valves lie in their places by colour, wherever each of them was before.
    await Chapter3.ConnectPipes.Do(player);
    expect(has(FANGROOM_WATER_PIPE_HAS_CONNECTED)).toBe(true);
    expect(PhoneDataMgr.Instance.State).toBe(PhoneState.Bullying);
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_0);
    await player.Tap('ScreenBtn');
    await player.See('C3FangRoom_W1Clock');
    await player.Close();
});

test('whoever turns away with the last valve hears the phone all the same', async () => {
    const player = await start(1);
    await Hold(player, ItemDefine.ITEM_76);
    ItemService.Instance.UseItem(ItemDefine.ITEM_76);
    // Only the last two have to change places.
    C3DataMgr.Instance.Progress.WaterPipes = [4, 8, 1, 2, 1, 2, 4, 8, 8, 4, 2, 1, 2, 4, 8, 1];
    await player.Tap('ScreenBtn');
    await player.Tap('Point13');
    await player.Tap('Point15');
    await player.Tap('BackBtn');
    await player.Tap('RightBtn');
    await player.Wait(1);
    expect([has(FANGROOM_WATER_PIPE_HAS_CONNECTED), PhoneDataMgr.Instance.State]).toEqual([true, PhoneState.Bullying]);
    await player.Close();
});

test('watered flowers stand open; a day has two turns in one go, and can pass again before it is over', async () => {
    const player = await start(1, FANGROOM_WATER_PIPE_HAS_CONNECTED);
    await player.Tap('ScreenBtn');
    for (const turns of [1, 3]) {
        await player.Wind('Clock', turns);
        await player.Read('一口气拧两圈');
        await player.Wait(3);
    }
    expect(await player.Sees('Xunyicao')).toBe(true);
    await player.Wind('Clock', 2);
    await player.Wait(1);
    await player.See('Yujinxiang');
    expect(await player.Sees('Xunyicao')).toBe(false);
    await player.Tap('ScreenBtn');
    await player.Wind('Clock', 2);
    await player.Wait(1);
    expect(await player.Sees('Yeqiangwei')).toBe(false);
    await player.Read('那就再过一天');
    expect(await player.Sees('Yelaixiang')).toBe(true);
    await player.Close();
});

test('the old computer says what was typed wrongly, and minds no blank', async () => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED);
    await player.Tap('PCBtn');
    await player.Tap('ComputerBtn');
    await player.Type('UserNameInputField', '方糖');
    await player.Tap('LoginBtn');
    await player.Read('再看一眼密码提示');
    for (const guess of ['poxkid', 'BoxKid ']) {
        await player.Tap('LoginPwdTipBtn');
        await player.Type('LoginPwdInputField', guess);
        await player.Tap('LoginHintBtn');
        await player.Read(guess === 'poxkid' ? 'poxkid' : 'BOXKID');
        expect(has(FANGROOM_W3_PC_HAS_LOGIN)).toBe(false);
    }
    await player.Tap('LoginPwdTipBtn');
    expect(await player.Sees('LoginHintPopupNode')).toBe(false);
    await player.Tap('LoginBtn');
    await player.Read('他们叫她什么');
    await player.Type('UserNameInputField', '方糖小姐 ');
    await player.Tap('LoginBtn');
    expect([has(FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT), has(FANGROOM_W3_PC_HAS_LOGIN)]).toEqual([true, true]);
    await player.Close();
});

test('the numbers of the photos outlive the program, but not a wrong answer', async () => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED, FANGROOM_W3_PC_HAS_LOGIN);
    await player.Tap('PCBtn');
    await player.Tap('ComputerBtn');
    await player.Tap('Load1Btn');
    for (const photo of [8, 3, 8]) await player.Tap(`Photo${photo}`);
    await player.Kill();
    await player.Continue();
    await player.Tap('ComputerBtn');
    await player.Tap('Load1Btn');
    expect(C3DataMgr.Instance.Progress.FlowerPwd).toEqual([0, 0, 2, 0, 0, 0, 0, 1]);
    await player.Tap('SortValidationBtn');
    await player.Read('开花的顺序搞错了');
    expect(C3DataMgr.Instance.Progress.FlowerPwd).toEqual([0, 0, 0, 0, 0, 0, 0, 0]);
    // The way back leads out of the question first.
    await player.Tap('BackBtn');
    expect(await player.Sees('Load1Btn')).toBe(true);
    await player.Close();
});

test('no remark about a post lies over the question that the next touch opens', async () => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED, FANGROOM_W3_PC_HAS_LOGIN);
    await player.Tap('PCBtn');
    await player.Tap('ComputerBtn');
    await player.Tap('News1');
    await player.Wait(2);
    expect(await player.Sees('DialogOpacity')).toBe(true);
    await player.Tap('Load1Btn');
    expect(await player.Sees('DialogOpacity')).toBe(false);
    await player.Close();
});

test('a finger that lands between two keys leaves the question open', async () => {
    const player = await start(
        3,
        FANGROOM_WATER_PIPE_HAS_CONNECTED,
        FANGROOM_W3_PC_HAS_LOGIN,
        FANGROOM_W3_PC_HAS_VALIDATE_FLOWER,
    );
    await player.Tap('PCBtn');
    await player.Tap('ComputerBtn');
    await ScrollTo(player, 'Load2Btn');
    await player.Tap('Load2Btn');
    for (const key of ['KeyB', 'KeyU', 'KeyS']) await player.Tap(key);
    const [left, right] = ['KeyS', 'KeyT'].map((key) => stage.Root.Find(key)?.WorldBox);
    const x = ((left?.x ?? 0) + (left?.width ?? 0) + (right?.x ?? 0)) / 2;
    stage.Pointer.Down(1, x, right?.y ?? 0);
    stage.Pointer.Up(1, x, right?.y ?? 0);
    await player.Read('BUS');
    await player.Close();
});

test.each([
    ['stirs for a lucky guess', [], false],
    ['opens for who has seen its photo', [FANGROOM_W3_PC_HAS_VALIDATE_FLOWER], true],
])('the music box %s', async (_, flags, isOpen) => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED, ...flags);
    await player.Tap('CDBtn');
    await player.Tap('Crank');
    await player.Read('曲子还没醒');
    for (const dial of ['Dial0', 'Dial0', 'Dial1', 'Dial1', 'Dial1', 'Dial1']) await player.Tap(dial);
    await player.Wait(1);
    expect([await player.Sees('LidOpen'), await player.CanTap('KeyBtn')]).toEqual([isOpen, isOpen]);
    await player.Read(isOpen ? '曲子醒了' : '曲子动了动，又睡了');
    await player.Close();
});

test('whoever leaves before a lock has opened finds it open', async () => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED);
    await player.Tap('RepairBoxBtn');
    for (const [key, letter] of [...'FACADE'].entries()) await player.TurnTo(`Key${key}`, letter);
    await player.Tap('BackBtn');
    await player.Tap('RepairBoxBtn');
    await player.Take('WrenchBtn');
    await player.Tap('BackBtn');
    await player.Use('ITEM_78', 'WoodGuitarBtn');
    await player.Read('别处还有六角螺丝吗');
    await player.GoTo('C3FangRoom_W4');
    await player.Tap('TapeBtn');
    await player.Use('ITEM_78', 'GlassBtn');
    await player.Tap('C3FangRoom_W4Tape/CloseBtn');
    await player.Tap('TapeBtn');
    await player.Take('TapeButton');
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_68)).toBe(true);
    await player.Close();
});

test('the leaf cabinet opens with one pull a wheel', async () => {
    const player = await start(2, FANGROOM_WATER_PIPE_HAS_CONNECTED);
    await player.Tap('CabinetBtn');
    const steps = [3, -3, 1, -2, 4, -1];
    for (const [key, step] of steps.entries()) await player.Drag(`Tile${key + 1}`, { x: 0, y: step * 36 });
    await player.Wait(1);
    expect(has(EC3ProgressDefine.FANGROOM_W2_CABINET_HAS_UNLOCKED)).toBe(true);
    await player.Close();
});

test('a game that goes on has the same cube in its hand, and two pulls turn it over', async () => {
    const player = await start(4, FANGROOM_WATER_PIPE_HAS_CONNECTED);
    await player.Tap('Cube2Btn');
    await player.Kill();
    await player.Continue();
    expect([await player.Sees('cube1Node'), await player.Sees('cube2Node')]).toEqual([false, true]);
    const shown = async () => [await player.Sees('Top2'), await player.Sees('Front2')];
    expect(await shown()).toEqual([false, false]);
    for (const _ of ['the top in front', 'the top above']) {
        await player.Drag('UIMagicCubeDrag', { x: 20, y: -150 });
        await player.Wait(0.5);
    }
    expect(await shown()).toEqual([true, true]);
    await player.Close();
});

test('whoever copies the first cube onto the drawer hears that it is not the one', async () => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED);
    C3DataMgr.Instance.Progress.GameDrawerPwd = [1, 0, 5, 2, 2, 4, 3, 1, 1];
    await player.Tap('DrawerBtn');
    await player.Tap('Cell8');
    await player.Read('第一个魔方');
    await player.Close();
});

test('whoever has found the whole posts is led to the chat only after a while without a touch', async () => {
    const player = await start(3, FANGROOM_WATER_PIPE_HAS_CONNECTED, FANGROOM_W3_PC_HAS_LOGIN);
    await Hold(player, ItemDefine.ITEM_80);
    await player.Tap('PCBtn');
    await player.Wait(40);
    await player.Tap('ComputerBtn');
    await player.Wait(40);
    expect(await player.Sees('GuidanceView')).toBe(false);
    await player.Wait(10);
    expect(await player.Sees('GuidanceView')).toBe(true);
    await player.Close();
});
