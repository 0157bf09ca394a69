import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { StoryDefine } from '../../../data/StoryDefine';
import { StringDefine } from '../../../data/StringDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterTransitionType } from '../../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { AlertMgr } from '../../../view/AlertMgr';
import { DefineView } from '../../../view/DefineView';
import { PageKeys } from '../../../view/PageKeys';
import { SceneKeys } from '../../../view/SceneKeys';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import type { UIKey } from '../../../view/UIKey';
import { UIKeys } from '../../../view/UIKeys';
import { ApplicationDefine } from '../../phone/PhoneMainIntent';
import { RunScene } from '../Navigation';

const { Chapter2, Chapter3, Chapter4 } = ChapterTransitionType;

/** Where the corridor leads. A chapter that is still being made has no scene yet. */
const scenes: Readonly<Partial<Record<ChapterTransitionType, SceneKeys>>> = {
    [Chapter2]: SceneKeys.Chapter2Scene,
    [Chapter3]: SceneKeys.Chapter3Scene,
    [Chapter4]: SceneKeys.Chapter4Scene,
};

/** The way to the next chapter: the phone opens on the news, and what is said there decides where it leads. */
export class ChapterTransitionCorridorViewCtrl extends UIBaseCtrl {
    OnShow() {
        CommonBitMgr.Instance.Set(this, CommonBit.LEFT_GROUP, CommonBit.TOP, CommonBit.RIGHT_GROUP);
        this.Listen(EventDefine.SCENE_UNLOCK, this.OnSceneUnlock);
        this.Listen(EventDefine.PHONE_CLOSE, this.OnPhoneClose);
        this.Listen(EventDefine.C3_PHONE_INTO_DRESSING, this.IntoDressingRoom);
        GameAudioMgr.Instance.PlayDefaultBGM();
        // The story that leads on was heard before the game was left, and is not told again.
        const { CurrentTransitionType } = AppDataMgr.Instance;
        const next = scenes[CurrentTransitionType];
        if (CurrentTransitionType === Chapter3 && StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_22)) {
            this.IntoDressingRoom();
        } else if (CurrentTransitionType === Chapter2 && StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_11)) {
            EventSingle.Instance.Dispatch(EventDefine.SCENE_UNLOCK, PageKeys.PracticeRoom);
        } else if (next && !this.Context.Scene.Has(next)) {
            this.PromiseMore();
        } else {
            this.Context.UI.OpenAsync(UIKeys.PhoneMainView, { app: ApplicationDefine.ChatRoom });
        }
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
    }

    /** The save stands before the corridor: there the player goes on as soon as the next chapter is there. */
    private PromiseMore() {
        AlertMgr.Instance.Open((alert) => {
            alert.Content = StringDefine.TO_BE_CONTINUED.ToLocalString();
            const leave = () => {
                AlertMgr.Instance.Close(alert);
                ShadyTransition({ onReady: () => this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene) });
            };
            alert.LeftOption = { EvName: StringDefine.BACK_TO_TITLE.ToLocalString(), Callback: leave };
        }, this);
    }

    private OnSceneUnlock() {
        const stage = AppDataMgr.Instance.CurrentTransitionType;
        if (stage !== Chapter3 && stage !== Chapter4) this.Context.UI.OpenAsync(UIKeys.MapView);
    }

    private OnPhoneClose() {
        if (AppDataMgr.Instance.CurrentTransitionType !== Chapter4) return;
        this.Enter(SceneKeys.Chapter4Scene, PageKeys.C4Studio, UIKeys.C4Studio_W1);
    }

    private IntoDressingRoom() {
        this.Enter(SceneKeys.Chapter3Scene, PageKeys.DressingRoom, UIKeys.C3DressingRoom_W1);
    }

    private Enter(scene: SceneKeys, page: PageKeys, far: UIKey) {
        ShadyTransition({
            onReady: () => {
                AppDataMgr.Instance.UnlockPageNotNew(page);
                AppDataMgr.Instance.CurrentTransitionType = ChapterTransitionType.None;
                return RunScene(scene, page, far);
            },
        });
    }
}

export const ChapterTransitionCorridorView = DefineView(
    UIKeys.ChapterTransitionCorridorView,
    ChapterTransitionCorridorViewCtrl,
);
