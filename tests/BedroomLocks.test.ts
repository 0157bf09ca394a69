import { expect, test } from 'vitest';
import { StoryDefine } from '../src/data/StoryDefine';
import { RunPage } from '../src/game/flow/Navigation';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartAt } from './player/Saves';

test('the tablet sleeps until it has heard the right word, and takes it from its own keys too', async () => {
    const player = await StartAt('PowerUp');
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('PadBtn');
    await player.Tap('SleepBtn');
    await player.Read('要三个英文字母');
    await player.Tap('InputBtn');
    for (const key of ['KeyC', 'KeyA', 'KeyDelete', 'KeyT', 'KeyEnter']) await player.Tap(key);
    expect(await player.Sees('KeyC')).toBe(false);
    await player.Read('ct');
    await player.Tap('ConfirmBtn');
    await player.Read('不对');
    await player.Type('InputField', 'Leo');
    await player.Tap('ConfirmBtn');
    await player.Read('电力系统休眠中');
    await player.Tap('PowerBtn');
    await player.PutAway();
    await player.Tap('PadBtn');
    await player.Read('电力系统开启');
    await player.Close();
});

test('a key is turned once; a drawer that was left while it turned is open', async () => {
    const player = await StartAt('TakeCrank');
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('DrawerBtn');
    await player.Tap('LeftDrawerDefaultBtn');
    await player.Read('这个柜子锁住了');
    await player.Use('ITEM_9', 'LeftDrawerDefaultBtn');
    expect(await player.Sees('LeftDrawerOutBtn')).toBe(false);
    await player.Tap('BackBtn');
    await player.Tap('DrawerBtn');
    await player.Take('ToolBtn');
    await player.Tap('SocksBtn');
    expect(await player.Sees('LeftDrawerOutBtn')).toBe(true);
    await player.Tap('LeftDrawerOutBtn');
    expect(await player.Sees('LeftDrawerOutBtn')).toBe(false);
    await player.Tap('LeftDrawerDefaultBtn');
    expect(await player.Sees('LeftDrawerOutBtn')).toBe(true);
    await player.Close();
});

test('the glass cabinet opens for who has counted the flags, and gives one shoe', async () => {
    const player = await StartAt('PowerUp');
    await player.GoTo('C1Bedchamber_W3');
    await player.Tap('GlassDoorBtn');
    await player.Read('柜子里的鞋跟都又高又尖');
    StoryDataMgr.Instance.WatchStoryGroup(`${StoryDefine.STORY_9}`);
    await player.GoTo('C1Bedchamber_W4');
    await player.GoTo('C1Bedchamber_W3');
    await player.Read('底下藏着一把锁');
    await player.Tap('GlassDoorBtn');
    for (const [key, lanterns] of Object.entries({ Yellow: '4', Red: '2', Blue: '6' })) {
        await player.TurnTo(`ClickLock/${key}`, lanterns);
    }
    await player.Read('好像不是圆形的个数');
    // What was tried a moment ago is neither checked nor kept.
    await player.Tap('ClickLock/Yellow');
    await player.Tap('BackBtn');
    await player.Wait(1);
    expect(C1DataMgr.Instance.Progress.ShoesPassword).toEqual([4, 2, 6]);
    await player.Tap('GlassDoorBtn');
    // Nobody has touched it yet.
    await player.Wait(1);
    expect(await player.Reads('好像不是圆形的个数')).toBe(false);
    for (const [key, flags] of Object.entries({ Yellow: '3', Red: '5', Blue: '2' })) {
        await player.TurnTo(`ClickLock/${key}`, flags);
    }
    await player.See('GlassDoorOpen');
    await player.Wait(2);
    await player.Take('BlueBtn');
    await player.Tap('PinkBtn');
    await player.Wait(0.5);
    expect([await player.Sees('ItemDetailsView'), await player.Sees('PinkBtn'), await player.Sees('BlueBtn')]).toEqual([
        false,
        true,
        false,
    ]);
    await player.Close();
});

test.each(['turns away', 'travels'])('who %s while the magnet draws the key has it all the same', async (how) => {
    const player = await StartAt('TakeSecondKey');
    await player.Travel('BedRoom');
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('CabinetBtn');
    await player.Tap('C1Bedchamber_W4Cabinet/CabinetBtn');
    await player.Take('MagnetBtn');
    await player.PutAway();
    await player.Tap('PosterBtn');
    await player.Tap('PosterUseMagnetBtn');
    await player.Read('隐隐约约有看到钥匙的痕迹');
    await player.Use('ITEM_20', 'PosterUseMagnetBtn');
    await player.Drag('MagnetDragItem', { x: 600, y: 0 });
    await player.Wait(3);
    expect(await player.Sees('ItemDetailsView')).toBe(false);
    await player.Drag('MagnetDragItem', { x: 300, y: 0 });
    if (how === 'travels') RunPage(PageKeys.RecordingRoom, UIKeys.C1RecordingStudio_W1);
    else await player.Tap('BackBtn');
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.See('ITEM_19');
    await player.Close();
});

test('who reaches behind the broken frame with the hanger hears why that is not enough', async () => {
    const player = await StartAt('OpenDoor');
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('PosterBtn');
    await player.Tap('GapBtn');
    await player.Read('隐隐约约有看到钥匙的痕迹');
    await player.Use('ITEM_7', 'GapBtn');
    await player.Read('衣架太短');
    await player.Use('ITEM_7', 'PosterUseMagnetBtn');
    await player.Read('隐隐约约有看到钥匙的痕迹');
    await player.Close();
});

test('the heart box counts the signs in lights, which a mistake puts out; open, it is so on the wall too', async () => {
    const player = await StartAt('PowerUp');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE);
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('CabinetBtn');
    await player.Tap('C1Bedchamber_W4Cabinet/CabinetBtn');
    await player.Tap('C1Bedchamber_W4HeartDecode/Key5');
    await player.Tap('C1Bedchamber_W4HeartDecode/Key5');
    await player.See('Light2');
    expect(await player.Sees('Light3')).toBe(false);
    await player.Wait(1);
    expect(await player.Sees('Light1')).toBe(false);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.CABINET_DECODE_COMPLETED);
    await player.PutAway();
    await player.See('C1Bedchamber_W4/HeartOpen');
    await player.Close();
});
