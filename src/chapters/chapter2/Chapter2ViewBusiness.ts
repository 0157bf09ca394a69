import { EventDefine } from '../../core/EventDefine';
import { ScenePagesBusiness } from '../../game/flow/ScenePagesBusiness';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { C2 } from './C2';

/** Opens the chapter's rooms, and the chapter with a film. */
export class Chapter2ViewBusiness extends ScenePagesBusiness {
    constructor() {
        super(SceneKeys.Chapter2Scene, PageKeys.PracticeRoom, PageKeys.AnRoom);
    }

    override OnEnable() {
        this.Listen(EventDefine.C2_AN_VIDEO_COMPLETED, this.OnVideoCompletedCallback);
        const app = AppDataMgr.Instance;
        if (app.CurrentChapter === ChapterType.Chapter4) app.NeedFreezeMap = false;
        if (app.CurrentChapter !== ChapterType.Chapter2) return;
        if (!C2.Has('HAD_WATCH_VIDEO')) C2.OpenNear('C2PracticeRoom_W1Video');
        else if (!C2.Told('TornStrap')) this.OnVideoCompletedCallback();
    }

    private OnVideoCompletedCallback() {
        C2.Add('HAD_WATCH_VIDEO');
        C2.CloseNear('C2PracticeRoom_W1Video');
        AppDataMgr.Instance.NeedFreezeMap = true;
        C2.Story('TornStrap')
            .OnCompleted(() => {
                C2.Target = 'FreeAn';
                C2.Raise('TargetExpand');
            })
            .Show();
    }
}
