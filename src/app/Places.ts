import { OpeningPageNode, OpeningScene } from '../chapters/prologue/OpeningScene';
import { type Chapter, Chapters, type Room } from '../game/flow/Chapters';
import { EndingPageNode, EndingScene } from '../game/flow/ending/EndingScene';
import { ChapterTransitionPageNode, ChapterTransitionScene } from '../game/flow/transition/ChapterTransitionScene';
import { PageOf, SceneOf } from '../game/systems/ChapterScene';
import { LoginScene } from '../services/login/LoginScene';
import { UpdateScene } from '../services/update/UpdateScene';
import type { NodeType } from '../view/NodeRunner';
import { PageKeys } from '../view/PageKeys';
import { type Places, SceneMgr } from '../view/SceneMgr';
import { chapters } from './Chapters';

/** The classes of all scenes and rooms. */
const places: Places = {
    scenes: {
        EndingScene,
        LoginScene,
        UpdateScene,
        OpeningScene,
        ChapterTransitionScene,
        ...ScenesOf(chapters),
    },
    pages: {
        [PageKeys.Opening]: OpeningPageNode,
        [PageKeys.Ending]: EndingPageNode,
        [PageKeys.ChapterTransition]: ChapterTransitionPageNode,
        ...PagesOf(chapters.flatMap(({ rooms }) => rooms as readonly RoomOf<typeof rooms>[])),
    },
};

/** Lets the player go beyond the title. */
export function OpenPlaces() {
    SceneMgr.Instance.Init(places);
    Chapters.Instance.Init(chapters);
}

type RoomOf<Rooms extends readonly unknown[]> = Rooms[number];

function ScenesOf<Key extends string>(all: readonly (Chapter & { scene: Key })[]) {
    return Object.fromEntries(all.map((chapter) => [chapter.scene, SceneOf(chapter)])) as Record<Key, NodeType>;
}

function PagesOf<Key extends string>(all: readonly (Room & { page: Key })[]) {
    return Object.fromEntries(all.map((room) => [room.page, PageOf(room)])) as Record<Key, NodeType>;
}
