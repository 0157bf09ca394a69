import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import type { UIKey } from '../../view/UIKey';
import { UIKeys } from '../../view/UIKeys';

/** The rooms on the map; tables and the map's drawing name them by these numbers. */
export enum ERoomKey {
    BedRoom = 0,
    RecordingRoom = 1,
    PracticeRoom = 2,
    AnRoom = 3,
    DressingRoom = 4,
    FangRoom = 5,
    StudioRoom = 6,
    LingRoom = 7,
    OfficeRoom = 8,
    Corridor = 9,
    StageRoom = 10,
}

/** Where a room is entered. */
export interface RoomTarget {
    readonly Scene: SceneKeys;
    readonly Page: PageKeys;
    readonly Far: UIKey;
}

function At(Scene: SceneKeys, Page: PageKeys, Far: UIKey): RoomTarget {
    return { Scene, Page, Far };
}

const targets: Readonly<Record<ERoomKey, RoomTarget>> = {
    [ERoomKey.BedRoom]: At(SceneKeys.Chapter1Scene, PageKeys.Bedroom, UIKeys.C1Bedchamber_W1),
    [ERoomKey.RecordingRoom]: At(SceneKeys.Chapter1Scene, PageKeys.RecordingRoom, UIKeys.C1RecordingStudio_W1),
    [ERoomKey.PracticeRoom]: At(SceneKeys.Chapter2Scene, PageKeys.PracticeRoom, UIKeys.C2PracticeRoom_W1),
    [ERoomKey.AnRoom]: At(SceneKeys.Chapter2Scene, PageKeys.AnRoom, UIKeys.C2AnRoom_W2),
    [ERoomKey.DressingRoom]: At(SceneKeys.Chapter3Scene, PageKeys.DressingRoom, UIKeys.C3DressingRoom_W1),
    [ERoomKey.FangRoom]: At(SceneKeys.Chapter3Scene, PageKeys.FangRoom, UIKeys.C3FangRoom_W1),
    [ERoomKey.StudioRoom]: At(SceneKeys.Chapter4Scene, PageKeys.C4Studio, UIKeys.C4Studio_W1),
    [ERoomKey.LingRoom]: At(SceneKeys.Chapter4Scene, PageKeys.C4LingRoom, UIKeys.C4LingRoom_W1),
    [ERoomKey.OfficeRoom]: At(SceneKeys.Chapter5Scene, PageKeys.C5Office, UIKeys.C5Office_W1),
    [ERoomKey.Corridor]: At(SceneKeys.Chapter5Scene, PageKeys.C5Corridor, UIKeys.C5Corridor_Main),
    [ERoomKey.StageRoom]: At(SceneKeys.Chapter5Scene, PageKeys.C5Stage, UIKeys.C5Stage_Main),
};

export function RoomKey2Page(room: ERoomKey): RoomTarget {
    const target: RoomTarget | undefined = targets[room];
    if (!target) throw new Error(`unknown room: ${room}`);
    return target;
}

/** Pages that no door leads to have no room. */
export function PageKey2Room(page: string): ERoomKey {
    const room = Object.entries(targets).find(([, target]) => target.Page === page);
    if (!room) throw new Error(`unknown page: ${page}`);
    return Number(room[0]);
}
