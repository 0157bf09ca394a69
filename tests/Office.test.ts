import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { UIDartGameContent } from '../src/chapters/chapter5/office/UIDartGameContent';
import { PointsAt } from '../src/chapters/chapter5/office/UIDartScoreArea';
import { RunPage } from '../src/game/flow/Navigation';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C5DataMgr } from '../src/state/C5DataMgr';
import { EC5ProgressDefine } from '../src/state/C5Progress';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { UIMgr } from '../src/view/UIMgr';
import { BrokenOff, type Player } from './player/Play';
import { StartIn } from './player/StartIn';
import { Listen } from './player/Steps';
import { Office, OfficeClues } from './walks/Office';

const clues: Readonly<Record<string, (player: Player) => Promise<void>>> = OfficeClues;
const record = () => C5DataMgr.Instance.Progress;
const owns = (item: ItemDefine) => ItemService.Instance.HasPick(item);

/** In the office, past the computer's questions; with these things in the bar. */
async function start(...items: ItemDefine[]) {
    const past = () => {
        ItemDataMgr.Instance.Add(ItemDefine.ITEM_116);
        ItemDataMgr.Instance.Remove(ItemDefine.ITEM_116);
        record().Add(EC5ProgressDefine.HAS_INTO_COMPUTER_VIEW);
        record().Add(EC5ProgressDefine.HAS_PASS_HUMAN_CHECK);
        for (const item of items) ItemDataMgr.Instance.Add(item);
    };
    return StartIn(ChapterType.Chapter5, PageKeys.C5Office, { past });
}

/** Opens a close-up of a wall. */
async function look(player: Player, wall: string, part: string) {
    await player.GoTo(wall);
    await player.Tap(`${wall}/${part}`);
}

test('the whole office by its hints, with the program killed after every step', async () => {
    const player = await start();
    for (const [name, rule] of Object.entries(Office)) {
        expect([name, await player.AskHint()]).toEqual([name, rule.hint]);
        await clues[name]?.(player);
        for (let last = 1; (await player.AskHint()) === rule.hint; last++) {
            let steps = 0;
            player.AfterStep = async () => {
                if (++steps < last) return;
                player.AfterStep = null;
                await player.Kill();
                await player.Continue();
                throw new BrokenOff(name);
            };
            await rule.Do(player).catch((error) => {
                if (!(error instanceof BrokenOff)) throw error;
            });
            player.AfterStep = null;
            expect(last).toBeLessThan(60);
        }
    }
    await player.Close();
});

test('whoever comes first is led to the computer; whoever is led away before can touch everything', async () => {
    const past = () => ItemDataMgr.Instance.Add(ItemDefine.ITEM_117);
    const player = await StartIn(ChapterType.Chapter5, PageKeys.C5Office, { past });
    expect(await player.CanTap('BottleBtn')).toBe(false);
    RunPage(PageKeys.C5Stage, UIKeys.C5Stage_Main);
    await player.See('C5Stage_Main');
    await player.Wait(1);
    expect(await player.CanTap('MapBtn')).toBe(true);
    RunPage(PageKeys.C5Office, UIKeys.C5Office_W1);
    await player.Tap('CommonMaskView/UIButton');
    await player.Use('ITEM_117', 'ChipSlotBtn');
    await player.GoTo('C5Office_W1');
    await player.Take('BottleBtn');
    await player.Close();
});

test('what lies behind a cover stays there until the cover is gone', async () => {
    const player = await start(ItemDefine.ITEM_131);
    const covered = [
        ['C5Office_W1', 'BuildingBtn', 'C5Office_W1Building/ButtonBtn'],
        ['C5Office_W1', 'DrawerBtn', 'GearBtn'],
        ['C5Office_W2', 'CarpetBtn', 'ScrewBtn'],
        ['C5Office_W3', 'ClubBtn', 'ChalkBtn'],
        ['C5Office_W3', 'DartsBtn', 'HandleBtn'],
        ['C5Office_W4', 'CabinetBtn', 'ItemBtn'],
    ] as const;
    for (const [wall, part, thing] of covered) {
        await look(player, wall, part);
        expect([thing, await player.CanTap(thing)]).toEqual([thing, false]);
    }
    await look(player, 'C5Office_W4', 'BlueBoxBtn');
    await player.Tap('CoinBtn');
    expect(owns(ItemDefine.ITEM_124)).toBe(false);
    await player.Close();
});

