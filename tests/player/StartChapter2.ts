import { C2DataMgr } from '../../src/state/C2DataMgr';
import { EC2ProgressDefine } from '../../src/state/C2Progress';
import { ChapterType } from '../../src/state/ChapterType';
import type { PageKeys } from '../../src/view/PageKeys';
import type { UIKey } from '../../src/view/UIKey';
import { StartIn } from './StartIn';

/** At a wall of chapter 2, as it begins or goes on after these stories. */
export function StartChapter2(page: PageKeys, wall: UIKey, told: readonly string[] = []) {
    const past = () => {
        if (told.length) C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.HAD_WATCH_VIDEO);
    };
    return StartIn(ChapterType.Chapter2, page, { wall, told, past });
}
