import { EventDefine } from '../core/events/EventDefine';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { C3Progress } from './C3Progress';
import { ChapterDataMgr } from './ChapterDataMgr';

export class C3DataMgr extends ChapterDataMgr<C3Progress> {
    static get Instance() {
        return Singleton.Of(C3DataMgr);
    }

    constructor() {
        super(PersistenceKeys.CHAPTER3_INFO, EventDefine.C3_PROGRESS_CHANGED, C3Progress);
    }
}