test('what has served says so, and so does what stays shut because nothing is left in it', async () => {
    const spent = [125, 126, 127, 128, 129, 132, 134] satisfies ItemDefine[];
    const player = await start(...spent);
    for (const item of spent) ItemDataMgr.Instance.Remove(item);
    const answers = [
        ['C5Office_W1', 'DrawerBtn', '换掉那盏灯'],
        ['C5Office_W2', 'CarpetBtn', '红叉还在'],
        ['C5Office_W2', 'TelescopeBtn', '上面还空着'],
        ['C5Office_W2', 'StepBtn', '钻进刻痕', 'C5Office_W2StepPopup/StepBtn'],
        ['C5Office_W3', 'DartsBtn', '靶子认输', 'DartBtn'],
        ['C5Office_W4', 'CabinetBtn', '一封也没拆'],
        ['C5Office_W4', 'VaseEmpty', '水是我借走的'],
        ['C5Office_W4', 'JellyFishBtn', '散开发呆', 'TankBtn'],
    ] as const;
    for (const [wall, part, words, near] of answers) {
        await look(player, wall, part);
        if (near) await player.Tap(near);
        await player.Read(words);
    }
    await player.Close();
});

test('the right thing, but too early or a little beside, hears what it needs first', async () => {
    const player = await start(ItemDefine.ITEM_119, ItemDefine.ITEM_120, ItemDefine.ITEM_127, ItemDefine.ITEM_130);
    await player.GoTo('C5Office_W2');
    await player.Use('ITEM_120', 'Glass');
    await player.Read('得架稳了再看');
    await look(player, 'C5Office_W2', 'StepBtn');
    await player.Use('ITEM_130', 'C5Office_W2StepPopup/StepBtn');
    await player.Read('要是粉末就好了');
    await look(player, 'C5Office_W2', 'WaterDispenserBtn');
    await player.Use('ITEM_119', 'HotWaterBottleBtn');
    await player.Use('ITEM_127', 'HotWaterBottleBtn');
    await player.Read('先倒进顶上的水箱');
    await player.Close();
});

test('arrows that all point the same wrong way say what they are to follow', async () => {
    const player = await start();
    record().Add(EC5ProgressDefine.HAS_PUT_OFFICE_W1_CABINET_BUTTON);
    record().W1CabinetButtonInfo = [124, 125, 123];
    await look(player, 'C5Office_W1', 'CabinetBtn');
    for (const hole of [1, 1, 1, 2, 2]) await player.Tap(`C5Office_W1CabinetPopup/Slot${hole}`);
    await player.Read('不往这边飘');
    for (const hole of [0, 0, 0, 1, 1, 1, 2, 2, 2]) await player.Tap(`C5Office_W1CabinetPopup/Slot${hole}`);
    await player.See('SafeBoxBtn');
    await player.Close();
});

test('dust is no finger: it presses no button, and says where it belongs', async () => {
    const player = await start(ItemDefine.ITEM_129);
    await look(player, 'C5Office_W4', 'BlueBoxBtn');
    await player.Use('ITEM_129', 'Stud0');
    await player.Read('撒在按钮上可惜了');
    expect(record().W4BlueBoxButtonSelect).toEqual([-1, -1, -1]);
    await player.Close();
});

test('a wrong order in the blue box is forgotten for good, a half one is not', async () => {
    const player = await start();
    await look(player, 'C5Office_W4', 'BlueBoxBtn');
    for (const stud of ['Stud0', 'Stud0', 'Stud1']) await player.Tap(stud);
    await player.Kill();
    await player.Continue();
    expect(await player.Sees('SecondSelectNode')).toBe(true);
    await player.Tap('Stud2');
    await player.Read('圈全没了');
    await player.Kill();
    await player.Continue();
    expect(record().W4BlueBoxButtonSelect).toEqual([-1, -1, -1]);
    expect(await player.Sees('FirstSelectNode')).toBe(false);
    for (const stud of ['Stud7', 'Stud1', 'Stud5']) await player.Tap(stud);
    await player.Take('CoinBtn');
    await player.Close();
});

