import { Component } from '../../../../engine/Component';
import { UIButton } from '../../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../../widgets/KGUIEvent';
import type { UILabel } from '../../../../widgets/texts/UILabel';

/** One of three answers. It tells its place when it is chosen. */
export class UIHumanCheckOption extends Component {
    protected _button: UIButton | null = null;
    protected _label: UILabel | null = null;
    readonly OnClick = new KGUIEvent<[index: number]>();
    private _index = 0;

    SetOption(index: number, text: string) {
        this._index = index;
        if (this._label) this._label.Text = text;
    }

    set Interactive(interactive: boolean) {
        if (this._button) this._button.Interactable = interactive;
    }

    override OnEnable() {
        this._button?.Node.On(UIButton.EventClick, () => this.OnClick.dispatch(this._index), this);
    }

    override OnDisable() {
        this._button?.Node.OffOwner(this);
    }
}
