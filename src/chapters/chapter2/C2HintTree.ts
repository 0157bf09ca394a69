import { Hints } from '#names';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import { ItemService } from '../../game/systems/items/ItemService';
import { C2CakeRecipe } from '../../state/C2Progress';
import type { ItemName } from '../ChapterWords';
import { C2 } from './C2';

const has = (flag: keyof typeof C2.Flags) => () => C2.Has(flag);
const picked =
    (...items: ItemName[]) =>
    () =>
        C2.Picked(...items);
const used =
    (...items: ItemName[]) =>
    () =>
        C2.Used(...items);

/** What the player has to do for 安婕, and what each step needs before. */
export function C2HintTree() {
    const free = new HintNode(Hints.FreeAn, used('FirstAidScissors')).AddChild(
        new HintNode(Hints.LayMat, used('SoftMat')),
        new HintNode(Hints.TakeClip, picked('Paperclip')),
    );
    const findMedicine = new HintNode(Hints.GiveMedicine, used('StomachPills')).AddChild(
        new HintNode(Hints.TakeTwoMedicines, picked('CoughSyrup', 'VitaminPills')),
        new HintNode(Hints.TakePills, picked('StomachPills')),
        new HintNode(Hints.ReadLeaflet, () => C2.Told('PictureLeaflet')).AddChild(
            new HintNode(Hints.OpenMountainBox, has('HAS_UNLOCK_ANW1_BOX')),
            new HintNode(Hints.OpenCabinet, has('ANW3_CABINET_UNLOCK')),
            new HintNode(Hints.TakeHammer, picked('ToyHammer')),
            new HintNode(Hints.KnockOutBlock, picked('BlockWithKey')),
            new HintNode(Hints.MeltGlue, picked('MedicineDrawerKey')),
        ),
    );
    const openMagazine = new HintNode(Hints.OpenMagazine, has('MAGAZINE_LOCK_UNLOCK'));
    const ingredients = [
        new HintNode(Hints.OpenSnackCabinet, () => C2.Has('SNACK_CABINET_HAS_CREDIT') && C2.Used('Suitcase')),
        new HintNode(Hints.SoapWindow, picked('WindowCoin')),
        new HintNode(Hints.WakeRobot, picked('RobotCoin')),
    ];
    const bake = new HintNode(Hints.BakeCake, () => {
        const cake = C2.Progress.GetCakeItemId;
        return cake !== 0 && ItemService.Instance.HasPick(cake);
    }).AddChild(
        new HintNode(Hints.MixCocoaCake, isMixed(C2CakeRecipe.Coco)).AddChild(...ingredients),
        new HintNode(Hints.MixMatchaCake, isMixed(C2CakeRecipe.Macha)).AddChild(...ingredients),
        new HintNode(Hints.MixBasqueCake, isMixed(C2CakeRecipe.Cheese)).AddChild(...ingredients),
    );
    const prove = new HintNode(Hints.PostProof, used('ClockInRecord', 'MedicalReport')).AddChild(
        new HintNode(Hints.OpenSafe, picked('MedicalReport')).AddChild(
            new HintNode(Hints.OpenWardrobe, has('ANW1_DOOR_UNLOCK')),
            new HintNode(Hints.LinkDanceMat, has('HAS_LINK_DANCE_RUG')),
        ),
        new HintNode(Hints.TakeRecord, picked('ClockInRecord')).AddChild(
            new HintNode(Hints.ReadExitPaper, has('HAS_READ_EXIT_PAPER')),
        ),
    );

    const tree = new HintTree();
    tree.AddNode(free, findMedicine, openMagazine, bake, prove, new HintNode(Hints.FollowThiefAgain));
    return tree;
}

/** The recipe of a cake helps only who has chosen it, until the batter is ready. */
function isMixed(cake: C2CakeRecipe) {
    return () => {
        const chosen = C2.Progress.CurrentSelectCake;
        return (chosen !== C2CakeRecipe.None && chosen !== cake) || C2.Picked('CakeBatter');
    };
}
