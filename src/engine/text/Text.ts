import { Renderable } from '../Renderable';
import { type Align, FirstOf, LayoutText, type TextLayout, type TextRun } from './Layout';
import { LineHeight } from './Metrics';

/** What labels and rich texts share: lines that are broken here, so that the node's size is right at once. */
export abstract class Text extends Renderable {
    protected _text = '';
    protected _size = 30;
    protected _color = '#fff3df';
    protected _bold = false;
    protected _serif = false;
    protected _align: Align = 'center';
    /** The widest line before the text is broken; 0 breaks only where the text says so. */
    protected _maxWidth = 0;
    protected _lineHeight = LineHeight;
    /** Which line stays where the drawing put it when the text grows. */
    protected _grow: 'down' | 'both' | 'up' = 'both';
    private _layout: TextLayout = { runs: [], width: 0, height: 0, lines: 0 };
    private _shown = Number.POSITIVE_INFINITY;

    get Text() {
        return this._text;
    }

    set Text(text: string) {
        if (text === this._text) return;
        this._text = text;
        this.Arrange();
    }

    /** The finished lines, for whoever draws them. */
    get Layout(): TextLayout {
        return this._shown < this.Length ? FirstOf(this._layout, this._shown) : this._layout;
    }

    /** The same with all that the player does not see yet. */
    get Whole(): TextLayout {
        return this._layout;
    }

    /** How many characters there are to see. */
    get Length() {
        return this._layout.runs.reduce((length, run) => length + [...run.text].length, 0);
    }

    /** How many characters are seen; they stand where the whole text has them. */
    get Shown() {
        return this._shown;
    }

    set Shown(count: number) {
        if (count === this._shown) return;
        this._shown = count;
        this.Changed();
    }

    get Align() {
        return this._align;
    }

    set Align(align: Align) {
        this._align = align;
        this.Arrange();
    }

    get MaxWidth() {
        return this._maxWidth;
    }

    set MaxWidth(width: number) {
        this._maxWidth = width;
        this.Arrange();
    }

    protected abstract Runs(): TextRun[];

    /** Breaks the lines anew and gives the node the size of the text. */
    protected Arrange() {
        const layout = LayoutText(
            this.Runs(),
            this._maxWidth || Number.POSITIVE_INFINITY,
            this._align,
            this._lineHeight,
        );
        this._layout = layout;
        const half = layout.height / layout.lines / 2 / (layout.height || 1);
        const anchorX = { left: 0, center: 0.5, right: 1 }[this._align];
        this.Node.SetAnchor(anchorX, { down: 1 - half, both: 0.5, up: half }[this._grow]);
        this.Node.Resize(layout.width, layout.height);
        this.Changed();
    }

    /** The drawing's settings are in: the text takes its place. */
    override Ready() {
        this.Arrange();
    }
}
