import { ArchiveGroup } from '../data/ArchiveGroup';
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

/**
 * All that is saved. The order is that of the save's digest: AppDataMgr, CommonBitMgr, AdDataMgr, ItemDataMgr,
 * C1DataMgr to C5DataMgr, PhoneDataMgr, GuidanceDataMgr, StoryDataMgr.
 */
const archives = [
    AppDataMgr,
    CommonBitMgr,
    AdDataMgr,
    ItemDataMgr,
    C1DataMgr,
    C2DataMgr,
    C3DataMgr,
    C4DataMgr,
    C5DataMgr,
    PhoneDataMgr,
    GuidanceDataMgr,
    StoryDataMgr,
];

export function RegisterArchives() {
    for (const archive of archives) ArchiveGroup.Instance.Add(archive.Instance);
}
