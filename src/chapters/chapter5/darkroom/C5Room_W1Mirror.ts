import type { C5Room_W1MirrorModel } from '#models';
import { Sounds } from '#names';
import { AudioMgr } from '../../../audio/AudioMgr';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { AsyncGroup } from '../../../core/async/AsyncGroup';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { UIMgr } from '../../../view/UIMgr';
import type { UIProxy } from '../../../view/UIProxy';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { MoveInDark } from '../MoveInDark';

/** "我就是你。", "你睡了一年。", and what to do about it. */
const Row = { WhoIAm: 4708, WhereIAm: 4709, Call: 4710 };

/** Milliseconds at least for each row: nobody can hold them. */
const ReadTime = 3200;
const CallTime = 4500;
/** Two rows turn the whole story round. After their words the mirror has some seconds for itself. */
const Truth = { typeInterval: 0.16, minDuration: 10000, clearAfter: 4200 };

function PrepareSounds() {
    return AudioMgr.Instance.Preload(Sounds.EyeOpens, Sounds.HalvesFall, Sounds.WardAtNight);
}

/** Has all of it at hand: the dark that leads to the mirror shall be short. */
export function PrepareMirror(ui: UIProxy) {
    const group = new AsyncGroup();
    group.AddAsync(ui.PreloadAsync(UIKeys.C5Room_W1Mirror));
    group.AddAsync(PrepareSounds());
    group.End();
    return group;
}

/** The bottom of the box is a mirror. It is told once, by itself, in its own time. */
export class C5Room_W1MirrorCtrl extends C5Ctrl<C5Room_W1MirrorModel> {
    /** What sounds must not come after what is seen. */
    OnPreShow(group: AsyncGroup) {
        group.AddAsync(PrepareSounds());
    }

    OnShow() {
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        GameAudioMgr.Instance.StopBgm();
        this.ViewModel.MirrorSpine.Pose('animation', 0);
        this.OnNode(UIMgr.Instance.Root, 'touch-start', this.OnTouch, true);
    }

    OnTransitionEnd() {
        if (C5.Told('GirlInMirror')) {
            this.Leave();
            return;
        }
        C5.Sound('EyeOpens');
        this.ViewModel.MirrorSpine.SetAnimation('animation', false, () => this.Speak());
    }

    OnHide() {
        C5.Hush('HalvesFall');
        C5.Hush('WardAtNight');
        CommonBitMgr.Instance.Recover(this);
    }

    /** Nobody can hurry her, but the glass feels the finger, also through the words that lie over it. */
    private OnTouch({ Place: finger }: TouchEvent) {
        const { Touch } = this.ViewModel;
        const { x, y } = this.ViewNode.ToLocal(finger);
        Touch.Node.MoveTo(x, y);
        Touch.Play('touched');
        C5.Sound('GlassIsTouched');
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
            .SetStepParam(Row.WhoIAm, Truth)
            .SetStepParam(Row.WhereIAm, Truth)
            .SetStepParam(Row.Call, { minDuration: CallTime })
            .SetStepEvent(Row.WhoIAm, { onStart: () => this.Show('animation3', 'HalvesFall') })
            .SetStepEvent(Row.WhereIAm, { onStart: () => this.Show('animation2', 'WardAtNight') })
            .OnCompleted(() => this.Leave())
            .Show();
    }

    /** The music stops, the glass changes, and stays so. */
    private Show(picture: 'animation2' | 'animation3', sound: 'HalvesFall' | 'WardAtNight') {
        const { MirrorSpine } = this.ViewModel;
        GameAudioMgr.Instance.StopBgm();
        C5.Sound(sound);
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
