import { beforeEach, expect, test } from 'vitest';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { StoryOptionTableRepository, StoryTableRepository } from '../../data/tables/StoryTables';
import { StoryDataMgr } from '../../state/StoryDataMgr';
import { WatchedRows } from './NotepadRows';

beforeEach(() => {
    StartWithSave();
});

/** The first dialogue in which the player had to answer, and its answers. */
function question() {
    const row = StoryTableRepository.Instance.GetAll().find(({ Options }) => Options.length > 1);
    if (!row) throw new Error('nobody is ever asked');
    const branches = row.Options.map((id) => StoryOptionTableRepository.Instance.GetByPk(id)?.Branch[0] ?? 0);
    return { row, story: `${Math.floor(row.Id / 100)}`, branches };
}

test('a dialogue is told with the answer that was given, or with the first', () => {
    const { row, story, branches } = question();
    const [first = 0, second = 0] = branches;
    StoryDataMgr.Instance.WatchStoryGroup(story);
    const told = () => WatchedRows().map(({ Id }) => Id);
    expect([told().includes(first), told().includes(second)]).toEqual([true, false]);
    StoryDataMgr.Instance.SetOption(row.Id, row.Options[1] ?? 0);
    expect([told().includes(first), told().includes(second)]).toEqual([false, true]);
    expect(told()).toEqual([...told()].sort((a, b) => a - b));
});

test('a damaged record costs nothing but its own answers', () => {
    const { row, story } = question();
    StoryDataMgr.Instance.WatchStoryGroup(story);
    const whole = WatchedRows();
    StoryDataMgr.Instance.SetOption(row.Id, 9999);
    expect(WatchedRows()).toEqual(whole);
});

test('an answer that leads back is told once', () => {
    const { row, story } = question();
    const option = StoryOptionTableRepository.Instance.GetByPk(row.Options[0] ?? 0);
    Object.assign(option ?? {}, { Node: row.Id, Branch: [row.Id, row.Id + 3] });
    StoryDataMgr.Instance.WatchStoryGroup(story);
    const ids = WatchedRows().map(({ Id }) => Id);
    expect(new Set(ids).size).toBe(ids.length);
});