test('the openers are held until the gear turns, and follow a fast finger round the corner', async () => {
    const player = await start(ItemDefine.ITEM_126);
    await look(player, 'C5Office_W4', 'CabinetBtn');
    await player.Drag('Item0', { x: -120, y: 0 });
    await player.Read('齿轮没在转');
    await player.Use('ITEM_126', 'GearBtn');
    await player.Drag('Item0', { x: -120, y: 300 }, 0.01);
    await player.Drag('Item1', { x: -400, y: 0 }, 0.01);
    expect(record().CabinetBtnArray).toEqual([1, 17, 20, 21, 22, 23]);
    await player.Tap('CoverNode');
    await player.Read('排对了');
    await player.Tap('GearTurn');
    await player.Drag('Item1', { x: 0, y: 150 });
    expect(record().CabinetBtnArray).toEqual([1, 17, 20, 21, 22, 23]);
    await player.Close();
});

test('a missing book goes into the gap at which it was held', async () => {
    const player = await start(ItemDefine.ITEM_121, ItemDefine.ITEM_122);
    await look(player, 'C5Office_W1', 'BookShelfBtn');
    await player.Use('ITEM_122', 'Book9');
    expect(record().BookShelfUids).toEqual([2, 1, 6, 9, 7, 0, 3, 4, 8, 5, 10]);
    await player.Use('ITEM_121', 'Book9');
    expect(record().BookShelfUids).toEqual([2, 1, 6, 9, 7, 0, 3, 4, 8, 5, 10]);
    await player.Close();
});

test('chalk that crumbles while the player leaves has become dust', async () => {
    const player = await start(ItemDefine.ITEM_130);
    await look(player, 'C5Office_W3', 'BilliardsBtn');
    await player.Use('ITEM_130', 'C5Office_W3Billards/ClubBtn');
    await player.Tap('BackBtn');
    await player.Tap('ItemDetailsView/CloseBtn');
    expect([owns(ItemDefine.ITEM_129), await player.Holds('ITEM_130')]).toEqual([true, false]);
    // A cue that is chalked strikes, and the cat has the last word.
    await look(player, 'C5Office_W3', 'BilliardsBtn');
    await player.Tap('C5Office_W3Billards/ClubBtn');
    await player.Read('爪子把★球推了回来');
    await player.Close();
});

test('who touches the cue while the chalk crumbles chalks it anew', async () => {
    const player = await start(ItemDefine.ITEM_130);
    await look(player, 'C5Office_W3', 'BilliardsBtn');
    await player.Use('ITEM_130', 'C5Office_W3Billards/ClubBtn');
    await player.Wait(0.9);
    await player.Tap('C5Office_W3Billards/ClubBtn');
    await player.Wait(0.9);
    expect(owns(ItemDefine.ITEM_129)).toBe(false);
    await player.Wait(0.9);
    expect(owns(ItemDefine.ITEM_129)).toBe(true);
    await player.Close();
});

test('a mug can change taps while it is cold; each tap says what it lacks', async () => {
    const player = await start(ItemDefine.ITEM_119, ItemDefine.ITEM_127);
    await look(player, 'C5Office_W2', 'WaterDispenserBtn');
    await player.Tap('HotWaterBtn');
    await player.Read('饮水机自己也渴着');
    await player.Tap('SpotCoverBtn');
    await player.Use('ITEM_127', 'SpotBtn');
    await player.Use('ITEM_119', 'CoolWaterBottleBtn');
    await player.Tap('HotWaterBtn');
    await player.Read('杯子没放在下面');
    await player.Tap('CoolWaterBtn');
    await player.Take('HotWaterBottleBtn');
    await player.Use('ITEM_119', 'HotWaterBottleBtn');
    await player.Tap('HotWaterBtn');
    await player.Tap('BackBtn');
    await look(player, 'C5Office_W2', 'WaterDispenserBtn');
    await player.Tap('InfoBtn');
    await player.Read('7月10日过生日');
    await player.Close();
});

test('tongs and food work in the tank, whether or not one waits for them', async () => {
    const player = await start(ItemDefine.ITEM_133, ItemDefine.ITEM_134);
    await look(player, 'C5Office_W4', 'JellyFishBtn');
    await player.Use('ITEM_133', 'SOSBtn');
    await player.Tap('BackBtn');
    await look(player, 'C5Office_W4', 'JellyFishBtn');
    await player.Use('ITEM_133', 'TankBtn');
    await player.Wait(1.2);
    await player.Tap('TankBtn');
    await player.Wait(1.2);
    expect(owns(ItemDefine.ITEM_135)).toBe(true);
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.Use('ITEM_134', 'TankBtn');
    await player.Tap('BackBtn');
    await look(player, 'C5Office_W4', 'JellyFishBtn');
    expect([await player.Sees('Clear'), await player.Sees('JellyfishIdleSpine')]).toEqual([true, false]);
    await player.Close();
});

