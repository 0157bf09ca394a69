import { Hints } from '#names';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import { C1ShoeItemDefine } from '../../state/C1Progress';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import type { ItemName } from '../ChapterWords';
import { C1 } from './C1';

const has = (flag: keyof typeof C1.Flags) => () => C1.Has(flag);
const picked = (item: ItemName) => () => C1.Picked(item);
const used =
    (...items: ItemName[]) =>
    () =>
        C1.Used(...items);

/** What the player has to do in the bedroom and the studio, and what each step needs before. */
export function C1HintTree() {
    const leaveBedroom = new HintNode(Hints.OpenDoor, has('BEDCHAMBER_DOOR_ENABLE')).AddChild(
        new HintNode(Hints.TakeFirstKey, picked('LeftDrawerKey')).AddChild(
            new HintNode(Hints.PowerUp, has('POWER_UP')),
            new HintNode(Hints.WashClothes, has('WM_CLOTHES_CLEAN')),
        ),
        new HintNode(Hints.TakeCrank, picked('Crank')),
        new HintNode(Hints.TakeHanger, picked('WireHanger')),
    );
    const seePhotos = new HintNode(Hints.SeePhotos, () => C1.Told('CroppedPhotos')).AddChild(
        new HintNode(Hints.OpenComputer, has('PC_VALIDATE_COMPLETED')),
        new HintNode(Hints.PlayStick, has('PC_HAS_HEARD_HACKER_SOUND')),
        new HintNode(Hints.JoinWifi, () => PhoneDataMgr.Instance.State >= PhoneState.Connected),
    );
    const takeSecondKey = new HintNode(Hints.TakeSecondKey, picked('RightDrawerKey'));
    const answerChat = new HintNode(Hints.PostPhotos, has('PHONE_SUBMIT_PHOTOS')).AddChild(
        new HintNode(Hints.OpenHeart, has('CABINET_DECODE_COMPLETED')),
        new HintNode(Hints.TakePhotos, picked('WeddingPhoto')).AddChild(takeSecondKey),
    );
    const ironPaper = new HintNode(Hints.IronPaper, has('IRB_IRONED_PAPER')).AddChild(
        takeSecondKey,
        new HintNode(Hints.HeatIron, used('WaterBottle', 'PowerCord')),
    );
    const smashFlower = new HintNode(Hints.SmashFlower, has('GIFT_HIT_FLOWER')).AddChild(
        new HintNode(Hints.TakeDetector, picked('SignalDetector')),
        new HintNode(Hints.FindBug, used('SignalDetector')),
        new HintNode(Hints.TakeShoe, () => C1.Progress.CurrentPickShoe !== C1ShoeItemDefine.None),
    );
    const readMessage = new HintNode(Hints.FollowThief);

    const tree = new HintTree();
    tree.AddNode(leaveBedroom, seePhotos, answerChat, ironPaper, smashFlower, readMessage);
    return tree;
}
