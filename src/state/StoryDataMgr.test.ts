import { expect, test, vi } from 'vitest';
import { StartWithSave } from '../../tests/player/LoadedSave';
import { StoryDefine } from '../data/StoryDefine';
import { StoryRangeTableRepository, StoryTableRepository } from '../data/tables/StoryTables';
import { StoryDataMgr } from './StoryDataMgr';

test('heard dialogues and answers are saved as older saves have them, and damage costs only itself', () => {
    const store = StartWithSave();
    const data = StoryDataMgr.Instance;
    const stored = () => ['STORY_INFO', 'STORY_OPTION_INFO'].map((key) => store.Get(`u1_${key}`));
    const empty = {};
    data.Dump(empty);
    expect(empty).toEqual({ STORY_INFO: [], STORY_OPTION_INFO: {} });

    data.WatchStoryGroup('1_1');
    data.WatchStoryGroup('3');
    data.SetOption(503, 1);
    data.SetOption(503, 2);
    data.Dirty = false;
    data.WatchStoryGroup('3');
    expect([data.Dirty, data.HasWatch(3), data.HasWatch('1')]).toEqual([false, true, false]);
    data.Write();
    expect(stored()).toEqual(['["1_1","3"]', '{"503":2}']);

    data.Cover({ STORY_INFO: ['5', 7, '5', null] });
    data.Read();
    expect([data.Records, data.GetCacheOptions(503)]).toEqual([['5'], 2]);
    store.Set('u1_STORY_OPTION_INFO', '{"503":"2","805":4}');
    data.Read();
    expect([data.GetCacheOptions(503), data.GetCacheOptions(805)]).toEqual([undefined, 4]);
});

test('the catalogue of dialogues and the range table agree, and every row belongs to exactly one dialogue', () => {
    StartWithSave();
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const named = new Map(Object.values(StoryDefine).map((one) => [typeof one === 'number' ? `${one}` : one.Key, one]));
    const told = StoryRangeTableRepository.Instance.GetAll().flatMap(({ StoryId }) => {
        const range = StoryRangeTableRepository.GetStoryRange(StoryId);
        expect(range).toEqual(named.get(StoryId));
        if (typeof range === 'number') return StoryTableRepository.GetStoriesByGroupId(range);
        return StoryTableRepository.GetStories(range?.GetGroup() ?? []);
    });
    const ids = told.map((row) => row.Id).sort((a, b) => a - b);
    expect(ids).toEqual(StoryTableRepository.Instance.GetAll().map((row) => row.Id));
    expect(StoryRangeTableRepository.GetStoryRange('1')).toBeUndefined();
    expect(error).toHaveBeenCalledOnce();
});
