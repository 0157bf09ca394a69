import { TimerMgr } from '../core/TimerMgr';
import { DateUtil } from '../data/DateUtil';
import { GetChapterHour } from './GetChapterHour';

/** When a clock was first looked at in the story's present hour. */
let begun = { hour: '', at: 0 };

/**
 * 16:07. Phone, tablet and computer all show this, so that they agree. A chapter keeps its hour however long the player
 * takes: its clocks begin with the real minute, and run the slower the nearer the hour's end is. So none ever goes back.
 */
export function GetChapterTime() {
    const hour = GetChapterHour();
    const now = TimerMgr.Instance.GetNowTime();
    if (hour !== begun.hour || now < begun.at) begun = { hour, at: now };
    const left = new Date(begun.at).setMinutes(60, 0, 0) - begun.at;
    const passed = now - begun.at;
    return `${hour}:${DateUtil.mm(begun.at + (passed * left) / (passed + left))}`;
}
