import type { C4LingRoom_W1ScriptModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Seconds in which the two pages part, and again in which they come together. */
const PartTime = 0.2;

/** The quiz show's script from near: a page of riddles, and a page with a number for each colour of test paper. */
export class C4LingRoom_W1ScriptCtrl extends C4Ctrl<C4LingRoom_W1ScriptModel> {
    OnShow() {
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('SwitchBtn', this.Shuffle);
        this.OnClick('Script1Node', this.Shuffle);
        this.OnClick('Script2Node', this.Shuffle);
        for (const page of this.Pages) page.MoveTo(0, 0);
        if (!C4.Told('LearnedByHeart')) C4.Story('LearnedByHeart').Show();
    }

    /** From the back to the front. */
    private get Pages() {
        const pages = [this.ViewModel.Script1Node.Node, this.ViewModel.Script2Node.Node];
        return pages.sort((one, other) => one.SiblingIndex - other.SiblingIndex);
    }

    /** The front page slides out to one side, the other to the other; between them they change places. */
    private Shuffle() {
        if (this.IsMoving) return;
        C4.Sound('BookPageTurns');
        const pages = this.Pages;
        const slide = (way: number) =>
            pages.map((page, place) =>
                this.Tween(page).To(PartTime, { X: (place ? way : -way) * page.Width * 0.5 }, 'quadInOut'),
            );
        const [back, front] = pages;
        const swap = () => {
            if (back && front) front.SiblingIndex = back.SiblingIndex;
        };
        this.Perform(
            this.Tween(this)
                .Together(...slide(1))
                .Call(swap)
                .Together(...slide(0)),
        );
    }
}

export const C4LingRoom_W1Script = DefineView(UIKeys.C4LingRoom_W1Script, C4LingRoom_W1ScriptCtrl);
