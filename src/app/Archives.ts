import { ArchiveGroup } from '../data/ArchiveGroup';
import { AdDataMgr } from '../state/AdDataMgr';
import { AppDataMgr } from '../state/AppDataMgr';
import { CommonBitMgr } from '../state/CommonBitMgr';
import { GuidanceDataMgr } from '../state/GuidanceDataMgr';
import { ItemDataMgr } from '../state/ItemDataMgr';
import { PhoneDataMgr } from '../state/PhoneDataMgr';
import { StoryDataMgr } from '../state/StoryDataMgr';
import { chapters } from './Chapters';

/** All that is saved, in the order of the save's digest. */
export function RegisterArchives() {
    const before = [AppDataMgr, CommonBitMgr, AdDataMgr, ItemDataMgr];
    const after = [PhoneDataMgr, GuidanceDataMgr, StoryDataMgr];
    for (const { Instance } of before) ArchiveGroup.Instance.Add(Instance);
    for (const { record } of chapters) ArchiveGroup.Instance.Add(record());
    for (const { Instance } of after) ArchiveGroup.Instance.Add(Instance);
}
