import { Sounds } from '#names';
import type { Chapter } from '../../game/flow/Chapters';
import { ERoomKey } from '../../game/flow/ERoomKey';
import { C5DataMgr } from '../../state/C5DataMgr';
import { ChapterTransitionType, ChapterType } from '../../state/ChapterType';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { C5, UIKeys } from './C5';
import { C5Chat } from './C5ChatRoomProxy';
import { C5HintTree } from './C5HintTree';
import { DarkRoomBusiness } from './darkroom/DarkRoomBusiness';

/** The dark room, the office, the corridor and the stage. */
export const Chapter5 = {
    type: ChapterType.Chapter5,
    scene: SceneKeys.Chapter5Scene,
    rooms: [
        {
            page: PageKeys.C5Room,
            walls: [UIKeys.C5Room_W1, UIKeys.C5Room_W1Box, UIKeys.C5Room_W2Lock],
            music: Sounds.FivePointsMusic,
            rules: () => [new DarkRoomBusiness()],
        },
        {
            page: PageKeys.C5Office,
            place: ERoomKey.OfficeRoom,
            walls: [UIKeys.C5Office_W1, UIKeys.C5Office_W2, UIKeys.C5Office_W3, UIKeys.C5Office_W4],
            music: Sounds.ThunderAndRain,
        },
        {
            page: PageKeys.C5Corridor,
            place: ERoomKey.Corridor,
            walls: [UIKeys.C5Corridor_Main],
            music: Sounds.SuspenseMusic,
        },
        {
            page: PageKeys.C5Stage,
            place: ERoomKey.StageRoom,
            walls: [UIKeys.C5Stage_Main],
            music: Sounds.SuspenseMusic,
        },
    ],
    rules: () => [],
    record: () => C5DataMgr.Instance,
    flags: C5.Flags,
    hints: C5HintTree,
    isSolved: () => C5.Has('C5_CHASE_COMPLETED'),
    chat: C5Chat,
    arrival: {
        stage: ChapterTransitionType.Chapter5,
    },
    passed: { items: [113, 141], stories: [38, 48] },
} satisfies Chapter;
