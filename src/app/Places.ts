import { OpeningPageNode, OpeningScene } from '../chapters/prologue/OpeningScene';
import { EndingPageNode, EndingScene } from '../game/flow/ending/EndingScene';
import { ChapterTransitionPageNode, ChapterTransitionScene } from '../game/flow/transition/ChapterTransitionScene';
import { PageOf, SceneOf } from '../game/systems/ChapterScene';
import { LoginScene } from '../services/LoginScene';
import { UpdateScene } from '../services/UpdateScene';
import { PageKeys } from '../view/PageKeys';
import type { Places } from '../view/SceneMgr';
import { chapters } from './Chapters';

/** The classes of all scenes and rooms. */
export const places: Places = {
    scenes: {
        EndingScene,
        LoginScene,
        UpdateScene,
        OpeningScene,
        ChapterTransitionScene,
        ...Object.fromEntries(chapters.map((chapter) => [chapter.scene, SceneOf(chapter)])),
    },
    pages: {
        [PageKeys.Opening]: OpeningPageNode,
        [PageKeys.Ending]: EndingPageNode,
        [PageKeys.ChapterTransition]: ChapterTransitionPageNode,
        ...Object.fromEntries(chapters.flatMap(({ rooms }) => rooms.map((room) => [room.page, PageOf(room)]))),
    },
};
