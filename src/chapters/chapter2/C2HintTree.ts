import { HintDefine as Hint } from '../../data/HintDefine';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import { ItemService } from '../../game/systems/ItemService';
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
    const free = new HintNode(Hint.Hint_25, used('ITEM_23')).AddChild(
        new HintNode(Hint.Hint_23, used('ITEM_22')),
        new HintNode(Hint.Hint_24, picked('ITEM_24')),
    );
    const findMedicine = new HintNode(Hint.Hint_34, used('ITEM_40')).AddChild(
        new HintNode(Hint.Hint_26, picked('ITEM_38', 'ITEM_36')),
        new HintNode(Hint.Hint_27, picked('ITEM_40')),
        new HintNode(Hint.Hint_33, () => C2.Told('STORY_15')).AddChild(
            new HintNode(Hint.Hint_28, has('HAS_UNLOCK_ANW1_BOX')),
            new HintNode(Hint.Hint_29, has('ANW3_CABINET_UNLOCK')),
            new HintNode(Hint.Hint_30, picked('ITEM_42')),
            new HintNode(Hint.Hint_31, picked('ITEM_61')),
            new HintNode(Hint.Hint_32, picked('ITEM_39')),
        ),
    );
    const openMagazine = new HintNode(Hint.Hint_35, has('MAGAZINE_LOCK_UNLOCK'));
    const ingredients = [
        new HintNode(Hint.Hint_36, () => C2.Has('SNACK_CABINET_HAS_CREDIT') && C2.Used('ITEM_30')),
        new HintNode(Hint.Hint_37, picked('ITEM_28')),
        new HintNode(Hint.Hint_38, picked('ITEM_29')),
    ];
    const bake = new HintNode(Hint.Hint_42, () => {
        const cake = C2.Progress.GetCakeItemId;
        return cake !== 0 && ItemService.Instance.HasPick(cake);
    }).AddChild(
        new HintNode(Hint.Hint_39, isMixed(C2CakeRecipe.Coco)).AddChild(...ingredients),
        new HintNode(Hint.Hint_40, isMixed(C2CakeRecipe.Macha)).AddChild(...ingredients),
        new HintNode(Hint.Hint_41, isMixed(C2CakeRecipe.Cheese)).AddChild(...ingredients),
    );
    const prove = new HintNode(Hint.Hint_49, used('ITEM_31', 'ITEM_37')).AddChild(
        new HintNode(Hint.Hint_45, picked('ITEM_37')).AddChild(
            new HintNode(Hint.Hint_43, has('ANW1_DOOR_UNLOCK')),
            new HintNode(Hint.Hint_44, has('HAS_LINK_DANCE_RUG')),
        ),
        new HintNode(Hint.Hint_47, picked('ITEM_31')).AddChild(new HintNode(Hint.Hint_46, has('HAS_READ_EXIT_PAPER'))),
    );

    const tree = new HintTree();
    tree.AddNode(free, findMedicine, openMagazine, bake, prove, new HintNode(Hint.Hint_48));
    return tree;
}

/** The recipe of a cake helps only who has chosen it, until the batter is ready. */
function isMixed(cake: C2CakeRecipe) {
    return () => {
        const chosen = C2.Progress.CurrentSelectCake;
        return (chosen !== C2CakeRecipe.None && chosen !== cake) || C2.Picked('ITEM_51');
    };
}
