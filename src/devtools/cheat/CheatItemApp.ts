import type { CheatItemAppModel } from '#models';
import { ItemDefine } from '#numbers';
import type { DisplayNode } from '../../engine/DisplayNode';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { CheatFixedItem } from './CheatFixedItem';

/** The last item of each chapter. */
const bounds = [0, 20, 62, 81, 115, 141];

/** The items of a chapter. One of the fourth is found in the third already. */
export function ItemsOf(chapter: ChapterType): readonly ItemDefine[] {
    const [above = 0, last = 0] = [bounds[chapter - 1], bounds[chapter]];
    if (chapter < ChapterType.Chapter1 || chapter > ChapterType.Chapter5) return [];
    const items = Array.from({ length: last - above }, (_, index) => above + 1 + index);
    return chapter === ChapterType.Chapter3 ? [ItemDefine.ITEM_114, ...items] : items;
}

/** The items of the running chapter, to be picked up and used by hand. */
export class CheatItemAppCtrl extends ApplicationCtrl<CheatItemAppModel> {
    private _items: readonly ItemDefine[] = [];

    OnShow() {
        this.OnSignal(this.ViewModel.Items.OnRedraw, this.OnDrawItem);
        this._items = ItemsOf(AppDataMgr.Instance.CurrentChapter);
        this.ViewModel.Items.Count = this._items.length;
    }

    private OnDrawItem(index: number, node: DisplayNode) {
        const item = this._items[index];
        if (item !== undefined) node.GetComponent(CheatFixedItem)?.Setup(item, this.Context.Res);
    }
}
