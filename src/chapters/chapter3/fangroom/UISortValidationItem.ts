import { Component } from '../../../engine/Component';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import type { UILabel } from '../../../widgets/texts/UILabel';

/** A photo that bears the number of its tap. */
export class UISortValidationItem extends Component {
    protected _orderLabel: UILabel | null = null;
    protected _selectSprite: UISprite | null = null;
    protected _unselectSprite: UISprite | null = null;

    /** 0 is none. */
    set CurrentOrder(order: number) {
        if (this._selectSprite) this._selectSprite.Node.Active = order > 0;
        if (this._unselectSprite) this._unselectSprite.Node.Active = order === 0;
        if (this._orderLabel) this._orderLabel.Text = order ? `${order}` : '';
    }
}
