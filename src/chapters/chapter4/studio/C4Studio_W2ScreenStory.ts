import type { C4Studio_W2ScreenModel } from '#models';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { RunPage } from '../../../game/flow/Navigation';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { LockTime } from '../../ChapterCtrl';
import { C4, C4Ctrl, UIKeys } from '../C4';
import { PutFiltersAway } from './Lights';

/** A head, a veil, flowers and a soft light. */
export const fillers = ['RoundBalloon', 'Veil', 'FakeBouquet', 'SoftLightUmbrella'] as const;

/** The row at which the girl who is missing stands there herself, and no balloon behind her. */
const GirlRow = 3004;

/** What happens at the screen: the photographer asks for somebody in the middle, and takes the picture. */
export class C4Studio_W2ScreenStoryCtrl extends C4Ctrl<C4Studio_W2ScreenModel> {
    OnShow() {
        const { MonitorAnimation } = this.ViewModel;
        this.ShowStandIn(true);
        const hasFlashed = C4.Has('STUDIO_CAMERA_FLASH_END');
        MonitorAnimation.Pose('flash', hasFlashed ? MonitorAnimation.Length('flash') : 0);
        for (const thing of fillers) this.OnUsed(thing, this.TakePicture);
    }

    OnTransitionEnd() {
        if (!C4.Told('StandInWanted') && !C4.Used(...fillers)) {
            C4.Story('StandInWanted')
                .OnCompleted(() => C4.ShowTarget('BuildStandIn'))
                .Show();
        }
        this.TakePicture();
    }

    OnHide() {
        this.ViewModel.MonitorAnimation.Stop();
    }

    /** Once the gap is filled. Nobody leaves before it has flashed. */
    private TakePicture() {
        const { MonitorAnimation } = this.ViewModel;
        if (!C4.Used(...fillers) || HasLeft()) return;
        PutFiltersAway();
        if (C4.Has('STUDIO_CAMERA_FLASH_END')) {
            this.Leave();
            return;
        }
        C4.Sound('LampFlickers');
        MonitorAnimation.Play('flash');
        this.HoldInput(MonitorAnimation.Length('flash'), () => {
            C4.Add('STUDIO_CAMERA_FLASH_END');
            this.HoldInput(LockTime, this.Leave);
        });
    }

    private Leave() {
        if (C4.Told('StandInSmiles')) {
            C4.Fade(GoToLing);
            return;
        }
        C4.Target = 'None';
        C4.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_10);
        C4.Story('StandInSmiles')
            .SetNotResetBGMOnCompleted(true)
            .SetStepEvent(GirlRow, { onStart: () => this.ShowStandIn(false) })
            .SetStepEvent(GirlRow + 1, { onStart: () => this.ShowStandIn(true) })
            .OnCompleted(() => C4.Fade(GoToLing))
            .Show();
    }

    private ShowStandIn(isShown: boolean) {
        this.ViewModel.Middle.Active = isShown;
    }
}

/** 绫花 has gone home, and the player with her. */
function HasLeft() {
    return AppDataMgr.Instance.UnLockPage.includes(PageKeys.C4LingRoom);
}

function GoToLing() {
    AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C4LingRoom);
    return RunPage(PageKeys.C4LingRoom, UIKeys.C4LingRoom_W1);
}
