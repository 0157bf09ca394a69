import type { C2PracticeRoom_W2ExitModel } from '#models';
import { AudioDefine } from '../../../audio/AudioDefine';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { GetStore } from '../../../platform/GetStore';
import { RetailIdDefine } from '../../../platform/ISDKChannel';
import { CommonPopupSpritePath } from '../../../state/CommonPopupIntent';
import { UISlider } from '../../../widgets/UISlider';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** How far the sign has to be slid until its paper is seen, can be taken, and the sign runs on by itself. */
const Way = { seen: 0.7, free: 0.5, end: 0.2 };

/** The exit sign from near: it hangs on a rail, and something is behind it. */
export class C2PracticeRoom_W2ExitCtrl extends C2Ctrl<C2PracticeRoom_W2ExitModel> {
    OnShow() {
        const { ChannelSpriteNode, ExitSlider } = this.ViewModel;
        ChannelSpriteNode.Active = GetStore() === RetailIdDefine.M4399;
        this.OnNode(ExitSlider.Node, UISlider.EventSlide, this.OnSlide);
        this.OnClick('PaperBtn', this.OnPaper);
    }

    private OnSlide() {
        const { ExitSlider, PaperBtn } = this.ViewModel;
        PaperBtn.Node.Active = ExitSlider.Progress <= Way.seen;
        if (ExitSlider.Progress > Way.end || ExitSlider.Progress === 0) return;
        ExitSlider.Progress = 0;
        GameAudioMgr.Instance.StopSound(AudioDefine.AUDIO_162);
        C2.Sound('AUDIO_162');
    }

    private OnPaper() {
        if (this.ViewModel.ExitSlider.Progress > Way.free) return;
        C2.Add('HAS_READ_EXIT_PAPER');
        C2.OpenNear('CommonPopupView', { path: CommonPopupSpritePath.AnRoomExitPaper });
    }
}

export const C2PracticeRoom_W2Exit = DefineView(UIKeys.C2PracticeRoom_W2Exit, C2PracticeRoom_W2ExitCtrl);
