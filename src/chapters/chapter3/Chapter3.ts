import { Dialogues, Items, Sounds, Tips } from '#names';
import type { Chapter } from '../../game/flow/Chapters';
import { ERoomKey } from '../../game/flow/ERoomKey';
import { C3DataMgr } from '../../state/C3DataMgr';
import { ChapterTransitionType, ChapterType } from '../../state/ChapterType';
import { PhoneState } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { C3, UIKeys } from './C3';
import { C3Business } from './C3Business';
import { C3Chat } from './C3ChatRoomProxy';
import { C3HintTree } from './C3HintTree';

/** The dressing room and 方纺's room. */
export const Chapter3 = {
    type: ChapterType.Chapter3,
    scene: SceneKeys.Chapter3Scene,
    rooms: [
        {
            page: PageKeys.DressingRoom,
            place: ERoomKey.DressingRoom,
            walls: [UIKeys.C3DressingRoom_W1, UIKeys.C3DressingRoom_W2],
            music: Sounds.SquaresMusic,
        },
        {
            page: PageKeys.FangRoom,
            place: ERoomKey.FangRoom,
            walls: [UIKeys.C3FangRoom_W1, UIKeys.C3FangRoom_W2, UIKeys.C3FangRoom_W3, UIKeys.C3FangRoom_W4],
            music: Sounds.SquaresMusic,
        },
    ],
    rules: () => [new C3Business()],
    record: () => C3DataMgr.Instance,
    flags: C3.Flags,
    hints: C3HintTree,
    chat: C3Chat,
    pairs: [[Items.NailGlue, Items.WaterproofCloth, Tips.GlueGoesOnHole]],
    arrival: {
        stage: ChapterTransitionType.Chapter3,
        phone: PhoneState.C2Transition,
        face: 'img_Studio_avatar_ff',
        story: Dialogues.RainInDressingRoom,
    },
    isLeaking(room) {
        if (room === ERoomKey.DressingRoom) return !C3.Has('DRESSING_W1_HAS_MEND_SKY');
        return room === ERoomKey.FangRoom && !C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED');
    },
    passed: { items: [62, 81], stories: [22, 28] },
} satisfies Chapter;
