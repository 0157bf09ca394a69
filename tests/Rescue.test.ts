import { expect, test } from 'vitest';
import { ItemDefine } from '../src/data/ItemDefine';
import { ItemService } from '../src/game/systems/ItemService';
import { C5DataMgr } from '../src/state/C5DataMgr';
import { EC5ProgressDefine as Done } from '../src/state/C5Progress';
import { ChapterType } from '../src/state/ChapterType';
import { PageKeys } from '../src/view/PageKeys';
import { StartIn } from './StartIn';
import { Hold, Listen } from './Steps';

const has = (flag: Done) => C5DataMgr.Instance.Progress.Has(flag);

function start(page: PageKeys, told: readonly string[] = [], past?: () => void) {
    return StartIn(ChapterType.Chapter5, page, { told: ['41_1', ...told], past });
}

test('the manager gives pepper spray and opens the stage; an alarm is dotted, smoked and rung', async () => {
    const player = await start(PageKeys.C5Corridor);
    await Listen(player);
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_141)).toBe(true);
    await player.Tap('SoilBtn');
    await player.Take('NutritionBtn');
    await player.Tap('CloseBtn');
    await Hold(player, ItemDefine.ITEM_136, ItemDefine.ITEM_139);
    await player.Use('ITEM_136', 'GroundBtn');
    await player.Read('警报还没开');
    await player.Tap('AlarmBtn');
    await player.Tap('AlarmBtn');
    await player.Tap('LeavesBtn');
    await player.Wait(1);
    await player.Tap('SwitchBtn');
    expect(has(Done.HAS_OPEN_CORRIDOR_ALARM)).toBe(false);
    await player.Tap('EnterBtn');
    await player.Read('没有哪个字母');
    for (const dots of [[2, 3, 4, 6], [1], [1, 5], [1, 4]]) {
        for (const dot of dots) await player.Tap(`Dot${dot}`);
        await player.Tap('EnterBtn');
        for (const dot of dots) await player.Tap(`Dot${dot}`);
    }
    await player.Wait(1);
    await player.Read('代码正确');
    await player.Tap('SwitchBtn');
    await player.Tap('BackBtn');
    await player.Use('ITEM_136', 'GroundBtn');
    await player.See('C5Corridor_ChaseGame');
    await player.See('Skill', 15);
    await player.Close();
});
