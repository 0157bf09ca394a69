import { Items } from '#names';
import type { AssetModule } from '../../../res/AssetModule';
import { UISprite } from '../../../widgets/pictures/UISprite';
import { C5 } from '../C5';

const Images = 'Chapter5/Office/W1/Images/img_chapter5_office_wall1_cabinet_';

const pictures = new Map<number | undefined, string>([
    [Items.GreenButton, `${Images}btn3/spriteFrame`],
    [Items.YellowButton, `${Images}btn1/spriteFrame`],
    [Items.BlackButton, `${Images}btn2/spriteFrame`],
]);

const Hole = 'Common/Images/btn_empty/spriteFrame';

/** The wall cabinet's three holes as the record has them: on the wall, and from near. */
export function ShowCabinetButtons(holes: readonly { readonly Node: UISprite['Node'] }[], res: AssetModule) {
    for (const picture of pictures.values()) res.Preload(picture);
    const { W1CabinetButtonInfo: buttons, W1CabinetButtonDirections: turns } = C5.Progress;
    for (const [place, { Node: node }] of holes.entries()) {
        node.GetComponent(UISprite)?.SetSprite(res, pictures.get(buttons[place]) ?? Hole);
        node.Angle = -90 * (turns[place] ?? 0);
    }
}
