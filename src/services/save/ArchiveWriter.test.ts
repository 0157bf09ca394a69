import { beforeEach, expect, test } from 'vitest';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { RegisterArchives } from '../../app/Archives';
import { chapters } from '../../app/Chapters';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { host } from '../../engine/Engine';
import type { MemoryStore } from '../../engine/headless/HeadlessHost';
import { Chapters } from '../../game/flow/Chapters';
import { AppDataMgr } from '../../state/AppDataMgr';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterType } from '../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep } from '../../state/GuidanceDataMgr';
import { ArchiveWriter } from './ArchiveWriter';

let store: MemoryStore;

function open(old?: MemoryStore) {
    store = StartWithSave(old);
    Chapters.Instance.Init(chapters);
    RegisterArchives();
    const writer = new ArchiveWriter();
    writer.Read('u1');
    writer.Mend();
    return writer;
}

beforeEach(() => {
    const writer = open();
    AppDataMgr.Instance.Scene = 'Chapter1Scene';
    AppDataMgr.Instance.Page = 'BedroomPage';
    AppDataMgr.Instance.Nears = ['C1Bedchamber_W1DoorView'];
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.POWER_UP);
    CommonBitMgr.Instance.UnLock(CommonBit.HEART);
    writer.Write();
});

function forgetCopy() {
    for (const key of ['u1_SAVE_COPY', 'u1_SAVE_DONE']) store.Remove(key);
}

test('a save that is whole is opened as it was', () => {
    forgetCopy();
    open(store);
    expect(AppDataMgr.Instance.Nears).toEqual(['C1Bedchamber_W1DoorView']);
});

test('a number that was changed on the device gives way to its copy', () => {
    const text = store.Get('u1_APP_INFO') ?? '';
    store.Set('u1_APP_INFO', text.replace('_currentHeart\\":5', '_currentHeart\\":1'));
    expect(store.Get('u1_APP_INFO')).not.toBe(text);
    open(store);
    expect(AppDataMgr.Instance.CurrentHeart).toBe(5);
});

test.each(['COMMMON_BIT', 'ITEM_INFO'])('whoever has lost %s for good stands before the wall, free to go', (lost) => {
    forgetCopy();
    store.Remove(`u1_${lost}`);
    open(store);
    const { Scene, Nears, NeedFreezeMap } = AppDataMgr.Instance;
    expect([Scene, Nears, NeedFreezeMap]).toEqual(['Chapter1Scene', [], false]);
    expect(CommonBitMgr.Instance.Has(CommonBit.PHONE)).toBe(true);
});

test('in a later chapter the tutorials are behind the player, whatever is stored of them', () => {
    AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter3;
    new ArchiveWriter().Write();
    open(store);
    const { NewGameStep, CorridorStep } = GuidanceDataMgr.Instance;
    expect([NewGameStep, CorridorStep]).toEqual([NewGameGuideStep.END, CorridorGuideStep.END]);
});

test('a clock that stands before 1970 makes no new game of a save', () => {
    host.clock.Now = -8 * 3_600_000;
    AppDataMgr.Instance.CurrentHeart = 3;
    new ArchiveWriter().Write();
    open(store);
    expect([ArchiveDataMgr.Instance.HasArchive(), AppDataMgr.Instance.CurrentHeart]).toEqual([true, 3]);
});

test('what a later version has saved comes back from here as it was', () => {
    const writer = open(store);
    const dump = JSON.parse(ArchiveGroup.Instance.Dump());
    const app = { ...JSON.parse(dump.APP_INFO), _weather: 'rain' };
    const c1 = { ...JSON.parse(dump.CHAPTER1_INFO), _dreams: [1, 2] };
    const later = {
        ...dump,
        APP_INFO: JSON.stringify(app),
        CHAPTER1_INFO: JSON.stringify(c1),
        CHAPTER6_INFO: '{"a":1}',
    };
    writer.Cover(JSON.stringify(later), 5, 'tag of theirs');

    const again = open(store);
    AppDataMgr.Instance.CurrentHeart = 3;
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.HAS_WINK);
    again.Write();
    const mine = JSON.parse(ArchiveGroup.Instance.Dump());
    expect(JSON.parse(mine.APP_INFO)).toMatchObject({ _weather: 'rain', _currentHeart: 3 });
    expect(JSON.parse(mine.CHAPTER1_INFO)).toMatchObject({ _dreams: [1, 2] });
    expect(mine.CHAPTER6_INFO).toBe('{"a":1}');
    expect(ArchiveDataMgr.Instance.Tag).not.toBe('tag of theirs');
});