test.each([
    ['darts', ItemDefine.ITEM_132, 'C5Office_W3', 'DartsBtn', 'ITEM_132', 'DartBtn', 'HandleBtn'],
    ['openers', ItemDefine.ITEM_126, 'C5Office_W4', 'CabinetBtn', 'ITEM_126', 'GearBtn', 'ItemBtn'],
] as const)('whoever watches an ad need not care for %s', async (_, item, wall, part, thing, place, prize) => {
    const player = await start(item);
    await look(player, wall, part);
    await player.Use(thing, place);
    await player.Tap('SkipBtn');
    await Listen(player);
    await player.Take(prize);
    await player.Close();
});

test('whoever throws a quarter of a second after the aim points at something good wins most games, and soon', async () => {
    const player = await start(ItemDefine.ITEM_132);
    await look(player, 'C5Office_W3', 'DartsBtn');
    const board = UIMgr.Instance.Root.Find('DartGame')?.GetComponent(UIDartGameContent);
    const handle = UIMgr.Instance.Root.Find('handle');
    if (!board || !handle) throw new Error('no board');
    const frame = 1 / 60;
    const games = 100;
    let won = 0;
    let seconds = 0;
    for (let game = 0; game < games; game++) {
        let score = 120;
        for (let dart = 3; dart > 0 && score > 0; dart--) {
            const enough = Math.min(60, Math.max(40, score - 60 * (dart - 1)));
            board.DoStart();
            for (; PointsAt(handle.X, handle.Y) < enough; seconds += frame) board.Update(frame);
            for (let reflex = 0; reflex < 0.25; reflex += frame) board.Update(frame);
            score -= board.DoFire()?.points ?? 0;
        }
        if (score <= 0) won++;
    }
    expect(won).toBeGreaterThan(games / 2);
    expect(seconds / games).toBeLessThan(15);
    // Also for somebody who waits for nothing but the treble twenty, and after a few lost games.
    for (const speed of [1, 0.35]) {
        board.Speed = speed;
        board.DoStart();
        let rounds = 0;
        let wasThere = false;
        for (let time = 0; time < 600; time += frame) {
            board.Update(frame);
            const isThere = PointsAt(handle.X, handle.Y) === 60;
            if (isThere && !wasThere) rounds++;
            wasThere = isThere;
        }
        expect(rounds).toBeGreaterThan(40);
    }
    await player.Close();
});

test('who has lost at darts sees how to begin again, on an empty board', async () => {
    const player = await start(ItemDefine.ITEM_132);
    await look(player, 'C5Office_W3', 'DartsBtn');
    await player.Use('ITEM_132', 'DartBtn');
    for (let dart = 0; dart < 3 && !(await player.Sees('AgainBtn')); dart++) {
        await player.See('FireBtn');
        // Single fields only: three of them are never enough.
        await player.Watch(
            'handle',
            ({ x, y }) => Math.abs(Math.hypot((x + 190) / 1.12, (y + 16) / 1.12) - 80) < 40,
            60,
        );
        await player.Tap('FireBtn');
        await player.Wait(0.3);
    }
    expect(await player.Sees('Dart0')).toBe(true);
    await player.Read('还没扣光');
    await player.Tap('AgainBtn');
    await player.Wait(1);
    expect(await player.Reads('还没扣光')).toBe(false);
    await player.See('FireBtn');
    expect([await player.Sees('Dart0'), await player.Sees('AgainBtn')]).toEqual([false, false]);
    await player.Close();
});

test('a save from a room that is no more goes on in the office, and not in the dark room', async () => {
    const player = await start();
    AppDataMgr.Instance.UnlockPage(PageKeys.C5Office);
    AppDataMgr.Instance.Page = 'C5Attic';
    await player.Kill();
    await player.Continue();
    await player.See('C5Office_W1');
    await player.Close();
});

test('a folded comment that the player has opened stays open', async () => {
    const player = await start();
    await player.OpenApp('ChatRoom');
    await player.Tap('FoldBtn');
    await player.PutAway();
    await player.OpenApp('ChatRoom');
    await player.Read('离开那栋楼');
    await player.Close();
});
