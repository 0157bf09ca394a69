import { ArchiveGroup } from '../data/save/ArchiveGroup';
import { AdDataMgr } from '../state/AdDataMgr';
import { AppDataMgr } from '../state/AppDataMgr';
import { C1DataMgr } from '../state/C1DataMgr';
import { C2DataMgr } from '../state/C2DataMgr';
import { C3DataMgr } from '../state/C3DataMgr';
import { C4DataMgr } from '../state/C4DataMgr';
import { C5DataMgr } from '../state/C5DataMgr';
import { CommonBitMgr } from '../state/CommonBitMgr';
import { GuidanceDataMgr } from '../state/GuidanceDataMgr';
import { ItemDataMgr } from '../state/ItemDataMgr';
import { PhoneDataMgr } from '../state/PhoneDataMgr';
import { StoryDataMgr } from '../state/StoryDataMgr';

/** All that is saved, in the order of the save's digest. */
export function RegisterArchives() {
    const common = [AppDataMgr, CommonBitMgr, AdDataMgr, ItemDataMgr];
    const chapters = [C1DataMgr, C2DataMgr, C3DataMgr, C4DataMgr, C5DataMgr];
    const others = [PhoneDataMgr, GuidanceDataMgr, StoryDataMgr];
    for (const { Instance } of [...common, ...chapters, ...others]) ArchiveGroup.Instance.Add(Instance);
}
