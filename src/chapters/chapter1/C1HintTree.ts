import { Dialogues, Hints, Items } from '#names';
import type { ItemDefine } from '#numbers';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import { ItemService } from '../../game/systems/items/ItemService';
import { C1DataMgr } from '../../state/C1DataMgr';
import { C1ShoeItemDefine, EC1ProgressDefine as Done } from '../../state/C1Progress';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';

const has = (flag: Done) => () => C1DataMgr.Instance.Progress.Has(flag);
const picked = (item: ItemDefine) => () => ItemService.Instance.HasPick(item);
const used =
    (...items: ItemDefine[]) =>
    () =>
        ItemService.Instance.HasUse(...items);

/** What the player has to do in the bedroom and the studio, and what each step needs before. */
export function C1HintTree() {
    const leaveBedroom = new HintNode(Hints.OpenDoor, has(Done.BEDCHAMBER_DOOR_ENABLE)).AddChild(
        new HintNode(Hints.TakeFirstKey, picked(Items.LeftDrawerKey)).AddChild(
            new HintNode(Hints.PowerUp, has(Done.POWER_UP)),
            new HintNode(Hints.WashClothes, has(Done.WM_CLOTHES_CLEAN)),
        ),
        new HintNode(Hints.TakeCrank, picked(Items.Crank)),
        new HintNode(Hints.TakeHanger, picked(Items.WireHanger)),
    );
    const seePhotos = new HintNode(Hints.SeePhotos, () =>
        StoryDataMgr.Instance.HasWatch(Dialogues.CroppedPhotos),
    ).AddChild(
        new HintNode(Hints.OpenComputer, has(Done.PC_VALIDATE_COMPLETED)),
        new HintNode(Hints.PlayStick, has(Done.PC_HAS_HEARD_HACKER_SOUND)),
        new HintNode(Hints.JoinWifi, () => PhoneDataMgr.Instance.State >= PhoneState.Connected),
    );
    const takeSecondKey = new HintNode(Hints.TakeSecondKey, picked(Items.RightDrawerKey));
    const answerChat = new HintNode(Hints.PostPhotos, has(Done.PHONE_SUBMIT_PHOTOS)).AddChild(
        new HintNode(Hints.OpenHeart, has(Done.CABINET_DECODE_COMPLETED)),
        new HintNode(Hints.TakePhotos, picked(Items.WeddingPhoto)).AddChild(takeSecondKey),
    );
    const ironPaper = new HintNode(Hints.IronPaper, has(Done.IRB_IRONED_PAPER)).AddChild(
        takeSecondKey,
        new HintNode(Hints.HeatIron, used(Items.WaterBottle, Items.PowerCord)),
    );
    const smashFlower = new HintNode(Hints.SmashFlower, has(Done.GIFT_HIT_FLOWER)).AddChild(
        new HintNode(Hints.TakeDetector, picked(Items.SignalDetector)),
        new HintNode(Hints.FindBug, used(Items.SignalDetector)),
        new HintNode(Hints.TakeShoe, () => C1DataMgr.Instance.Progress.CurrentPickShoe !== C1ShoeItemDefine.None),
    );
    const readMessage = new HintNode(Hints.FollowThief);

    const tree = new HintTree();
    tree.AddNode(leaveBedroom, seePhotos, answerChat, ironPaper, smashFlower, readMessage);
    return tree;
}
