import { Items, Sounds, Tips } from '#names';
import type { Chapter } from '../../game/flow/Chapters';
import { ERoomKey } from '../../game/flow/ERoomKey';
import { C4DataMgr } from '../../state/C4DataMgr';
import { ChapterTransitionType, ChapterType } from '../../state/ChapterType';
import { PhoneState } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { C4, UIKeys } from './C4';
import { C4Business } from './C4Business';
import { C4Chat } from './C4ChatRoomProxy';
import { C4HintTree } from './C4HintTree';
import { PowerCutBusiness } from './PowerCutBusiness';

/** The studio and 绫花's room. */
export const Chapter4 = {
    type: ChapterType.Chapter4,
    scene: SceneKeys.Chapter4Scene,
    rooms: [
        {
            page: PageKeys.C4Studio,
            place: ERoomKey.StudioRoom,
            walls: [UIKeys.C4Studio_W1, UIKeys.C4Studio_W2],
            music: Sounds.RelaxedMusic,
        },
        {
            page: PageKeys.C4LingRoom,
            place: ERoomKey.LingRoom,
            walls: [UIKeys.C4LingRoom_W1, UIKeys.C4LingRoom_W2, UIKeys.C4LingRoom_W3, UIKeys.C4LingRoom_W4],
            music: Sounds.NeedleMusic,
        },
    ],
    rules: () => [new C4Business(), new PowerCutBusiness()],
    record: () => C4DataMgr.Instance,
    flags: C4.Flags,
    hints: C4HintTree,
    chat: C4Chat,
    pairs: [[Items.LeftDiamondHalf, Items.RightDiamondHalf, Tips.WoodHalvesFit]],
    arrival: {
        stage: ChapterTransitionType.Chapter4,
        phone: PhoneState.C3Transition,
        face: 'img_Studio_avatar_al',
    },
    whatIsMissing(room) {
        const seeksCat = C4.Told('SplicedRecording') && !C4.Has('LINGROOM_FIND_CAT');
        const mayHelp = room === ERoomKey.AnRoom || room === ERoomKey.LingRoom;
        return seeksCat && !mayHelp ? Tips.RoomHasNoStove : undefined;
    },
    passed: { items: [81, 113], stories: [29, 37] },
} satisfies Chapter;
