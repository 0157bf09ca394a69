import type { C5Office_W2StepPopupModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** One stone of the floor from above. Its grooves are too fine to be seen, until something settles in them. */
export class C5Office_W2StepPopupCtrl extends C5Ctrl<C5Office_W2StepPopupModel> {
    OnShow() {
        this.OnClick('StepBtn', this.OnStone);
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { PatternSpriteNode, OriginSpriteNode, UIEraserNode } = this.ViewModel;
        const isStrewn = C5.Used('ChalkDust') && !this.IsMoving;
        PatternSpriteNode.Node.Active = isStrewn;
        OriginSpriteNode.Node.Active = !isStrewn;
        UIEraserNode.Active = !isStrewn;
    }

    private OnStone() {
        if (C5.IsSelected('CueChalk')) {
            C5.Tip('ChalkIsTooHard');
            return;
        }
        if (!C5.UseSelected('ChalkDust')) {
            C5.Tip(C5.Used('ChalkDust') ? 'DustKeepsRings' : 'FloorMarksAreFaint');
            return;
        }
        const { UIEraserAnimation } = this.ViewModel;
        C5.Sound('ChalkDustTrickles');
        UIEraserAnimation.Play('strew');
        this.Perform(this.After(UIEraserAnimation.Length('strew')));
    }
}

export const C5Office_W2StepPopup = DefineView(UIKeys.C5Office_W2StepPopup, C5Office_W2StepPopupCtrl);
