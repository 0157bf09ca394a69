import { EventDefine } from '../core/events/EventDefine';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { C1Progress } from './C1Progress';
import { ChapterDataMgr } from './ChapterDataMgr';

export class C1DataMgr extends ChapterDataMgr<C1Progress> {
    static get Instance() {
        return Singleton.Of(C1DataMgr);
    }

    constructor() {
        super(PersistenceKeys.CHAPTER1_INFO, EventDefine.C1_PROGRESS_CHANGED, C1Progress);
    }
}
