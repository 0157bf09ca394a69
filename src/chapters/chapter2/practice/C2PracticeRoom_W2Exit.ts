import type { C2PracticeRoom_W2ExitModel } from '#models';
import type { Tween } from '../../../engine/Tween';
import { GetStore } from '../../../platform/GetStore';
import { RetailIdDefine } from '../../../platform/ISDKChannel';
import { UISlider } from '../../../widgets/sliders/UISlider';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** How far aside the sign has to be slid until its paper is seen, can be taken, and the sign runs on by itself. */
const Way = { seen: 0.3, free: 0.5, end: 0.8 };

/** How far it slips aside when it is tapped: a corner of the paper shows. */
const Slip = 0.18;

/** A finger that moves farther than this slides. */
const Tremble = 16;

/** The exit sign from near: it hangs on a rail, in the middle, and something is behind it. */
export class C2PracticeRoom_W2ExitCtrl extends C2Ctrl<C2PracticeRoom_W2ExitModel> {
    private _slip?: Tween<UISlider>;

    OnShow() {
        const { ChannelSpriteNode, ExitSlider } = this.ViewModel;
        ChannelSpriteNode.Active = GetStore() === RetailIdDefine.M4399;
        this.OnNode(ExitSlider.Node, UISlider.EventSlide, this.OnSlide);
        this.OnNode(ExitSlider.Node, 'touch-start', () => this._slip?.Stop());
        this.OnNode(ExitSlider.Node, 'touch-end', ({ X, StartX }) => {
            if (Math.abs(X - StartX) < Tremble && this.Aside < Way.seen) this.SlipAside();
        });
        this.OnClick('PaperBtn', this.OnPaper);
    }

    /** 0 in the middle of the rail, 1 at either end. */
    private get Aside() {
        return Math.abs(this.ViewModel.ExitSlider.Progress - 0.5) * 2;
    }

    private OnSlide() {
        const { ExitSlider, PaperBtn } = this.ViewModel;
        PaperBtn.Node.Active = this.Aside >= Way.seen;
        if (this.Aside < Way.end || this.Aside === 1) return;
        ExitSlider.Progress = Math.round(ExitSlider.Progress);
        C2.Hush('ExitSignSlides');
        C2.Sound('ExitSignSlides');
    }

    /** Who taps it sees that it slides, and that it hides something. */
    private SlipAside() {
        const { ExitSlider, PaperBtn } = this.ViewModel;
        PaperBtn.Node.Active = true;
        C2.Sound('ExitSignSlides');
        C2.Tip('ExitSignIsLoose');
        this._slip = this.Tween(ExitSlider)
            .To(0.25, { Progress: 0.5 - Slip }, 'quadOut')
            .Delay(1.5)
            .To(0.5, { Progress: 0.5 }, 'quadInOut')
            .Call(() => {
                PaperBtn.Node.Active = false;
            })
            .Start();
    }

    private OnPaper() {
        if (this.Aside < Way.free) return;
        C2.Add('HAS_READ_EXIT_PAPER');
        C2.ShowPicture('AnRoomExitPaper');
    }
}

export const C2PracticeRoom_W2Exit = DefineView(UIKeys.C2PracticeRoom_W2Exit, C2PracticeRoom_W2ExitCtrl);
