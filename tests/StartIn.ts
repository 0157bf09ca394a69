import { type ERoomKey, RoomKey2Page } from '../src/game/flow/ERoomKey';
import { RunScene } from '../src/game/flow/Navigation';
import { AppDataMgr } from '../src/state/AppDataMgr';
import type { ChapterType } from '../src/state/ChapterType';
import { CommonBit, CommonBitMgr } from '../src/state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../src/state/GuidanceDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import type { UIKey } from '../src/view/UIKey';
import { StartAt } from './Saves';

interface Beginning {
    /** The wall that the room is entered by, unless it is the usual one. */
    readonly wall?: UIKey;
    /** What was heard already, by the keys of the dialogues. */
    readonly told?: readonly string[];
    /** What else has happened, written down before the room is seen. */
    readonly past?: () => void;
}

/** In a room of that chapter, also where no walk leads yet. */
export async function StartIn(chapter: ChapterType, room: ERoomKey, { wall, told = [], past }: Beginning = {}) {
    const player = await StartAt('PowerUp');
    AppDataMgr.Instance.CurrentChapter = chapter;
    GuidanceDataMgr.Instance.CorridorStepForceSetup(CorridorGuideStep.END);
    CommonBitMgr.Instance.UnLock(CommonBit.PHONE, CommonBit.MAP).Clean();
    for (const story of told) StoryDataMgr.Instance.WatchStoryGroup(story);
    past?.();
    const { Scene, Page, Far } = RoomKey2Page(room);
    RunScene(Scene, Page, wall ?? Far);
    await player.See((wall ?? Far).name);
    return player;
}
