import { Component } from '../../engine/Component';
import type { UILabel } from './UILabel';

/** A row of labels that shows a list of values, such as the digits entered so far. */
export class UILabelGroup extends Component {
    protected _labels: UILabel[] = [];

    SetLabels(values: readonly (string | number)[]) {
        for (const [index, label] of this._labels.entries()) label.Text = `${values[index] ?? ''}`;
    }
}
