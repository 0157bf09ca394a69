import { Tips } from '#names';
import type { TipDefine } from '#numbers';
import { MapSwitchTableRepository } from '../../../data/tables/FlowTables';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { Chapters } from '../Chapters';
import type { ERoomKey } from '../ERoomKey';

/** Why the player may not go to a room now, as the remark that says so; nothing when the way is free. */
export function WhyShut(room: ERoomKey): TipDefine | undefined {
    const chapter = Chapters.Instance.Current;
    const why = chapter?.whyShut?.(room);
    if (why) return why;
    const open = MapSwitchTableRepository.Instance.GetByPk(AppDataMgr.Instance.CurrentChapter)?.RoomKeys ?? [];
    return open.includes(room) ? undefined : (chapter?.whatIsMissing?.(room) ?? Tips.TaskComesFirst);
}
