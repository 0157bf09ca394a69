import { HintDefine as Hint } from '../../data/HintDefine';
import { ItemDefine as Item } from '../../data/ItemDefine';
import { StoryDefine } from '../../data/StoryDefine';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import { ItemService } from '../../game/systems/ItemService';
import { C1DataMgr } from '../../state/C1DataMgr';
import { C1ShoeItemDefine, EC1ProgressDefine as Done } from '../../state/C1Progress';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';

const has = (flag: Done) => () => C1DataMgr.Instance.Progress.Has(flag);
const picked = (item: Item) => () => ItemService.Instance.HasPick(item);
const used =
    (...items: Item[]) =>
    () =>
        ItemService.Instance.HasUse(...items);

/** What the player has to do in the bedroom and the studio, and what each step needs before. */
export function C1HintTree() {
    const leaveBedroom = new HintNode(Hint.Hint_7, has(Done.BEDCHAMBER_DOOR_ENABLE)).AddChild(
        new HintNode(Hint.Hint_1, picked(Item.ITEM_9)).AddChild(
            new HintNode(Hint.Hint_3, has(Done.POWER_UP)),
            new HintNode(Hint.Hint_2, has(Done.WM_CLOTHES_CLEAN)),
        ),
        new HintNode(Hint.Hint_5, picked(Item.ITEM_2)),
        new HintNode(Hint.Hint_6, picked(Item.ITEM_7)),
    );
    const seePhotos = new HintNode(Hint.Hint_11, () => StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_5)).AddChild(
        new HintNode(Hint.Hint_8, has(Done.PC_VALIDATE_COMPLETED)),
        new HintNode(Hint.Hint_9, has(Done.PC_HAS_HEARD_HACKER_SOUND)),
        new HintNode(Hint.Hint_10, () => PhoneDataMgr.Instance.State >= PhoneState.Connected),
    );
    const takeSecondKey = new HintNode(Hint.Hint_13, picked(Item.ITEM_19));
    const answerChat = new HintNode(Hint.Hint_15, has(Done.PHONE_SUBMIT_PHOTOS)).AddChild(
        new HintNode(Hint.Hint_12, has(Done.CABINET_DECODE_COMPLETED)),
        new HintNode(Hint.Hint_14, picked(Item.ITEM_17)).AddChild(takeSecondKey),
    );
    const ironPaper = new HintNode(Hint.Hint_16, has(Done.IRB_IRONED_PAPER)).AddChild(
        takeSecondKey,
        new HintNode(Hint.Hint_17, used(Item.ITEM_10, Item.ITEM_11)),
    );
    const smashFlower = new HintNode(Hint.Hint_22, has(Done.GIFT_HIT_FLOWER)).AddChild(
        new HintNode(Hint.Hint_18, picked(Item.ITEM_16)),
        new HintNode(Hint.Hint_19, used(Item.ITEM_16)),
        new HintNode(Hint.Hint_20, () => C1DataMgr.Instance.Progress.CurrentPickShoe !== C1ShoeItemDefine.None),
    );
    const readMessage = new HintNode(Hint.Hint_21);

    const tree = new HintTree();
    tree.AddNode(leaveBedroom, seePhotos, answerChat, ironPaper, smashFlower, readMessage);
    return tree;
}
