import type { C5Office_W1ComputerModel } from '#models';
import { Nudge } from '../../../../engine/Guise';
import { C5, C5Ctrl } from '../../C5';
import { Part } from './NextStep';

/** Seconds until the chat calls again, and until it has appeared. */
const Time = { call: 1.5, appear: 0.8 };

/** Chat and mailbox: one is large, the other waits small beside it. */
export class C5Office_W1ComputerWebAndEmailCtrl extends C5Ctrl<C5Office_W1ComputerModel> {
    OnShow() {
        this.ViewModel.EffectSprite_UISprite.Node.Active = false;
        this.OnClick('ShowWebBtn', () => this.Turn(false));
        this.OnClick('ShowEmailBtn', () => this.Turn(true));
        this.OnFlag('HAS_PASS_HUMAN_CHECK', this.Appear);
        this.OnFlag('HAS_UNLOCK_OFFICE_W1_EMAIL', () => this.Turn(true));
        this.OnFlag('HAS_OFFICE_W1_READ_ALL_MAIL', this.Call);
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.ComputerAnimation.Stop();
    }

    private Refresh() {
        const { WebAndEmailNode, EmailViewNode, ShowEmailBtn, ComputerAnimation } = this.ViewModel;
        const hasMail = C5.Has('HAS_UNLOCK_OFFICE_W1_EMAIL');
        const { IsShowEmail: isMail } = C5.Progress;
        WebAndEmailNode.Active = C5.Has('HAS_PASS_HUMAN_CHECK') && !C5.Has('HAS_UNLOCK_LIVE_BACKEND_CTRL');
        EmailViewNode.Active = hasMail;
        ShowEmailBtn.Node.Active = hasMail && !isMail && !C5.Progress.ReviewIds.has(Part.Warning);
        if (this.IsMoving) return;
        ComputerAnimation.Pose('swap', isMail ? ComputerAnimation.Length('swap') : 0);
        this.Stack(isMail);
    }

    private Turn(isMail: boolean) {
        const { ComputerAnimation } = this.ViewModel;
        const seconds = ComputerAnimation.Length('swap');
        C5.Progress.IsShowEmail = isMail;
        ComputerAnimation.Speed = isMail ? 1 : -1;
        ComputerAnimation.Play('swap');
        this.After(seconds / 2, () => this.Stack(isMail));
        this.Perform(this.HoldInput(seconds));
    }

    /** The small window lies over the large one, and below the buttons. */
    private Stack(isMail: boolean) {
        const { EmailViewNode, WebViewNode } = this.ViewModel;
        (isMail ? WebViewNode : EmailViewNode).SiblingIndex = 1;
    }

    private Appear() {
        const { EffectSprite_UISprite: light } = this.ViewModel;
        light.Node.Active = true;
        light.Node.Opacity = 255;
        this.Tween(light.Node)
            .To(Time.appear, { Opacity: 0 })
            .Call(() => {
                light.Node.Active = false;
            })
            .Start();
    }

    /** The letters are read, and the chat has something to ask: it calls until the player looks. */
    private Call() {
        if (!C5.Progress.IsShowEmail) return;
        Nudge(this.ViewModel.WebViewNode, { Angle: 3 });
        Nudge(this.ViewModel.ShowWebBtn.Node, { Y: 8 });
        this.After(Time.call, this.Call);
    }
}
