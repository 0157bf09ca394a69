import { StoryOptionTableRepository, StoryRangeTableRepository } from '../../data/tables/StoryTables';
import { StoryDataMgr } from '../../state/StoryDataMgr';
import { type Rows, RowsAfter, RowsOf } from '../systems/story/StoryRows';

/** All that the player has heard, with the answers that were given, in the order in which it was said. */
export function WatchedRows(): Rows {
    return StoryDataMgr.Instance.Records.flatMap((key) => {
        const range = StoryRangeTableRepository.GetStoryRange(key);
        return range === undefined ? [] : Retell(RowsOf(range));
    });
}

/** Nothing is told twice, whatever the record says: so it comes to an end. */
function Retell(story: Rows): Rows {
    const told = new Map<number, Rows[number]>();
    let queue = story;
    for (let [row] = queue; row; [row] = queue) {
        queue = queue.slice(1);
        if (told.has(row.Id)) continue;
        told.set(row.Id, row);
        const chosen = StoryDataMgr.Instance.GetCacheOptions(row.Id) ?? 0;
        const answer = row.Options.includes(chosen) ? chosen : row.Options[0];
        const option = answer === undefined ? undefined : StoryOptionTableRepository.Instance.GetByPk(answer);
        if (option) queue = RowsAfter(option, queue);
    }
    return [...told.values()];
}
