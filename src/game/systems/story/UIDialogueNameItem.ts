import { EStoryPosition } from '../../../data/tables/StoryTables';
import { Component } from '../../../engine/Component';
import type { UISpine } from '../../../widgets/movements/UISpine';
import type { UILabel } from '../../../widgets/texts/UILabel';

/** The plate with the speaker's name. It unfolds the first time that it is seen in a dialogue. */
export class UIDialogueNameItem extends Component {
    protected _position = EStoryPosition.None;
    protected _nameLabel: UILabel | null = null;
    protected _spine: UISpine | null = null;
    private _unfolds = true;

    get Position() {
        return this._position;
    }

    ResetSpineState() {
        this._unfolds = true;
    }

    Show(text: string) {
        if (this._nameLabel) this._nameLabel.Text = text;
        this.Node.Active = true;
    }

    Hide() {
        this.Node.Active = false;
    }

    override OnEnable() {
        const rest = () => this._spine?.SetAnimation('stop2', true);
        if (this._unfolds) this._spine?.SetAnimation('animation', false, rest);
        else rest();
        this._unfolds = false;
    }

    override OnDisable() {
        this._spine?.Stop();
    }
}
