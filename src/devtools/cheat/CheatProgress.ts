import type { ItemDefine } from '../../data/ItemDefine';
import { StoryRangeTableRepository } from '../../data/tables/StoryTables';
import { ItemService } from '../../game/systems/ItemService';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { C2DataMgr } from '../../state/C2DataMgr';
import { EC2ProgressDefine } from '../../state/C2Progress';
import { C4DataMgr } from '../../state/C4DataMgr';
import { EC4ProgressDefine } from '../../state/C4Progress';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';

type Range = readonly [first: number, last: number];

interface Passed {
    /** All that can be achieved in the chapter, as soon as it has a record. */
    readonly achieve?: () => void;
    readonly items: Range;
    readonly stories: Range;
}

/** A chapter's record with every flag on. */
function Achieve<Flag extends string>(record: { Reset(): void; Add(flag: Flag): void }, flags: Record<string, Flag>) {
    record.Reset();
    for (const flag of Object.values(flags)) record.Add(flag);
}

/** What lies behind a player who has passed a chapter. */
const chapters: Readonly<Record<number, Passed>> = {
    1: { achieve: () => Achieve(C1DataMgr.Instance.Progress, EC1ProgressDefine), items: [1, 20], stories: [1, 10] },
    2: { achieve: () => Achieve(C2DataMgr.Instance.Progress, EC2ProgressDefine), items: [20, 62], stories: [11, 21] },
    3: { items: [62, 81], stories: [22, 28] },
    4: { achieve: () => Achieve(C4DataMgr.Instance.Progress, EC4ProgressDefine), items: [81, 113], stories: [29, 37] },
    5: { items: [113, 141], stories: [38, 48] },
};

/** Marks whole chapters as passed, for those that no walk has played yet. */
export class CheatProgress {
    Pass(chapter: number) {
        const passed = chapters[chapter];
        if (!passed) return;
        passed.achieve?.();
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
