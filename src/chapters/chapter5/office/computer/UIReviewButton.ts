import type { ReviewOptionsTable } from '../../../../data/tables/OfficeTables';
import { Component } from '../../../../engine/Component';
import { UIButton } from '../../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../../widgets/KGUIEvent';
import type { UILabel } from '../../../../widgets/texts/UILabel';

/** One answer in the chat in the computer, and the row that it stands for. */
export class UIReviewButton extends Component {
    protected _button: UIButton | null = null;
    protected _label: UILabel | null = null;
    protected _minWidth = 200;
    /** Beside the words, both sides together. */
    protected _spaceX = 70;
    readonly OnClick = new KGUIEvent<[answer: Readonly<ReviewOptionsTable>]>();
    private _answer: Readonly<ReviewOptionsTable> | null = null;

    set Interactable(interactable: boolean) {
        if (this._button) this._button.Interactable = interactable;
    }

    /** Gives the width that the button needs. */
    SetOption(text: string, answer: Readonly<ReviewOptionsTable>) {
        this._answer = answer;
        if (!this._label) return this._minWidth;
        this._label.Text = text;
        return Math.max(this._minWidth, this._label.Node.Width + this._spaceX);
    }

    SetWidth(width: number) {
        const { _button: button, _label: label } = this;
        this.Node.Width = width;
        if (button) button.Node.Width = width;
        if (label) label.Node.X += this.Node.Box.x + width / 2 - (label.Node.BoxInParent.x + label.Node.Width / 2);
    }

    override OnEnable() {
        this._button?.Node.On(UIButton.EventClick, () => this._answer && this.OnClick.dispatch(this._answer), this);
    }

    override OnDisable() {
        this._button?.Node.OffOwner(this);
    }
}
