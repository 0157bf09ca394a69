import { beforeEach, expect, test } from 'vitest';
import { ItemDefine, TipDefine } from '#numbers';
import { StartWithSave } from '../../../../tests/player/LoadedSave';
import { chapters } from '../../../app/Chapters';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { ChapterType } from '../../../state/ChapterType';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { ItemService } from '../../systems/items/ItemService';
import { Chapters } from '../Chapters';
import { ERoomKey } from '../ERoomKey';
import { WhyShut } from './MapAccess';

beforeEach(() => {
    StartWithSave();
    Chapters.Instance.Init(chapters);
});

test.each([
    [ChapterType.Chapter1, ERoomKey.RecordingRoom, undefined],
    [ChapterType.Chapter1, ERoomKey.PracticeRoom, TipDefine.TIP_2213],
    [ChapterType.Chapter4, ERoomKey.RecordingRoom, undefined],
    [ChapterType.Chapter4, ERoomKey.AnRoom, undefined],
    [ChapterType.Chapter4, ERoomKey.BedRoom, TipDefine.TIP_2213],
])('in chapter %i, room %i says %s', (chapter, room, why) => {
    AppDataMgr.Instance.CurrentChapter = chapter;
    expect(WhyShut(room)).toBe(why);
});

test('who has both photos answers the chat before going anywhere', () => {
    AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter1;
    ItemService.Instance.PickItem(ItemDefine.ITEM_17);
    expect(WhyShut(ERoomKey.RecordingRoom)).toBeUndefined();
    ItemService.Instance.PickItem(ItemDefine.ITEM_18);
    expect(WhyShut(ERoomKey.RecordingRoom)).toBe(TipDefine.TIP_1031);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS);
    expect(WhyShut(ERoomKey.RecordingRoom)).toBeUndefined();
});

test('安婕 is not left alone while she waits for her medicine', () => {
    AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter2;
    StoryDataMgr.Instance.WatchStoryGroup('13');
    expect(WhyShut(ERoomKey.PracticeRoom)).toBe(TipDefine.TIP_2035);
    StoryDataMgr.Instance.WatchStoryGroup('15');
    StoryDataMgr.Instance.WatchStoryGroup('14_2');
    expect(WhyShut(ERoomKey.PracticeRoom)).toBeUndefined();
});
