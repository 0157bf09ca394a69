import { Dialogues, Sounds, Tips } from '#names';
import type { Chapter } from '../../game/flow/Chapters';
import { ERoomKey } from '../../game/flow/ERoomKey';
import { C2DataMgr } from '../../state/C2DataMgr';
import { ChapterTransitionType, ChapterType, EMusicGuidance } from '../../state/ChapterType';
import { PhoneState } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { AnRoomBusiness } from './anroom/AnRoomBusiness';
import { C2, UIKeys } from './C2';
import { C2Business } from './C2Business';
import { C2Chat } from './C2ChatRoomProxy';
import { C2HintTree } from './C2HintTree';
import { OpeningFilmBusiness } from './OpeningFilmBusiness';

/** The practice room and 安婕's room, to which chapter 4 returns. */
export const Chapter2 = {
    type: ChapterType.Chapter2,
    scene: SceneKeys.Chapter2Scene,
    rooms: [
        {
            page: PageKeys.PracticeRoom,
            place: ERoomKey.PracticeRoom,
            walls: [UIKeys.C2PracticeRoom_W1, UIKeys.C2PracticeRoom_W2],
            music: Sounds.BarreMusic,
        },
        {
            page: PageKeys.AnRoom,
            place: ERoomKey.AnRoom,
            walls: [UIKeys.C2AnRoom_W2, UIKeys.C2AnRoom_W3, UIKeys.C2AnRoom_W4, UIKeys.C2AnRoom_W1],
            music: Sounds.BarreMusic,
            rules: () => [new AnRoomBusiness()],
        },
    ],
    rules: () => [new OpeningFilmBusiness(), new C2Business()],
    record: () => C2DataMgr.Instance,
    flags: C2.Flags,
    hints: C2HintTree,
    chat: C2Chat,
    arrival: {
        stage: ChapterTransitionType.Chapter2,
        phone: PhoneState.C1Transition,
        lesson: EMusicGuidance.FIRST,
        face: 'img_Studio_avatar_aj',
        story: Dialogues.AnDoesNotAnswer,
        overMap: true,
    },
    /** 安婕 is not left alone while she waits for her medicine. */
    whyShut(room) {
        // Nobody walks off before it has worked.
        const isHealing = C2.Used('StomachPills') && !C2.Told('AnFeelsBetter');
        if (isHealing && room !== ERoomKey.PracticeRoom) return Tips.TaskComesFirst;
        const needsPlayer = C2.Told('AnNeedsMedicine') && !(C2.Told('PictureLeaflet') && C2.Told('CutFilm'));
        return needsPlayer && room === ERoomKey.PracticeRoom ? Tips.AnWaitsForMedicine : undefined;
    },
    passed: { items: [20, 62], stories: [11, 21] },
} satisfies Chapter;
