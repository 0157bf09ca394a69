import type { ItemDefine } from '../src/data/ItemDefine';
import { RunScene } from '../src/game/flow/Navigation';
import { ItemService } from '../src/game/systems/ItemService';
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
import type { Player } from './Play';
import { StartAt } from './Saves';
import { manners } from './walks/Manners';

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

/** Reads on until nobody has anything to say any more. */
export async function Listen(player: Player) {
    for (let quiet = 0; quiet < 2; quiet += 0.1) {
        const wish = await player.FirstInReach(manners);
        if (wish) await player.Tap(wish);
        if (wish) quiet = 0;
        await player.Wait(0.1);
    }
}

export async function Hold(player: Player, ...items: ItemDefine[]) {
    for (const item of items) {
        ItemService.Instance.PickItem(item);
        await player.Tap('ItemDetailsView/CloseBtn');
    }
}
