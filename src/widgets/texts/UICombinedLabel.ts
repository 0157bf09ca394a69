import { Component } from '../../engine/Component';
import type { UILabel } from './UILabel';

/** One text on several labels. Until the first change each shows its own. */
export class UICombinedLabel extends Component {
    protected _content = '';
    protected _labels: UILabel[] = [];

    get Content() {
        return this._content;
    }

    set Content(content: string) {
        this._content = content;
        for (const label of this._labels) label.Text = content;
    }
}
