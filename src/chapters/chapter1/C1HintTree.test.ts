import { expect, test } from 'vitest';
import { HintDefine, ItemDefine } from '#numbers';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine as Done } from '../../state/C1Progress';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { C1HintTree } from './C1HintTree';

test('hints lead out of the bedroom, and the last one stays', () => {
    StartWithSave();
    const { Progress } = C1DataMgr.Instance;
    const pick = (item: ItemDefine) => () => ItemDataMgr.Instance.Add(item);
    const add = (flag: Done) => () => Progress.Add(flag);
    const tree = C1HintTree();
    const answers = [
        () => {},
        add(Done.POWER_UP),
        add(Done.WM_CLOTHES_CLEAN),
        pick(ItemDefine.ITEM_9),
        pick(ItemDefine.ITEM_2),
        pick(ItemDefine.ITEM_7),
        add(Done.BEDCHAMBER_DOOR_ENABLE),
    ].map((step) => {
        step();
        return tree.GetHint(0);
    });
    expect(answers).toEqual([3, 2, 1, 5, 6, 7, 8]);

    for (const flag of [Done.IRB_IRONED_PAPER, Done.PHONE_SUBMIT_PHOTOS, Done.GIFT_HIT_FLOWER]) Progress.Add(flag);
    expect(C1HintTree().GetHint(0)).toBe(HintDefine.Hint_8);
});
