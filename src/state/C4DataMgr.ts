import { EventDefine } from '../core/events/EventDefine';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { C4Progress } from './C4Progress';
import { ChapterDataMgr } from './ChapterDataMgr';

export class C4DataMgr extends ChapterDataMgr<C4Progress> {
    static get Instance() {
        return Singleton.Of(C4DataMgr);
    }

    constructor() {
        super(PersistenceKeys.CHAPTER4_INFO, EventDefine.C4_PROGRESS_CHANGED, C4Progress);
    }
}
