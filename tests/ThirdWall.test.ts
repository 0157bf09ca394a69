import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C2DataMgr } from '../src/state/C2DataMgr';
import { C2CakeRecipe, EC2ProgressDefine } from '../src/state/C2Progress';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartChapter2 } from './player/StartChapter2';
import { Hold, Listen } from './player/Steps';
import { Chapter2 } from './walks/Chapter2';

const has = (flag: EC2ProgressDefine) => C2DataMgr.Instance.Progress.Has(flag);

async function start(...told: string[]) {
    const player = await StartChapter2(PageKeys.AnRoom, UIKeys.C2AnRoom_W3, ['12', '13', ...told]);
    await Listen(player);
    return player;
}

test('rice balls, glass triangles, a seven of lamps and boiling water lead to the key of the drawer', async () => {
    const player = await start('14_1', '14_2');
    await player.Tap('ToyBtn');
    await player.Read('需要配套的工具');
    // Nobody reads about cakes before 安婕 has her medicine.
    await player.Tap('MagazineBtn');
    expect(await player.CanTap('Tile1')).toBe(false);
    await player.Tap('C2AnRoom_W3Magazine/TipBtn');
    await player.Read('没看到有药瓶');
    await Chapter2.TakePills.Do(player);
    // Without a button in hand the cabinet sends the player to look for both.
    for (let tries = 0; tries < 4 && !has(EC2ProgressDefine.ANW3_CABINET_UNLOCK); tries++) {
        await Chapter2.OpenCabinet.Do(player);
    }
    await Chapter2.TakeHammer.Do(player);
    await player.GoTo('C2AnRoom_W3');
    expect(await player.Sees('CabinetOpen')).toBe(true);
    await Chapter2.KnockOutBlock.Do(player);
    await Listen(player);
    expect(await player.Sees('GluedBlock')).toBe(false);
    await Chapter2.MeltGlue.Do(player);
    await Listen(player);
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_39)).toBe(true);
    await player.Close();
});

test('steps counted from 0 open the rice ball box too, and a slide that is left at once is forgotten', async () => {
    const player = await start('14_1', '14_2');
    await player.Tap('BoxBtn');
    for (const [day, way] of [2, 0, 1, -2, -3].entries()) await player.Drag(`Day${day + 1}`, { x: 0, y: 36 * way });
    await player.Tap('BackBtn');
    expect([...C2DataMgr.Instance.Progress.BoxSlidePassword]).not.toEqual([6, 4, 5, 2, 1]);
    await player.Tap('BoxBtn');
    for (const [day, way] of [2, 0, 1, -2, -3].entries()) await player.Drag(`Day${day + 1}`, { x: 0, y: 36 * way });
    await player.See('TriangleBtn');
    await player.Close();
});

test('the socket says what is missing, and the kettle is too hot to touch until the water boils', async () => {
    const player = await start('14_1', '14_2');
    await Hold(player, ItemDefine.ITEM_57, ItemDefine.ITEM_58, ItemDefine.ITEM_61, ItemDefine.ITEM_62);
    await player.Use('ITEM_57', 'PlugBtn');
    await player.Read('没有烧水壶底座');
    await player.Use('ITEM_58', 'PlugBtn');
    await player.Use('ITEM_57', 'PlugBtn');
    await player.Read('干烧');
    await player.Use('ITEM_62', 'PlugBtn');
    await player.Use('ITEM_61', 'KettleBtn');
    await player.Read('大约100度');
    await player.Wait(2);
    await player.Use('ITEM_61', 'KettleBtn');
    await Listen(player);
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_39)).toBe(true);
    await player.Close();
});

test('nobody leaves the magazine before a cake is chosen, also after a restart', async () => {
    const player = await start('14_1', '14_2', '15', '16_1', '16_2');
    await player.Tap('MagazineBtn');
    await player.Read('密码＝她这周省下的数');
    await Listen(player);
    await Chapter2.OpenMagazine.Do(player);
    await player.Kill();
    await player.Tap('ContinueBtn');
    const { IsDue, Do } = Chapter2.ChooseCake;
    await player.See('C2AnRoom_W3Magazine/MagazineBtn');
    await player.Tap('BackBtn');
    await player.Read('手头的任务还没有完成');
    for (let tries = 0; tries < 20 && (await IsDue(player)); tries++) {
        await Do(player);
        await Listen(player);
    }
    expect(await IsDue(player)).toBe(false);
    expect(AppDataMgr.Instance.BackTipId).toBe(0);
    expect(C2DataMgr.Instance.Progress.CurrentSelectCake).toBe(C2CakeRecipe.Macha);
    await player.Close();
});

test('a wheel that is pulled past its answer stops there', async () => {
    const player = await start('14_1', '14_2', '15', '16_1', '16_2', '17');
    C2DataMgr.Instance.Progress.MagazineCabinetPassword = [1, 7, 5, 0];
    await player.Tap('MagazineBtn');
    await player.Drag('Tile4', { x: 0, y: -130 });
    await player.See('C2AnRoom_W3Magazine/MagazineBtn');
    await player.ReadOn('Digit4', '9', 1);
    await player.Close();
});

test('whoever turns the page before they say a word has one thing to say, and then the choice', async () => {
    const player = await start('14_1', '14_2', '15', '16_1', '16_2', '17');
    C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.MAGAZINE_LOCK_UNLOCK);
    await player.Tap('MagazineBtn');
    await player.Tap('C2AnRoom_W3Magazine/MagazineBtn');
    await player.Tap('CoverBtn');
    await player.Tap('NextPageBtn');
    await player.Tap('PlayStoryBtn');
    await Listen(player);
    expect(await player.Sees('BackPageBtn')).toBe(false);
    await player.Tap('CocoBtn');
    await player.Tap('Alert/LeftBtn');
    await Listen(player);
    await player.Tap('BackPageBtn');
    await player.GoTo('C2AnRoom_W4');
    await player.Close();
});
