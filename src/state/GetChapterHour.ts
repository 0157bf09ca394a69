import { AppDataMgr } from './AppDataMgr';
import { ChapterType } from './ChapterType';

/** The hour that every clock of the story shows; the minutes are those of the real time. */
export function GetChapterHour() {
    const { CurrentChapter } = AppDataMgr.Instance;
    const hours = CurrentChapter >= ChapterType.Chapter1 && CurrentChapter <= ChapterType.Chapter5 ? CurrentChapter : 1;
    return String(15 + hours);
}
