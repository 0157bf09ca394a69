import { TimerMgr } from '../core/time/TimerMgr';
import { DateUtil } from '../data/DateUtil';
import { AppDataMgr } from './AppDataMgr';
import { ChapterType } from './ChapterType';
import { GetChapterHour } from './GetChapterHour';

const Minute = 60_000;

/** Minutes of a chapter's hour that its clocks may show. The last one ends at 20:41, as its film says. */
const minutesOf = (chapter: ChapterType) => (chapter === ChapterType.Chapter5 ? 41 : 60);

/** When the clocks were set going, at which time after the full hour, and the minute that they have shown last. */
let run = { at: 0, from: 0, minute: -1 };

/**
 * 16:07, or 16:07:42. Phone, tablet and computer all show this, so that they agree. A chapter keeps its hour however long
 * the player takes: its clocks begin with the real minute, and run the slower the nearer the hour's end is. So none ever
 * goes back, nor does it in a game that is continued: the minute is saved.
 */
export function GetChapterTime(hasSeconds = false) {
    const app = AppDataMgr.Instance;
    const now = TimerMgr.Instance.GetNowTime();
    const end = minutesOf(app.CurrentChapter);
    if (app.ClockMinute === -1) {
        run = { at: now, from: (now - new Date(now).setMinutes(0, 0, 0)) % (end * Minute), minute: -1 };
    }
    // The seconds are not saved.
    else if (app.ClockMinute !== run.minute || now < run.at) {
        run = { at: now, from: Math.min(app.ClockMinute + 1, end - 1) * Minute, minute: app.ClockMinute };
    }
    const left = end * Minute - run.from;
    const passed = now - run.at;
    const time = run.from + (passed * left) / (passed + left);
    run.minute = Math.floor(time / Minute);
    if (run.minute !== app.ClockMinute) app.ClockMinute = run.minute;
    const shown = new Date(now).setMinutes(0, 0, 0) + time;
    return `${GetChapterHour()}:${hasSeconds ? DateUtil.mmss(shown) : DateUtil.mm(shown)}`;
}
