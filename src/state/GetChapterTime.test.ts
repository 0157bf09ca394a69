import { expect, test } from 'vitest';
import { StartWithSave } from '../../tests/player/LoadedSave';
import { ClockType } from '../core/time/Clock';
import { TimerMgr } from '../core/time/TimerMgr';
import { AppDataMgr } from './AppDataMgr';
import { ChapterType } from './ChapterType';
import { GetChapterTime } from './GetChapterTime';

test('the clocks of a chapter begin with the real minute, keep their hour, and never go back', () => {
    StartWithSave();
    const start = new Date(2024, 2, 5, 9, 52).getTime();
    const read = (chapter: ChapterType, minutes: number) => {
        AppDataMgr.Instance.CurrentChapter = chapter;
        TimerMgr.Instance.SetTime(ClockType.Server, start + minutes * 60_000);
        return GetChapterTime();
    };
    const times = [0, 4, 8, 12, 30, 300].map((minutes) => read(ChapterType.Chapter1, minutes));
    expect(times).toEqual([...times].sort());
    expect([times[0], times.at(-1)]).toEqual(['16:52', '16:59']);
    expect(new Set(times).size).toBeGreaterThan(3);
    expect(read(ChapterType.Chapter2, 301)).toBe('17:53');

    // Continued an hour later, on another device.
    const app = AppDataMgr.Instance;
    const saved = app.ClockMinute;
    expect(read(ChapterType.Chapter2, 303)).toBe('17:54');
    app.ClockMinute = saved;
    expect(read(ChapterType.Chapter2, 330)).toBe('17:54');

    // She wakes at 20:41.
    expect([0, 9999].map((minutes) => read(ChapterType.Chapter5, minutes))).toEqual(['20:11', '20:40']);
});
