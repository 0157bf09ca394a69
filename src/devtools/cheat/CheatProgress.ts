import type { ItemDefine } from '#numbers';
import { StoryRangeTableRepository } from '../../data/tables/StoryTables';
import type { Chapter } from '../../game/flow/Chapters';
import { ItemService } from '../../game/systems/items/ItemService';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';

/** Marks whole chapters as passed, for those that no walk has played yet. */
export class CheatProgress {
    Pass({ record, flags, passed }: Chapter) {
        const { Progress } = record();
        Progress.Reset();
        for (const flag of Object.values(flags)) Progress.Add(flag);
        this.PassItem(...passed.items);
        this.WatchStory(...passed.stories);
    }

    /** Each was picked up and used. */
    private PassItem(from: ItemDefine, to: ItemDefine) {
        const items = Array.from({ length: to - from + 1 }, (_, index) => from + index);
        for (const item of items) if (!ItemService.Instance.HasPick(item)) ItemDataMgr.Instance.Add(item);
        ItemService.Instance.UseRangeItem(items);
    }

    /** In the order of the story, in which the notepad shows them. */
    private WatchStory(first: number, last: number) {
        const keys = StoryRangeTableRepository.Instance.GetAll().map(({ StoryId }) => StoryId);
        for (const key of keys.filter((one) => groupOf(one) >= first && groupOf(one) <= last).sort(SortStory)) {
            // What follows in this group is another way through it.
            if (!(groupOf(key) === 18 && SortStory(key, '18_3') > 0)) StoryDataMgr.Instance.WatchStoryGroup(key);
        }
    }
}

function groupOf(key: string) {
    return Number.parseInt(key, 10);
}

/** "3" before "18_2" before "18_3". */
function SortStory(a: string, b: string) {
    const stepOf = (key: string) => Number.parseInt(key.split('_')[1] ?? key, 10);
    return groupOf(a) - groupOf(b) || stepOf(a) - stepOf(b);
}
