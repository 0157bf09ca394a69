import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import type { UIKey } from '../../view/UIKey';
import { type Chapter, Chapters, type Room } from './Chapters';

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

export function EntryOf({ scene }: Chapter, { page, walls }: Room): RoomTarget {
    return { Scene: scene, Page: page, Far: walls[0] };
}

export function RoomKey2Page(place: ERoomKey): RoomTarget {
    for (const chapter of Chapters.Instance.All) {
        const room = chapter.rooms.find((one) => one.place === place);
        if (room) return EntryOf(chapter, room);
    }
    throw new Error(`unknown room: ${place}`);
}

/** Pages that no door leads to have no room. */
export function PageKey2Room(page: string): ERoomKey {
    const rooms = Chapters.Instance.All.flatMap((chapter) => chapter.rooms);
    const place = rooms.find((room) => room.page === page)?.place;
    if (place === undefined) throw new Error(`unknown page: ${page}`);
    return place;
}
