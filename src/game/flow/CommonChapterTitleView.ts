import type { CommonChapterTitleViewModel } from '#models';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { DefineView } from '../../view/DefineView';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';

/** Announces the chapter that begins. Its first wall goes on when `CLOSE_CHAPTER_TITLE` is heard. */
export class CommonChapterTitleViewCtrl extends UIBaseCtrl<CommonChapterTitleViewModel> {
    OnShow() {
        const { TitleSpine, Solid, Missing, TitleMulti } = this.ViewModel;
        const chapter = AppDataMgr.Instance.CurrentChapter;
        TitleSpine.Node.Active = chapter > ChapterType.Opening;
        if (!TitleSpine.Node.Active) return;
        for (const pictures of [Solid, Missing, TitleMulti]) pictures.Index = chapter - 1;
        GameAudioMgr.Instance.StopBgm();
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_387, false);
        TitleSpine.SetAnimation('animation', false, () => this.Close());
    }

    OnHide() {
        GameAudioMgr.Instance.StopSound(AudioDefine.AUDIO_387);
        EventSingle.Instance.Dispatch(EventDefine.CLOSE_CHAPTER_TITLE);
    }
}

export const CommonChapterTitleView = DefineView(UIKeys.CommonChapterTitleView, CommonChapterTitleViewCtrl);
