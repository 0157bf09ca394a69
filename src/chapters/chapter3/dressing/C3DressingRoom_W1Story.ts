import type { C3DressingRoom_W1Model } from '#models';
import { RunPage } from '../../../game/flow/Navigation';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { C3, C3Ctrl, UIKeys } from '../C3';

/** Seconds for which the player sees the mended ceiling from near. */
const MendedTime = 1.3;

/** What happens at this wall: the chapter begins, and leads upstairs once the ceiling holds. */
export class C3DressingRoom_W1StoryCtrl extends C3Ctrl<C3DressingRoom_W1Model> {
    OnShow() {
        this.OnEvent('CLOSE_CHAPTER_TITLE', this.Arrive);
        this.OnFlag('DRESSING_W1_HAS_MEND_SKY', () => this.HoldInput(MendedTime, this.GoUpstairs));
        if (C3.Has('HAS_WATCH_CHAPTER_TITLE')) {
            this.Arrive();
        } else {
            C3.Add('HAS_WATCH_CHAPTER_TITLE');
            this.Context.UI.OpenAsync(UIKeys.CommonChapterTitleView);
        }
    }

    /** Whoever continues the game comes out of a fade, and another one would not be heard in it. */
    OnTransitionEnd() {
        if (C3.Has('DRESSING_W1_HAS_MEND_SKY')) this.GoUpstairs();
    }

    private Arrive() {
        if (C3.Told('UmbrellasForCostumes')) return;
        C3.Story('UmbrellasForCostumes')
            .OnCompleted(() => C3.ShowTarget('MendCeiling'))
            .Show();
    }

    /** The water comes from 方纺's room, where she goes on speaking. */
    private GoUpstairs() {
        C3.CloseNear('C3DressingRoom_W1Ceiling');
        if (C3.Told('ThirstyFlowers')) return;
        C3.Target = 'None';
        const go = () => {
            AppDataMgr.Instance.UnlockPageNotNew(PageKeys.FangRoom);
            C3.Fade(() => RunPage(PageKeys.FangRoom, UIKeys.C3FangRoom_W1));
        };
        if (C3.Told('WaterFromUpstairs')) go();
        else C3.Story('WaterFromUpstairs').SetNotResetBGMOnCompleted(true).OnCompleted(go).Show();
    }
}
