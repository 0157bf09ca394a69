import { expect, test } from 'vitest';
import { HintDefine as Hint, ItemDefine as Item } from '#numbers';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { EC5ProgressDefine as Done } from '../../state/C5Progress';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { C5 } from './C5';
import { C5HintTree } from './C5HintTree';

test('hints lead from the dark room to the chase, and past what was done in another order', () => {
    StartWithSave();
    const pick = (...items: Item[]) => {
        for (const item of items) ItemDataMgr.Instance.Add(item);
    };
    const use = (item: Item) => {
        pick(item);
        ItemDataMgr.Instance.Remove(item);
    };
    const add = (flag: Done) => C5.Progress.Add(flag);
    const tree = C5HintTree();
    const way: [step: () => void, next: Hint][] = [
        [() => {}, Hint.Hint_110],
        [() => pick(Item.ITEM_115), Hint.Hint_111],
        [() => [pick(Item.ITEM_116), add(Done.HAS_INTO_BOX_MIRROR)], Hint.Hint_114],
        [() => use(Item.ITEM_115), Hint.Hint_115],
        [() => use(Item.ITEM_116), Hint.Hint_116],
        [() => add(Done.HAS_PASS_HUMAN_CHECK), Hint.Hint_117],
        // Whoever opens the safe first needs none of the buttons any more.
        [() => [add(Done.HAS_READ_OFFICE_SHELF_BOOK), add(Done.HAS_UNLOCK_OFFICE_W1_SAFEBOX)], Hint.Hint_119],
        [() => add(Done.HAS_CATCH_OFFICE_DISPENSER_HOT_WATER), Hint.Hint_130],
        [() => add(Done.HAS_OFFICE_W1_EMAIL_LOGINED), Hint.Hint_131],
        [() => use(Item.ITEM_140), Hint.Hint_133],
        [() => add(Done.HAS_CLOSE_SHIELD), Hint.Hint_134],
        [() => pick(Item.ITEM_138), Hint.Hint_135],
        [() => pick(Item.ITEM_137, Item.ITEM_136), Hint.Hint_137],
        [() => add(Done.HAS_OPEN_CORRIDOR_ALARM), Hint.Hint_141],
        [() => add(Done.HAS_RING_CORRIDOR_ALARM), Hint.Hint_140],
        [() => add(Done.C5_CHASE_COMPLETED), Hint.Hint_140],
    ];
    const answers = way.map(([step]) => {
        step();
        return tree.GetHint(0);
    });
    expect(answers).toEqual(way.map(([, next]) => next));
});
