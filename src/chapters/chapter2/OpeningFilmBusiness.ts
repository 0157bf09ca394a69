import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { C2, ChapterBusiness } from './C2';

/** The chapter begins with a film, and then 安婕 hangs there. */
export class OpeningFilmBusiness extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C2_AN_VIDEO_COMPLETED', this.OnVideoCompletedCallback);
        const app = AppDataMgr.Instance;
        if (app.CurrentChapter === ChapterType.Chapter4) C2.FreeMap();
        if (app.CurrentChapter !== ChapterType.Chapter2) return;
        if (!C2.Has('HAD_WATCH_VIDEO')) C2.OpenNear('C2PracticeRoom_W1Video');
        else if (!C2.Told('TornStrap')) this.OnVideoCompletedCallback();
    }

    private OnVideoCompletedCallback() {
        C2.Add('HAD_WATCH_VIDEO');
        C2.CloseNear('C2PracticeRoom_W1Video');
        C2.HoldMap('TornStrap');
        C2.Story('TornStrap')
            .OnCompleted(() => C2.ShowTarget('FreeAn'))
            .Show();
    }
}
