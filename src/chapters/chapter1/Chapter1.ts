import { Items, Sounds, Tips } from '#names';
import type { Chapter } from '../../game/flow/Chapters';
import { ERoomKey } from '../../game/flow/ERoomKey';
import { C1DataMgr } from '../../state/C1DataMgr';
import { ChapterType } from '../../state/ChapterType';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { NewcomerBusiness } from './bedroom/NewcomerBusiness';
import { C1, UIKeys } from './C1';
import { C1Chat } from './C1ChatRoomProxy';
import { C1HintTree } from './C1HintTree';

/** 筱圆's bedroom and the recording studio, to which chapter 4 returns. */
export const Chapter1 = {
    type: ChapterType.Chapter1,
    scene: SceneKeys.Chapter1Scene,
    rooms: [
        {
            page: PageKeys.Bedroom,
            place: ERoomKey.BedRoom,
            walls: [UIKeys.C1Bedchamber_W1, UIKeys.C1Bedchamber_W4, UIKeys.C1Bedchamber_W3, UIKeys.C1Bedchamber_W2],
            rules: () => [new NewcomerBusiness()],
        },
        {
            page: PageKeys.RecordingRoom,
            place: ERoomKey.RecordingRoom,
            walls: [UIKeys.C1RecordingStudio_W1, UIKeys.C1RecordingStudio_W2],
            music: Sounds.UncertainMusic,
        },
    ],
    rules: () => [],
    record: () => C1DataMgr.Instance,
    flags: C1.Flags,
    hints: C1HintTree,
    chat: C1Chat,
    pairs: [
        [Items.SteamIron, Items.PowerCord, Tips.IronBelongsOnBoard],
        [Items.SteamIron, Items.WaterBottle, Tips.IronBelongsOnBoard],
    ],
    /** Both photos are found, and the chat waits for them. */
    whyShut() {
        const owesAnswer = C1.Picked('WeddingPhoto', 'ProposalPhoto') && !C1.Has('PHONE_SUBMIT_PHOTOS');
        return owesAnswer ? Tips.GossipNeedsAnswer : undefined;
    },
    passed: { items: [1, 20], stories: [1, 10] },
} satisfies Chapter;
