import type { StoryRange } from '../../../data/StoryDefine';
import { type StoryOptionTable, type StoryTable, StoryTableRepository } from '../../../data/tables/StoryTables';

export type Rows = readonly Readonly<StoryTable>[];

export function RowsOf(group: number | StoryRange): Rows {
    return typeof group === 'number'
        ? StoryTableRepository.GetStoriesByGroupId(group)
        : StoryTableRepository.GetStories(group.GetGroup());
}

/** What is told after an answer: the rows that only it brings, then the story from where all answers meet again. */
export function RowsAfter(option: Readonly<StoryOptionTable>, queue: Rows): Rows {
    const meeting = option.Node > 0 ? queue.findIndex((row) => row.Id >= option.Node) : -1;
    const rest = meeting < 0 ? [] : queue.slice(meeting);
    return [...StoryTableRepository.GetStories(BranchIds(option.Branch)), ...rest];
}

/** Pairs of first and last id; a last one without its partner stands for itself. */
function BranchIds(branch: readonly number[]) {
    const ids: number[] = [];
    for (let i = 0; i < branch.length; i += 2) {
        const first = branch[i] ?? 0;
        const last = branch[i + 1] ?? first;
        for (let id = first; id <= last; id++) ids.push(id);
    }
    return ids;
}
