import { UIFixedReuseListItem } from '../../../widgets/lists/UIFixedReuseListItem';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import type { UILabel } from '../../../widgets/texts/UILabel';

export enum EasterEggMsgDirection {
    LEFT = 0,
    RIGHT = 1,
}

export interface EasterEggMsg {
    readonly direction: EasterEggMsgDirection;
    readonly content: string;
}

/** Where a line stands. */
const places = { [EasterEggMsgDirection.LEFT]: -80, [EasterEggMsgDirection.RIGHT]: 110 };
/** How far the words are from the bubble's edge on the side where it points, and on the other. */
const Tail = 53;
const Margin = 34;

/** One line of the call, as a bubble that points at who says it. */
export class EasterEggMsgItem extends UIFixedReuseListItem {
    protected _bg: UISprite | null = null;
    protected _label: UILabel | null = null;

    Setup({ direction, content }: EasterEggMsg) {
        if (!this._bg || !this._label) return;
        const side = direction === EasterEggMsgDirection.RIGHT ? 1 : -1;
        const { Node: bubble } = this._bg;
        this.Node.X = places[direction];
        this._label.Text = content;
        const { Width: words } = this._label.Node;
        bubble.ScaleX = -side;
        bubble.Resize(words + Tail + Margin, bubble.Height);
        bubble.X = (side * (this.Node.Width - bubble.Width)) / 2;
        this._label.Node.X += side * ((this.Node.Width - words) / 2 - Tail) - this.CentreOf(this._label);
    }

    /** Texts stand where their anchor is; this is how far their middle is from the line's. */
    private CentreOf({ Node }: UILabel) {
        return Node.X + (0.5 - Node.AnchorX) * Node.Width;
    }
}
