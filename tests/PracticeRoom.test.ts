import { expect, test, vi } from 'vitest';
import { ItemDefine } from '#numbers';
import { TimerMgr } from '../src/core/time/TimerMgr';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C2DataMgr } from '../src/state/C2DataMgr';
import { C2CakeRecipe, EC2ProgressDefine } from '../src/state/C2Progress';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartChapter2 } from './player/StartChapter2';
import { Hold, Listen } from './player/Steps';

const start = (...told: string[]) => StartChapter2(PageKeys.PracticeRoom, UIKeys.C2PracticeRoom_W1, told);

test('the mat is pulled from the bench to her, as well as carried', async () => {
    const player = await start('11');
    await Listen(player);
    await player.Drag('MatBtn', { x: 100, y: 60 });
    await player.See('MatSpriteNode');
    await player.Drag('MatBtn', 'GroundBtn');
    await player.See('PutMatSpriteNode');
    await player.Wait(1);
    expect(await player.Sees('ItemDetailsView')).toBe(false);
    expect([await player.Sees('MatSpriteNode'), await player.Sees('ITEM_22')]).toEqual([false, false]);
});

test('a film, and then 安婕 hangs there: a mat, a clip, a kit and scissors free her', async () => {
    const player = await start();
    await player.See('C2PracticeRoom_W1Video');
    await player.Wait(18);
    await Listen(player);
    await player.Take('IDCardBtn');
    await player.Tap('YogaBtn');
    await player.Read('带子快断了');
    await player.Take('MatBtn');
    await player.Use('ITEM_22', 'YogaBtn');
    await player.See('PutMatSpriteNode');
    await player.GoTo('C2PracticeRoom_W2');
    await player.Tap('ClosedSofaBtn');
    for (const [key, digit] of ['4', '7', '2'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
    await player.Tap('OpenSofaBtn');
    await player.Tap('ClosedSofaBtn');
    await player.Take('ItemBtn');
    await player.Tap('Bottles');
    await player.Tap('OpenSofaBtn');
    await player.See('SofaOff');
    await player.Use('ITEM_21', 'CardBtn');
    await player.Read('得先听安婕自己说');
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.GoTo('C2PracticeRoom_W1');
    await player.Tap('BoxBtn');
    await player.Tap('ZipperBtn');
    await player.Read('拉片不见了');
    await player.Use('ITEM_24', 'ZipperBtn');
    await player.Drag('ZipperBtn', { x: -500, y: 0 });
    await player.Take('ScissorsBtn');
    await player.Tap('BackBtn');
    await player.Tap('YogaBtn');
    await player.Use('ITEM_23', 'LegBtn');
    // Nobody takes out the phone while she falls.
    expect(await player.CanTap('PhoneBtn')).toBe(false);
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.See('Free');
    await Listen(player);
    expect(AppDataMgr.Instance.Page).toBe(PageKeys.AnRoom);
    await player.Close();
});

test('the machine takes two coins, and sells what the recipe asks for once', async () => {
    const player = await start('12', '13');
    C2DataMgr.Instance.Progress.CurrentSelectCake = C2CakeRecipe.Coco;
    await Hold(player, ItemDefine.ITEM_28, ItemDefine.ITEM_29);
    await player.Tap('MachineBtn');
    await player.Tap('Product9');
    await player.Read('先投币');
    await player.Use('ITEM_28', 'CoinBtn');
    await player.Use('ITEM_29', 'CoinBtn');
    await player.Wait(3);
    await player.Tap('Product0');
    await player.Read('酸奶');
    await player.Tap('Product9');
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.See('ITEM_27');
    await player.Tap('Product9');
    await player.Read('先投币');
    await player.Close();
});

test('a wrong medicine costs a heart, and the right one leads on to the magazine', async () => {
    const player = await start('12', '13', '14_1', '14_2');
    await Hold(player, ItemDefine.ITEM_36, ItemDefine.ITEM_40);
    StoryDataMgr.Instance.WatchStoryGroup('15');
    for (const room of [PageKeys.PracticeRoom, PageKeys.AnRoom]) AppDataMgr.Instance.UnlockPageNotNew(room);
    const listen = async () => {
        for (let wait = 0; wait < 200 && !(await player.CanTap('Cell0Btn')); wait++) {
            if (await player.CanTap('DialogueView/NextBtn')) await player.Tap('DialogueView/NextBtn');
            await player.Wait(0.1);
        }
    };
    await player.GoTo('C2PracticeRoom_W2');
    await player.Tap('RightBtn');
    await listen();
    // Who leaves in the middle is asked again.
    await player.Travel('AnRoom');
    expect(await player.Sees('DialogueView')).toBe(false);
    await player.Travel('PracticeRoom');
    await listen();
    for (let tap = 0; tap < 2; tap++) await player.Tap('Cell0Btn');
    await player.Read('不是安婕现在需要的药');
    await player.Tap('Alert/RightBtn');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(4);
    await player.Tap('Cell2Btn');
    await player.Tap('Cell2Btn');
    await Listen(player);
    expect(AppDataMgr.Instance.Page).toBe(PageKeys.AnRoom);
    expect(StoryDataMgr.Instance.HasWatch('17')).toBe(true);
    await player.Close();
});

test('behind the exit sign hangs what opens the clock-in machine', async () => {
    const player = await start('12', '13', '14_1', '14_2', '15', '16_1', '16_2', '20_3');
    await Hold(player, ItemDefine.ITEM_21);
    await player.Tap('LogoBtn');
    await player.Read('一个字也没有');
    await player.GoTo('C2PracticeRoom_W2');
    await player.Tap('SwitchBtn');
    await player.Read('先看看那块出口牌');
    await player.Tap('ExitBtn');
    await player.Tap('Sign');
    await player.Wait(0.3);
    await player.See('PaperBtn');
    await player.Read('松的');
    await player.Wait(2.5);
    expect(await player.Sees('PaperBtn')).toBe(false);
    for (const way of [-500, 900]) {
        await player.Drag('Sign', { x: way, y: 0 });
        await player.Tap('PaperBtn');
        await player.Read('关了灯还亮着的字母');
        await player.Tap('CommonPopupView/CloseBtn');
    }
    await player.Tap('BackBtn');
    await player.Tap('SwitchBtn');
    await player.Tap('CardBtn');
    await player.Read('什么都看不清');
    expect(await player.Sees('C2PracticeRoom_W2CardMachine')).toBe(false);
    await player.GoTo('C2PracticeRoom_W1');
    await player.Tap('LogoBtn');
    await player.See('C2PracticeRoom_W1DarkLogo');
    await player.GoTo('C2PracticeRoom_W2');
    await player.Tap('SwitchBtn');
    await player.Tap('CardBtn');
    await player.Use('ITEM_21', 'CreditCardBtn');
    await player.Tap('ViewRecordBtn');
    for (const digit of '82787827') await player.Tap(`Key${digit}`);
    await player.Tap('KeySubmit');
    // It is the first of January: the last seven days lie in December.
    await player.Read('25日  星期五');
    await player.Read('12');
    await player.Take('DownloadBtn');
    await player.See('ITEM_31');
    await player.Close();
});

test('days of two months cannot be taken for each other in the clock-in record', async () => {
    const player = await start('12', '13', '14_1', '14_2', '15', '16_1', '16_2', '20_3');
    C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.HAS_UNLOCK_RECORD_MACHINE);
    await Hold(player, ItemDefine.ITEM_21);
    vi.spyOn(TimerMgr.Instance, 'GetNowTime').mockReturnValue(new Date(2024, 2, 3, 12).getTime());
    await player.GoTo('C2PracticeRoom_W2');
    await player.Tap('CardBtn');
    await player.Use('ITEM_21', 'CreditCardBtn');
    await player.Tap('ViewRecordBtn');
    await player.ReadOn('Date1', '2月25日  星期日');
    await player.ReadOn('Date7', '3月2日  星期六');
    await player.ReadOn('MonthNumLabel', '3');
    await player.Close();
});

test('the snack cabinet opens for a card and a weight, and gives what the recipe asks for', async () => {
    const player = await start('12', '13', '14_1', '14_2', '15', '16_1', '16_2', '19');
    C2DataMgr.Instance.Progress.CurrentSelectCake = C2CakeRecipe.Coco;
    await Hold(player, ItemDefine.ITEM_21, ItemDefine.ITEM_30);
    await player.GoTo('C2PracticeRoom_W2');
    await player.Tap('CabinetBtn');
    await player.Use('ITEM_21', 'CreditCardBtn');
    await player.Tap('OpenDoorBtn');
    expect(await player.CanTap('SugarBtn')).toBe(false);
    await player.Tap('BackBtn');
    await player.Use('ITEM_30', 'SuitcaseBtn');
    await player.Tap('CabinetBtn');
    await player.Tap('OpenDoorBtn');
    await player.Tap('MatchaBtn');
    await player.Read('抹茶粉？');
    await player.Take('CocoBtn');
    await player.See('ITEM_34');
    await player.Close();
});
