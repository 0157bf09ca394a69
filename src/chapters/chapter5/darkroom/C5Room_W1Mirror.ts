import type { C5Room_W1MirrorModel } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { MoveInDark } from './MoveInDark';

/** "我就是你。" and "你睡了一年。" */
const Row = { WhoIAm: 4708, WhereIAm: 4709, Call: 4710 };

/** Milliseconds at least for each row: nobody can hold them, and two of them turn the whole story round. */
const ReadTime = 3200;
const TruthTime = 9000;
const CallTime = 4500;

/** The bottom of the box is a mirror. It is told once, by itself, in its own time. */
export class C5Room_W1MirrorCtrl extends C5Ctrl<C5Room_W1MirrorModel> {
    OnShow() {
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        GameAudioMgr.Instance.StopBgm();
        this.ViewModel.MirrorSpine.Pose('animation', 0);
    }

    OnTransitionEnd() {
        this.ViewModel.MirrorSpine.SetAnimation('animation', false, () => this.Speak());
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
    }

    private Speak() {
        const { MirrorSpine } = this.ViewModel;
        MirrorSpine.SetAnimation('animation1', true);
        C5.Story('GirlInMirror')
            .SetAutoPlay(true)
            .SetHideAutoPlayToggle(true)
            .SetAutoPlayDelay(20)
            .SetMinDuration(ReadTime)
            .SetBlockInput(true)
            .SetNotResetBGMOnCompleted(true)
            .SetStepParam(Row.WhoIAm, { typeInterval: 0.1, minDuration: TruthTime })
            .SetStepParam(Row.WhereIAm, { typeInterval: 0.1, minDuration: TruthTime })
            .SetStepParam(Row.Call, { minDuration: CallTime })
            .SetStepEvent(Row.WhoIAm, { onStart: () => this.Turn('animation3') })
            .SetStepEvent(Row.WhereIAm, { onStart: () => this.Turn('animation2') })
            .OnCompleted(() => this.Leave())
            .Show();
    }

    /** The glass changes, and stays so. */
    private Turn(picture: 'animation2' | 'animation3') {
        const { MirrorSpine } = this.ViewModel;
        MirrorSpine.SetAnimation(`${picture}-kaishi`, false, () => MirrorSpine.SetAnimation(picture, true));
    }

    private Leave() {
        MoveInDark(() => {
            this.Close();
            C5.Add('HAS_INTO_BOX_MIRROR');
        });
    }
}

export const C5Room_W1Mirror = DefineView(UIKeys.C5Room_W1Mirror, C5Room_W1MirrorCtrl);
