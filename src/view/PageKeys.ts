/** The pages of all scenes, most of them rooms. A saved position names them by these texts. */
export enum PageKeys {
    Bedroom = 'BedroomPage',
    RecordingRoom = 'RecordingRoom',
    PracticeRoom = 'PracticeRoom',
    AnRoom = 'AnRoom',
    DressingRoom = 'DressingRoom',
    FangRoom = 'FangRoom',
    ChapterTransition = 'ChapterTransition',
    Opening = 'Opening',
    C4Studio = 'C4Studio',
    C4LingRoom = 'C4LingRoom',
    C5Office = 'C5Office',
    C5Room = 'C5Room',
    C5Corridor = 'C5Corridor',
    C5Stage = 'C5Stage',
    Ending = 'Ending',
}

/** Nothing for a text that names no page. */
export function GetPageKeyByKeyStr(text: string | undefined): PageKeys | undefined {
    return Object.values(PageKeys).find((page) => page === text);
}
