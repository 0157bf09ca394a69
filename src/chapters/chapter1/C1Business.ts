import { Items } from '#names';
import { ChapterBusiness } from '../ChapterBusiness';
import { C1 } from './C1';

/** The iron's cord and water are joined to it on the board, not in the bar: whoever tries hears that. */
export class C1Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('ITEM_SELECTED_RESULT', (...pair) => {
            const hasMore = pair.some((item) => item === Items.PowerCord || item === Items.WaterBottle);
            if (hasMore && pair.includes(Items.SteamIron)) C1.Tip('IronBelongsOnBoard');
        });
    }
}
