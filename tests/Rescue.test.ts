import { expect, test } from 'vitest';
import { C5 } from '../src/chapters/chapter5/C5';
import { ItemDefine } from '../src/data/ItemDefine';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { StartIn } from './StartIn';
import { Listen } from './Steps';
import { Rescue } from './walks/Rescue';

/** The shield is down, and the player stands in the corridor for the first time. */
async function start(page = PageKeys.C5Corridor, told: readonly string[] = [], past = () => {}) {
    return StartIn(ChapterType.Chapter5, page, {
        told: ['41_1', ...told],
        past: () => {
            ItemDataMgr.Instance.Add(ItemDefine.ITEM_116);
            ItemDataMgr.Instance.Remove(ItemDefine.ITEM_116);
            for (const done of ['HAS_INTO_COMPUTER_VIEW', 'HAS_CLOSE_SHIELD'] as const) C5.Add(done);
            AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C5Office);
            AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C5Corridor);
            past();
        },
    });
}

test('everybody is brought out of the hall, one hint after the other', async () => {
    const player = await start();
    await Listen(player);
    const { DriveOffGuards, SaveCat, WatchWaking, ...steps } = Rescue;
    for (const [name, rule] of Object.entries(steps)) {
        expect([name, await player.AskHint()]).toEqual([name, rule.hint]);
        await rule.Do(player);
        await Listen(player);
    }
    while (!C5.Has('C5_CHASE_COMPLETED')) {
        await DriveOffGuards.Do(player);
        await player.Wait(0.1);
    }
    await player.See('DialogueView');
    await Listen(player);
    for (const film of [SaveCat, WatchWaking]) while (await film.IsDue(player)) await film.Do(player);
    await player.See('MusicGameView');
    await player.Close();
});
