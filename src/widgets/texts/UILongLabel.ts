import { CloneBranch } from '../../engine/assets/Build';
import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { UILabel } from './UILabel';

/** A long text as a column of labels, one for each paragraph, so that no single one grows too large to draw. */
export class UILongLabel extends Component {
    /** The label from which all are copied. */
    protected _label: UILabel | null = null;
    protected _content: DisplayNode | null = null;
    protected _separator = '|';
    private _text = '';
    private readonly _labels: UILabel[] = [];

    get string() {
        return this._text;
    }

    set string(text: string) {
        if (text === this._text) return;
        this._text = text;
        const paragraphs = text.split(this._separator || '\n').map((paragraph) => paragraph.trim());
        while (this._labels.length < paragraphs.length) this.AddLabel();
        for (const [index, label] of this._labels.entries()) {
            label.Text = paragraphs[index] ?? '';
            label.Node.Active = index < paragraphs.length;
        }
    }

    private AddLabel() {
        const node = this._label && CloneBranch(this._label.Node);
        const label = node?.GetComponent(UILabel);
        if (!node || !label) throw new Error(`${this.Node.Name} has no label to copy`);
        node.Parent = this._content;
        this._labels.push(label);
    }
}
