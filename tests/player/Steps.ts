import type { ItemDefine } from '#numbers';
import { ItemService } from '../../src/game/systems/items/ItemService';
import { manners } from '../walks/Manners';
import type { Player } from './Play';

/** Reads on until nobody has anything to say any more. */
export async function Listen(player: Player) {
    for (let quiet = 0; quiet < 2; quiet += 0.1) {
        const wish = await player.FirstInReach(manners);
        if (wish) await player.Tap(wish);
        if (wish) quiet = 0;
        await player.Wait(0.1);
    }
}

/** Puts things into the bar that are found elsewhere. */
export async function Hold(player: Player, ...items: ItemDefine[]) {
    for (const item of items) {
        ItemService.Instance.PickItem(item);
        await player.Tap('ItemDetailsView/CloseBtn');
    }
}
