import { expect, test } from 'vitest';
import { ItemDefine } from '../src/data/ItemDefine';
import { C3DataMgr } from '../src/state/C3DataMgr';
import { EC3ProgressDefine } from '../src/state/C3Progress';
import { ChapterType } from '../src/state/ChapterType';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartIn } from './StartIn';
import { Hold, Listen } from './Steps';
import { Chapter3 } from './walks/Chapter3';

const has = (flag: EC3ProgressDefine) => C3DataMgr.Instance.Progress.Has(flag);

async function start(wall: 1 | 2 | 3 | 4 = 1, told: readonly string[] = [], past?: () => void) {
    const player = await StartIn(ChapterType.Chapter3, PageKeys.FangRoom, {
        wall: UIKeys[`C3FangRoom_W${wall}`],
        told: ['22', '23', '24_1', '24_2', ...told],
        past,
    });
    await Listen(player);
    return player;
}

test('a joint is missing, the water runs, and the phone rings', async () => {
    const player = await start();
    await player.Tap('ScreenBtn');
    expect(await player.CanTap('Point3')).toBe(false);
    await player.Tap('MaskBtn');
    await player.Read('T形零件');
    await Chapter3.TakePipeJoint.Do(player);
    await Chapter3.ConnectPipes.Do(player);
    expect(has(EC3ProgressDefine.FANGROOM_WATER_PIPE_HAS_CONNECTED)).toBe(true);
    expect(await player.Sees('C3FangRoom_W1WaterPipe')).toBe(false);
    await player.Close();
});

test('from the first post to the last, and to what belongs there', async () => {
    const player = await start(3, ['25'], () => {
        C3DataMgr.Instance.Progress.Add(EC3ProgressDefine.FANGROOM_WATER_PIPE_HAS_CONNECTED);
    });
    const { OpenOldAccount, SortFlowerPhotos, OpenMusicBox, TakeLighter, OpenGameDrawer, NameTheGame } = Chapter3;
    for (const turn of [OpenOldAccount, SortFlowerPhotos, OpenMusicBox, TakeLighter]) await turn.Do(player);
    await player.GoTo('C3FangRoom_W1');
    await player.Tap('CandleBtn');
    await player.Use('ITEM_79', 'C3FangRoom_W1Candle/CandleBtn');
    await player.Read('第二个魔方');
    for (const turn of [OpenGameDrawer, NameTheGame]) await turn.Do(player);
    await Chapter3.PostMissingHalves.Do(player);
    await player.Close();
});

test('a wrench, a tape; and a present that opens to a finger', async () => {
    const player = await start(3, ['25', '26_1', '26_2', '27_1', '27_2']);
    await Chapter3.TakeWrench.Do(player);
    await Chapter3.TakeEyelidTape.Do(player);
    await player.GoTo('C3FangRoom_W2');
    await player.Tap('GiftBtn');
    await Listen(player);
    await Hold(player, ItemDefine.ITEM_69);
    await player.Use('ITEM_69', 'LockBtn');
    await player.Wait(2);
    await player.Take('C3FangRoom_W2GiftCabinet/GiftBtn');
    await player.Read('灯笼');
    await player.Close();
});
