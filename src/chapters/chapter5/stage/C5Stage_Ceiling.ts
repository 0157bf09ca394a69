import type { C5Stage_CeilingModel } from '#models';
import { CommonPopupSpritePath } from '../../Pictures';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** High above the stage, where somebody went to fetch a cat. From here the hall looks back. */
export class C5Stage_CeilingCtrl extends C5Ctrl<C5Stage_CeilingModel> {
    OnShow() {
        this.OnClick('ClipBtn', () => C5.Pick('LongTongs'));
        this.OnClick('PaperBtn', () => C5.ShowPicture('C5CeilingPaper'));
        this.OnEvent('ON_COMMON_POPUP_CLOSED', ({ path }) => {
            if (path === CommonPopupSpritePath.C5CeilingPaper) C5.Pick('BrailleAlphabet');
        });
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { ClipBtn, PaperBtn, CeilingSwitch, CeilingSpine } = this.ViewModel;
        ClipBtn.Node.Active = !C5.Picked('LongTongs');
        // Nobody needs to look up a code that is in.
        PaperBtn.Node.Active = !C5.Picked('BrailleAlphabet') && !C5.Has('HAS_UNLOCK_CORRIDOR_ALARM');
        CeilingSwitch.State = C5.Has('C5_CHASE_COMPLETED');
        if (CeilingSwitch.State && CeilingSpine.Current === 'animation') CeilingSpine.Play('animation2');
    }
}

export const C5Stage_Ceiling = DefineView(UIKeys.C5Stage_Ceiling, C5Stage_CeilingCtrl);
