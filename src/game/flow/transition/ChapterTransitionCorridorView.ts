import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterTransitionType } from '../../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { DefineView } from '../../../view/DefineView';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { ApplicationDefine } from '../../phone/PhoneMainIntent';
import { Chapters } from '../Chapters';
import { EntryOf } from '../ERoomKey';
import { RunScene } from '../Navigation';

/** The way to the next chapter: the phone opens on the news, and what is said there decides where it leads. */
export class ChapterTransitionCorridorViewCtrl extends UIBaseCtrl {
    OnShow() {
        CommonBitMgr.Instance.Set(this, CommonBit.LEFT_GROUP, CommonBit.TOP, CommonBit.RIGHT_GROUP);
        this.Listen(EventDefine.SCENE_UNLOCK, this.OnSceneUnlock);
        this.Listen(EventDefine.PHONE_CLOSE, this.OnPhoneClose);
        this.Listen(EventDefine.C3_PHONE_INTO_DRESSING, this.Enter);
        GameAudioMgr.Instance.SetDefaultBGM(Sounds.PuzzleMusic);
        const story = this.Arrival?.story;
        // The story that leads on was heard before the game was left, and is not told again.
        if (story !== undefined && StoryDataMgr.Instance.HasWatch(story)) this.LeadOn();
        else this.Context.UI.OpenAsync(UIKeys.PhoneMainView, { app: ApplicationDefine.ChatRoom });
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
    }

    private get Arrival() {
        return Chapters.Instance.Ahead?.arrival;
    }

    private LeadOn() {
        const ahead = Chapters.Instance.Ahead;
        if (ahead?.arrival?.overMap) EventSingle.Instance.Dispatch(EventDefine.SCENE_UNLOCK, ahead.rooms[0].page);
        else this.Enter();
    }

    private OnSceneUnlock() {
        if (this.Arrival?.overMap) this.Context.UI.OpenAsync(UIKeys.MapView);
    }

    /** Where no story leads on, whoever puts the phone away has read enough. */
    private OnPhoneClose() {
        if (this.Arrival && this.Arrival.story === undefined) this.Enter();
    }

    private Enter() {
        const ahead = Chapters.Instance.Ahead;
        if (!ahead) return;
        const { Scene, Page, Far } = EntryOf(ahead, ahead.rooms[0]);
        ShadyTransition({
            onReady: () => {
                AppDataMgr.Instance.UnlockPageNotNew(Page);
                AppDataMgr.Instance.CurrentTransitionType = ChapterTransitionType.None;
                return RunScene(Scene, Page, Far);
            },
        });
    }
}

export const ChapterTransitionCorridorView = DefineView(
    UIKeys.ChapterTransitionCorridorView,
    ChapterTransitionCorridorViewCtrl,
);
