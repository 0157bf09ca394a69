import { RunScene } from '../src/game/flow/Navigation';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C2DataMgr } from '../src/state/C2DataMgr';
import { EC2ProgressDefine } from '../src/state/C2Progress';
import { ChapterType } from '../src/state/ChapterType';
import { CommonBit, CommonBitMgr } from '../src/state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../src/state/GuidanceDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import type { PageKeys } from '../src/view/PageKeys';
import { SceneKeys } from '../src/view/SceneKeys';
import type { UIKey } from '../src/view/UIKey';
import { StartAt } from './Saves';

/** At a wall of chapter 2, as it begins or goes on after these stories. */
export async function StartChapter2(page: PageKeys, wall: UIKey, told: readonly string[] = []) {
    const player = await StartAt('PowerUp');
    AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter2;
    GuidanceDataMgr.Instance.CorridorStepForceSetup(CorridorGuideStep.END);
    CommonBitMgr.Instance.UnLock(CommonBit.PHONE, CommonBit.MAP).Clean();
    for (const story of told) StoryDataMgr.Instance.WatchStoryGroup(story);
    if (told.length) C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.HAD_WATCH_VIDEO);
    RunScene(SceneKeys.Chapter2Scene, page, wall);
    await player.See(wall.name);
    return player;
}
