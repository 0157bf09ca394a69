import type { C4LingRoom_W1ScriptModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Seconds in which the two pages part, and again in which they come together. */
const PartTime = 0.2;

/** The quiz show's script from near: a page of riddles, and a page of colours that answers them. */
export class C4LingRoom_W1ScriptCtrl extends C4Ctrl<C4LingRoom_W1ScriptModel> {
    OnShow() {
        const { Script1Node, Script2Node } = this.ViewModel;
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('SwitchBtn', this.Shuffle);
        for (const page of [Script1Node, Script2Node]) page.MoveTo(0, 0);
        if (!C4.Told('LearnedByHeart')) C4.Story('LearnedByHeart').Show();
    }

    /** The front page slides out to one side, the other to the other; between them they change places. */
    private Shuffle() {
        const { Script1Node, Script2Node } = this.ViewModel;
        if (this.IsMoving) return;
        C4.Sound('BookPageTurns');
        const pages = [Script1Node, Script2Node];
        const isFirstInFront = Script1Node.SiblingIndex > Script2Node.SiblingIndex;
        const ways = isFirstInFront ? [1, -1] : [-1, 1];
        const part = pages.map((page, place) =>
            this.Tween(page).To(PartTime, { X: (ways[place] ?? 0) * page.Width * 0.5 }, 'quadOut'),
        );
        const join = pages.map((page) => this.Tween(page).To(PartTime, { X: 0 }, 'quadIn'));
        const swap = () => {
            const [back, front] = isFirstInFront ? [Script1Node, Script2Node] : [Script2Node, Script1Node];
            front.SiblingIndex = back.SiblingIndex;
        };
        this.Perform(
            this.Tween(this)
                .Together(...part)
                .Call(swap)
                .Together(...join),
        );
    }
}

export const C4LingRoom_W1Script = DefineView(UIKeys.C4LingRoom_W1Script, C4LingRoom_W1ScriptCtrl);
