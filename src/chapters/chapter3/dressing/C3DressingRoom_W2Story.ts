import type { C3DressingRoom_W2Model } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { RunPage } from '../../../game/flow/Navigation';
import { PageKeys } from '../../../view/PageKeys';
import { C3, C3Ctrl, UIKeys } from '../C3';

/** What happens at this wall once the dress is finished: she wears it, and remembers a gift. */
export class C3DressingRoom_W2StoryCtrl extends C3Ctrl<C3DressingRoom_W2Model> {
    OnShow() {
        this.OnFlag('SEWING_STEP3', this.ShowDress);
        this.OnEvent('C3_FANG_VIDEO_COMPLETED', this.TellOfGift);
    }

    /** Whoever continues the game comes out of a fade, and another one would not be heard in it. */
    OnTransitionEnd() {
        if (C3.Has('SEWING_STEP3')) this.ShowDress();
    }

    /** Whoever left during the film sees it from its beginning. */
    private ShowDress() {
        const showFilm = () => this.Context.UI.OpenAsync(UIKeys.C3DressingRoom_W2Video);
        if (C3.Told('DressIsFinished')) {
            if (C3.Has('HAS_WATCH_VIDEO') || C3.Told('GiftFromLastYear')) this.TellOfGift();
            else showFilm();
            return;
        }
        C3.Target = 'None';
        C3.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_8);
        C3.Story('DressIsFinished').SetNotResetBGMOnCompleted(true).OnCompleted(showFilm).Show();
    }

    private TellOfGift() {
        const { C3FangRoom_W2, C3FangRoom_W2GiftCabinet } = UIKeys;
        const go = () => C3.Fade(() => RunPage(PageKeys.FangRoom, C3FangRoom_W2, C3FangRoom_W2GiftCabinet));
        if (C3.Told('MissingFingerprint')) GameAudioMgr.Instance.PlayDefaultBGM();
        else if (C3.Told('GiftFromLastYear')) go();
        else C3.Story('GiftFromLastYear').SetNotResetBGMOnCompleted(true).OnCompleted(go).Show();
    }
}
