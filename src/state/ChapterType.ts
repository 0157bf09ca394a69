export enum ChapterType {
    Opening = 0,
    Chapter1 = 1,
    Chapter2 = 2,
    Chapter3 = 3,
    Chapter4 = 4,
    Chapter5 = 5,
    Ending = 6,
}

/** What the scene between the chapters plays next. */
export enum ChapterTransitionType {
    None = 0,
    Chapter1 = 1,
    Chapter2 = 4,
    Chapter3 = 7,
    Chapter4 = 10,
    Chapter5 = 13,
    Ending = 999,
}

/** The lesson that the next music game begins with. */
export enum EMusicGuidance {
    NONE = 0,
    FIRST = 1,
    LAST = 2,
}
