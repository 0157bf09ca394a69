import type { C5WakeupVideoModel } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { RunScene } from '../../../game/flow/Navigation';
import { MediaVideoProxy } from '../../../game/flow/video/MediaVideoProxy';
import { VideoDefine } from '../../../game/flow/video/VideoDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterTransitionType, ChapterType, EMusicGuidance } from '../../../state/ChapterType';
import { PageKeys } from '../../../view/PageKeys';
import { SceneKeys } from '../../../view/SceneKeys';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { MoveInDark } from '../MoveInDark';

/** Somebody opens her eyes. Then the song is sung once more, with all five voices. */
export class C5WakeupVideoCtrl extends C5Ctrl<C5WakeupVideoModel> {
    private _film?: MediaVideoProxy;

    OnShow() {
        GameAudioMgr.Instance.StopBgm();
        if (C5.Has('HAS_WAKEUP')) {
            GoToLastSong();
            return;
        }
        this._film = new MediaVideoProxy(VideoDefine.WakeUp, this.Context.Res, this.ViewModel.MediaVideo);
        this.OnSignal(this._film.OnCompleted, this.WakeUp);
    }

    OnHide() {
        this._film?.Dispose();
        this._film = undefined;
    }

    private WakeUp() {
        const app = AppDataMgr.Instance;
        C5.Add('HAS_WAKEUP');
        app.CurrentTransitionType = ChapterTransitionType.Ending;
        app.CurrentChapter = ChapterType.Ending;
        app.MusicGameGuidance = EMusicGuidance.LAST;
        GoToLastSong();
    }
}

export function GoToLastSong() {
    MoveInDark(() => RunScene(SceneKeys.ChapterTransitionScene, PageKeys.ChapterTransition, UIKeys.MusicGameView));
}

export const C5WakeupVideo = DefineView(UIKeys.C5WakeupVideo, C5WakeupVideoCtrl);
