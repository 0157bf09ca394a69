import { BaseBusiness } from '../../../core/BaseBusiness';
import { EventDefine } from '../../../core/events/EventDefine';
import { Log } from '../../../core/Log';
import { Platform } from '../../../core/Platform';
import { AdDataMgr } from '../../../state/AdDataMgr';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterTransitionType } from '../../../state/ChapterType';
import { PageKeys } from '../../../view/PageKeys';
import { SceneKeys } from '../../../view/SceneKeys';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { TransitionDataMgr } from '../../../view/TransitionDataMgr';
import { UIKeys } from '../../../view/UIKeys';
import { FadeRegained } from '../../minigames/music/RegainedSong';
import { OpenFar, RunScene } from '../Navigation';
import { LoadFilmAhead, VideoDefine } from '../video/VideoDefine';

/** Milliseconds after which the song is there, and nothing else is on its way. */
const SongTime = 2000;

/** Knows what follows on each step between two chapters. */
export class ChapterTransitionBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.MUSIC_GAME_COMPLETED, this.OnMusicGameCompleted);
        this.Listen(EventDefine.GOTO_NEXT_CHAPTER, this.OnGotoNextChapter);
        if (AppDataMgr.Instance.CurrentTransitionType !== ChapterTransitionType.Ending) return;
        // After the last song nobody should have to wait.
        this.Timer.AddDelayTimer(SongTime, () => {
            this.Context.UI.PreloadAsync(UIKeys.EndingVideo);
            LoadFilmAhead(this.Context.Res, VideoDefine.Ending);
        });
    }

    /** On the way into chapter 5 the song is still heard, and so it is by those who go home. */
    override OnDisable() {
        FadeRegained();
    }

    /** The saved chapter is already the one that the player is entering. */
    private OnMusicGameCompleted() {
        const { CurrentChapter, CurrentTransitionType } = AppDataMgr.Instance;
        if (CurrentTransitionType === ChapterTransitionType.Ending) {
            RunScene(SceneKeys.EndingScene, PageKeys.Ending, UIKeys.EndingVideo);
        } else if (Platform.IsSteam || AdDataMgr.Instance.HasWatchChapterAd(CurrentChapter)) {
            this.OnGotoNextChapter();
        } else {
            OpenFar(UIKeys.ChapterAdView);
        }
    }

    private OnGotoNextChapter() {
        const stage = AppDataMgr.Instance.CurrentTransitionType;
        if (stage <= ChapterTransitionType.Chapter4) {
            OpenFar(UIKeys.ChapterTransitionView);
        } else if (stage === ChapterTransitionType.Chapter5) {
            const onReady = () => RunScene(SceneKeys.Chapter5Scene, PageKeys.C5Room, UIKeys.C5Room_W1);
            if (TransitionDataMgr.Instance.InShady) onReady();
            else ShadyTransition({ onReady });
        } else {
            Log.Error(`[ChapterTransition] Unknown transition type: ${stage}`);
        }
    }
}
