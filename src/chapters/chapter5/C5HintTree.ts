import { Hints } from '#names';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import type { ItemName } from '../ChapterWords';
import { C5 } from './C5';

const has = (flag: keyof typeof C5.Flags) => () => C5.Has(flag);
const picked =
    (...items: ItemName[]) =>
    () =>
        C5.Picked(...items);
const used =
    (...items: ItemName[]) =>
    () =>
        C5.Used(...items);

/** Out of the dark room, through the office of the man who signed, and down to the people in the hall. */
export function C5HintTree() {
    const leaveRoom = new HintNode(Hints.CutWires, used('WireCutters')).AddChild(
        new HintNode(Hints.TakeScrewdriver, picked('Screwdriver')),
        new HintNode(Hints.TakeWireCutters, picked('WireCutters')),
        new HintNode(Hints.LookInMirror, has('HAS_INTO_BOX_MIRROR')),
        new HintNode(Hints.UnscrewLock, used('Screwdriver')),
    );

    // The flag on the next tower says which button goes where, and how it is turned.
    const mountTelescope = new HintNode(Hints.MountTelescope, used('Telescope', 'Screw'));
    const openSafe = new HintNode(Hints.OpenOfficeSafe, has('HAS_UNLOCK_OFFICE_W1_SAFEBOX')).AddChild(
        new HintNode(Hints.TakeGreenButton, picked('GreenButton')),
        new HintNode(Hints.TakeYellowButton, picked('YellowButton')).AddChild(
            new HintNode(Hints.TakeDrawerHandle, picked('DrawerHandle')),
            new HintNode(Hints.MakeChalkDust, picked('ChalkDust')),
        ),
        new HintNode(Hints.TakeBlackButton, picked('BlackButton')).AddChild(
            new HintNode(Hints.TakeGear, picked('Gear')),
        ),
        new HintNode(Hints.PlaceButtons, has('HAS_PUT_OFFICE_W1_CABINET_BUTTON')).AddChild(mountTelescope),
        new HintNode(Hints.TurnButtons, has('HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION')).AddChild(mountTelescope),
    );
    const openMailbox = new HintNode(Hints.OpenMailbox, has('HAS_OFFICE_W1_EMAIL_LOGINED')).AddChild(
        new HintNode(Hints.ReadHiddenBook, has('HAS_READ_OFFICE_SHELF_BOOK')).AddChild(
            new HintNode(Hints.TakeBooks, picked('LanternBook', 'CatBook')),
        ),
        new HintNode(Hints.HeatMug, has('HAS_CATCH_OFFICE_DISPENSER_HOT_WATER')),
        openSafe,
    );
    const lowerShield = new HintNode(Hints.LowerShield, has('HAS_CLOSE_SHIELD')).AddChild(
        new HintNode(Hints.PassHumanCheck, has('HAS_PASS_HUMAN_CHECK')),
        openMailbox,
        new HintNode(Hints.AnswerPandora, picked('BuildingPlans')),
        new HintNode(Hints.PostPlans, used('BuildingPlans')),
    );

    const ringAlarm = new HintNode(Hints.RingAlarm, has('HAS_RING_CORRIDOR_ALARM')).AddChild(
        new HintNode(Hints.RepairSmokeMachine, picked('SmokeMachine')).AddChild(
            new HintNode(Hints.TakeDryIce, picked('DryIce')),
            new HintNode(Hints.TakeWheels, picked('Wheels')),
        ),
        new HintNode(Hints.SwitchOnAlarm, has('HAS_OPEN_CORRIDOR_ALARM')).AddChild(
            new HintNode(Hints.TakeEmergencyButton, picked('EmergencyButton')),
            new HintNode(Hints.FeedJellyfish, used('JellyfishFood')),
        ),
    );

    const tree = new HintTree();
    tree.AddNode(leaveRoom, lowerShield, ringAlarm, new HintNode(Hints.DriveOffGuards));
    return tree;
}
