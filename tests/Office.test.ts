import { expect, test } from 'vitest';
import { ItemDefine } from '../src/data/ItemDefine';
import { C5DataMgr } from '../src/state/C5DataMgr';
import { EC5ProgressDefine } from '../src/state/C5Progress';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { StartIn } from './StartIn';
import { Office } from './walks/Office';

const has = (flag: EC5ProgressDefine) => C5DataMgr.Instance.Progress.Has(flag);

/** In the office, the computer seen and its check passed: its hints come next. */
async function start(past = () => {}) {
    return StartIn(ChapterType.Chapter5, PageKeys.C5Office, {
        past: () => {
            const { Progress } = C5DataMgr.Instance;
            ItemDataMgr.Instance.Add(ItemDefine.ITEM_116);
            ItemDataMgr.Instance.Remove(ItemDefine.ITEM_116);
            Progress.Add(EC5ProgressDefine.HAS_INTO_COMPUTER_VIEW);
            Progress.Add(EC5ProgressDefine.HAS_PASS_HUMAN_CHECK);
            past();
        },
    });
}

test('the whole office, one hint after the other', async () => {
    const player = await start();
    for (const [name, rule] of Object.entries(Office)) {
        expect([name, await player.AskHint()]).toEqual([name, rule.hint]);
        await rule.Do(player);
    }
    expect(has(EC5ProgressDefine.HAS_UNLOCK_OFFICE_W1_SAFEBOX)).toBe(true);
    await player.Close();
});
