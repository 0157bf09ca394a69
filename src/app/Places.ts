import { BedroomPageNode, Chapter1Scene, RecordingRoomPageNode } from '../chapters/chapter1/Chapter1Scene';
import { AnRoomPageNode, Chapter2Scene, PracticeRoomPageNode } from '../chapters/chapter2/Chapter2Scene';
import { OpeningPageNode, OpeningScene } from '../chapters/prologue/OpeningScene';
import { ChapterTransitionPageNode, ChapterTransitionScene } from '../game/flow/transition/ChapterTransitionScene';
import { LoginScene } from '../services/LoginScene';
import { UpdateScene } from '../services/UpdateScene';
import { PageKeys } from '../view/PageKeys';
import type { Places } from '../view/SceneMgr';

/** The classes of all scenes and rooms. */
export const places: Places = {
    scenes: { LoginScene, UpdateScene, OpeningScene, Chapter1Scene, Chapter2Scene, ChapterTransitionScene },
    pages: {
        [PageKeys.Opening]: OpeningPageNode,
        [PageKeys.Bedroom]: BedroomPageNode,
        [PageKeys.RecordingRoom]: RecordingRoomPageNode,
        [PageKeys.PracticeRoom]: PracticeRoomPageNode,
        [PageKeys.AnRoom]: AnRoomPageNode,
        [PageKeys.ChapterTransition]: ChapterTransitionPageNode,
    },
};
