import { Component } from '../../engine/Component';
import { UILabel } from './UILabel';

export enum EHorizontalDirection {
    Left2Right = 0,
    Right2Left = 1,
}

export enum EVerticalDirection {
    Top2Bottom = 0,
    Bottom2Top = 1,
}

/**
 * Writes a text on its node's label as a grid of characters: in columns from right to left, as old books do, unless
 * it is told otherwise.
 */
export class UIGridLabel extends Component {
    /** Columns and rows; what is longer is cut off. */
    protected _size = { width: 2, height: 2 };
    protected _horizontalDirection = EHorizontalDirection.Right2Left;
    protected _verticalDirection = EVerticalDirection.Top2Bottom;
    /** Fills a column before the next one, and not a row. */
    protected _verticalFirst = true;
    /** Stands where the text has ended. */
    protected _spanStr = '   ';
    /** Blanks between two columns. */
    protected _spacingX = 0;
    protected _content = 'label';

    get content() {
        return this._content;
    }

    set content(content: string) {
        this._content = content;
        this.Write();
    }

    override OnLoad() {
        if (this._content) this.Write();
    }

    private Write() {
        const label = this.Node.GetComponent(UILabel);
        if (label) label.Text = this.Lines().join('\n');
    }

    private Lines() {
        const { width, height } = this._size;
        const gap = ' '.repeat(this._spacingX);
        return Array.from({ length: height }, (_, row) =>
            Array.from({ length: width }, (_, column) => this.CharacterAt(column, row)).join(gap),
        );
    }

    private CharacterAt(column: number, row: number) {
        const { width, height } = this._size;
        const across = this._horizontalDirection === EHorizontalDirection.Right2Left ? width - 1 - column : column;
        const down = this._verticalDirection === EVerticalDirection.Bottom2Top ? height - 1 - row : row;
        return this._content[this._verticalFirst ? across * height + down : across + down * width] ?? this._spanStr;
    }
}
