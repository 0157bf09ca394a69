import { ItemDefine } from '../../../data/ItemDefine';
import { StoryDefine } from '../../../data/StoryDefine';
import { TipDefine } from '../../../data/TipDefine';
import { MapSwitchTableRepository } from '../../../data/tables/FlowTables';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { ChapterType } from '../../../state/ChapterType';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { ItemService } from '../../systems/ItemService';
import { ERoomKey } from '../ERoomKey';

/** Why the player may not go to a room now, as the remark that says so; nothing when the way is free. */
export function WhyShut(room: ERoomKey): TipDefine | undefined {
    const chapter = AppDataMgr.Instance.CurrentChapter;
    if (chapter === ChapterType.Chapter1 && owesAnswer()) return TipDefine.TIP_1031;
    if (chapter === ChapterType.Chapter2 && room === ERoomKey.PracticeRoom && isNeededByAn()) return TipDefine.TIP_2035;
    const open = MapSwitchTableRepository.Instance.GetByPk(chapter)?.RoomKeys ?? [];
    return open.includes(room) ? undefined : TipDefine.TIP_2213;
}

/** Both photos are found, and the chat waits for them. */
function owesAnswer() {
    const hasPhotos = ItemService.Instance.HasPick(ItemDefine.ITEM_17, ItemDefine.ITEM_18);
    return hasPhotos && !C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS);
}

function isNeededByAn() {
    const stories = StoryDataMgr.Instance;
    const isDone = stories.HasWatch(StoryDefine.STORY_15) && stories.HasWatch(StoryDefine.STORY_14_2.Key);
    return stories.HasWatch(StoryDefine.STORY_13) && !isDone;
}
