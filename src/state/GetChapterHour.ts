import { AppDataMgr } from './AppDataMgr';
import { ChapterType } from './ChapterType';

/** The hour that every clock of the story shows; the minutes are those of the real time. */
export function GetChapterHour() {
    switch (AppDataMgr.Instance.CurrentChapter) {
        case ChapterType.Chapter2:
            return '17';
        case ChapterType.Chapter3:
            return '18';
        case ChapterType.Chapter4:
            return '19';
        case ChapterType.Chapter5:
            return '20';
        default:
            return '16';
    }
}
