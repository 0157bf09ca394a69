import { Chapters } from '../../src/game/flow/Chapters';
import { OpenFar, RunPage, RunScene } from '../../src/game/flow/Navigation';
import { AppDataMgr } from '../../src/state/AppDataMgr';
import type { ChapterType } from '../../src/state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../src/state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../../src/state/GuidanceDataMgr';
import { StoryDataMgr } from '../../src/state/StoryDataMgr';
import type { PageKeys } from '../../src/view/PageKeys';
import type { UIKey } from '../../src/view/UIKey';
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
export async function StartIn(chapter: ChapterType, page: PageKeys, { wall, told = [], past }: Beginning = {}) {
    const player = await StartAt('PowerUp');
    AppDataMgr.Instance.CurrentChapter = chapter;
    GuidanceDataMgr.Instance.CorridorStepForceSetup(CorridorGuideStep.END);
    CommonBitMgr.Instance.UnLock(CommonBit.PHONE, CommonBit.MAP).Clean();
    for (const story of told) StoryDataMgr.Instance.WatchStoryGroup(story);
    past?.();
    for (const { scene, rooms } of Chapters.Instance.All) {
        const room = rooms.find((one) => one.page === page);
        if (!room) continue;
        const first = wall ?? room.walls[0];
        // The game begins in the first chapter's first room.
        RunScene(scene, page, first) ?? RunPage(page, first) ?? OpenFar(first);
        await player.See(first.name);
    }
    return player;
}
