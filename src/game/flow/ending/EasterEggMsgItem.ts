import { UIFixedReuseListItem } from '../../../widgets/UIFixedReuseListItem';
import type { UILabel } from '../../../widgets/UILabel';
import type { UISprite } from '../../../widgets/UISprite';

export enum EasterEggMsgDirection {
    LEFT = 0,
    RIGHT = 1,
}

export interface EasterEggMsg {
    readonly direction: EasterEggMsgDirection;
    readonly content: string;
}

/** Where a bubble stands, and how far its words are from its edge. */
const places = {
    [EasterEggMsgDirection.LEFT]: { x: -80, margin: 53 },
    [EasterEggMsgDirection.RIGHT]: { x: 110, margin: 53 },
};

/** One line of the call, as a bubble that points at who says it. */
export class EasterEggMsgItem extends UIFixedReuseListItem {
    protected _bg: UISprite | null = null;
    protected _label: UILabel | null = null;

    Setup({ direction, content }: EasterEggMsg) {
        if (!this._bg || !this._label) return;
        const { x, margin } = places[direction];
        const isRight = direction === EasterEggMsgDirection.RIGHT;
        this.Node.X = x;
        this._bg.Node.ScaleX = isRight ? -1 : 1;
        this._label.Text = content;
        const room = (this.Node.Width - this._label.Node.Width) / 2 - margin;
        this._label.Node.X += (isRight ? room : -room) - this.CentreOf(this._label);
    }

    /** Texts stand where their anchor is; this is how far their middle is from the bubble's. */
    private CentreOf({ Node }: UILabel) {
        return Node.X + (0.5 - Node.AnchorX) * Node.Width;
    }
}
