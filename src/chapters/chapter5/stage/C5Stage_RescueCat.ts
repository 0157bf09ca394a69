import type { C5Stage_RescueCatModel } from '#models';
import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { LoadFilmAhead, VideoDefine } from '../../../game/flow/video/VideoDefine';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { MoveInDark } from '../MoveInDark';

/** Seconds of white and silence after it. */
const SilentTime = 2;
/** Seconds after which nobody sees the stage behind it any more. */
const StageTime = 1;

/** Up to the cat, and down. Nothing can be done here but to watch. */
export class C5Stage_RescueCatCtrl extends C5Ctrl<C5Stage_RescueCatModel> {
    OnShow() {
        const { Animation } = this.ViewModel;
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        if (C5.Has('HAS_RESCUE_CAT')) {
            this.GoOn();
            return;
        }
        this.OnNode(Animation.Node, UIAnimation.EventFinished, () => {
            GameAudioMgr.Instance.StopBgm();
            this.After(SilentTime, () => {
                C5.Add('HAS_RESCUE_CAT');
                this.GoOn();
            });
        });
        GameAudioMgr.Instance.PlayBgm(Sounds.RescueSong);
        Animation.Play('rescue');
        // What comes next must not keep anybody waiting. Not sooner: a phone cannot hold the stage as well.
        this.After(StageTime, () => {
            this.Context.UI.DrawAhead(UIKeys.C5WakeupVideo);
            LoadFilmAhead(this.Context.Res, VideoDefine.WakeUp);
        });
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
    }

    /** The stage knows what comes next. */
    private GoOn() {
        MoveInDark(() => this.Close());
    }
}

export const C5Stage_RescueCat = DefineView(UIKeys.C5Stage_RescueCat, C5Stage_RescueCatCtrl);
