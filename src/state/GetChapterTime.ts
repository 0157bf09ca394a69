import { TimerMgr } from '../core/TimerMgr';
import { DateUtil } from '../data/DateUtil';
import { GetChapterHour } from './GetChapterHour';

/** 16:07. Phone, tablet and computer all show this, so that they agree. */
export function GetChapterTime() {
    return `${GetChapterHour()}:${DateUtil.mm(TimerMgr.Instance.GetNowTime())}`;
}
