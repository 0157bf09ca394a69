import { EventDefine } from '../core/events/EventDefine';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { C5Progress } from './C5Progress';
import { ChapterDataMgr } from './ChapterDataMgr';

export class C5DataMgr extends ChapterDataMgr<C5Progress> {
    static get Instance() {
        return Singleton.Of(C5DataMgr);
    }

    constructor() {
        super(PersistenceKeys.CHAPTER5_INFO, EventDefine.C5_PROGRESS_CHANGED, C5Progress);
    }
}
