import { Hints } from '#names';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import type { ItemName } from '../ChapterWords';
import { C3, CeilingHole } from './C3';

const has = (flag: keyof typeof C3.Flags) => () => C3.Has(flag);
const picked =
    (...items: ItemName[]) =>
    () =>
        C3.Picked(...items);

/** What the player has to do for 方纺, and what each step needs before. */
export function C3HintTree() {
    const mendCeiling = new HintNode(Hints.MendCeiling, has('DRESSING_W1_HAS_MEND_SKY')).AddChild(
        new HintNode(Hints.TakeNailGlue, picked('NailGlue')),
        new HintNode(Hints.OpenWhiteBox, has('DRESSING_WHITE_BOX_UNLOCK')),
        new HintNode(
            Hints.CutCloth,
            () => C3.Progress.CurrentClothLength === CeilingHole && C3.Picked('WaterproofCloth'),
        ),
    );
    const connectPipes = new HintNode(Hints.ConnectPipes, has('FANGROOM_WATER_PIPE_HAS_CONNECTED')).AddChild(
        new HintNode(Hints.TakePipeJoint, picked('PipeJoint')),
    );
    const postMissingHalves = new HintNode(Hints.PostMissingHalves, has('PHONE_SUBMIT_RECORD')).AddChild(
        new HintNode(Hints.OpenOldAccount, has('FANGROOM_W3_PC_HAS_LOGIN')),
        new HintNode(Hints.SortFlowerPhotos, has('FANGROOM_W3_PC_HAS_VALIDATE_FLOWER')),
        new HintNode(Hints.NameTheGame, has('FANGROOM_W3_PC_HAS_VALIDATE_GAME')).AddChild(
            new HintNode(Hints.OpenGameDrawer, has('FANGROOM_W3_DRAWER_UNLOCK')).AddChild(
                new HintNode(Hints.OpenMusicBox, picked('LighterBoxKey')),
                new HintNode(Hints.TakeLighter, picked('Lighter')),
            ),
        ),
    );
    const sewDress = new HintNode(Hints.SewDress, has('SEWING_STEP3')).AddChild(
        new HintNode(Hints.CutLace, picked('LaceTrim')),
        new HintNode(Hints.TakeTablecloth, picked('CheckedTablecloth')),
        new HintNode(Hints.TakeStarChain, has('DRESSING_JEWELRY_CABINET_UNLOCK')).AddChild(
            new HintNode(Hints.OpenHandbook, has('FANGROOM_HANDBOOK_HAS_UNLOCKED')),
        ),
        new HintNode(Hints.LayOutDress, () =>
            C3.Used('BlueThread', 'LaceTrim', 'StarChain', 'FangTrousers', 'CheckedTablecloth'),
        ),
    );
    const liftFingerprint = new HintNode(Hints.LiftFingerprint, picked('FingerprintTape')).AddChild(
        new HintNode(Hints.OpenMakeupBox, picked('FacePowder', 'MakeupBrush')),
        new HintNode(Hints.TakeEyelidTape, picked('EyelidTape')).AddChild(
            new HintNode(Hints.TakeWrench, picked('GuitarWrench')),
        ),
    );

    const tree = new HintTree();
    tree.AddNode(mendCeiling, connectPipes, postMissingHalves, sewDress, liftFingerprint);
    tree.AddNode(new HintNode(Hints.OpenGiftCabinet));
    return tree;
}
