import { UIButton } from '../../widgets/buttons/UIButton';
import { UIFixedReuseListItem } from '../../widgets/lists/UIFixedReuseListItem';
import type { UILabel } from '../../widgets/texts/UILabel';
import type { Turn } from './WalkSaves';

/** A row of the story's turns. Its node is called like the turn. */
export class CheatTurn extends UIFixedReuseListItem {
    protected _name: UILabel | null = null;
    protected _hint: UILabel | null = null;
    protected _button: UIButton | null = null;
    private _go?: () => void;

    Setup(turn: Turn, hint: string, go: () => void) {
        this.Node.Name = turn.name;
        if (this._name) this._name.Text = `${turn.chapter}  ${turn.name}`;
        if (this._hint) this._hint.Text = hint;
        this._go = go;
    }

    override OnEnable() {
        this._button?.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this._button?.Node.Off(UIButton.EventClick, this.OnClick, this);
    }

    private OnClick() {
        this._go?.();
    }
}
