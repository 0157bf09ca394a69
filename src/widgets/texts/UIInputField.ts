import { Component } from '../../engine/Component';
import { host } from '../../engine/Engine';
import { Nudge } from '../../engine/Guise';
import type { TouchEvent } from '../../engine/TouchEvent';
import type { UILabel } from './UILabel';

/**
 * A line that the player types. What the drawing has written there is the hint, and comes back when the line is empty.
 *
 *     <g id="Code" class="UIInputField"><metadata>{ "UIInputField": { "label": "#CodeText" } }</metadata>
 *       <rect …/><text id="CodeText" class="UILabel" …>请输入密码</text></g>
 */
export class UIInputField extends Component {
    static readonly EventBegin = 'editing-did-began';
    static readonly EventEnded = 'editing-did-ended';
    static readonly EventTextChanged = 'text-changed';
    static readonly EventReturn = 'editing-return';

    protected _label: UILabel | null = null;
    /** Of what was typed; the hint keeps its own. */
    protected _color = '#fff3df';
    protected _maxLength = 20;
    /** A phone offers its figures first. */
    protected _digits = false;
    /** More than one line can be typed. */
    protected _lines = false;
    private _text = '';
    private _hint = { text: '', color: '' };
    private _typing: { End(): void } | null = null;

    set MaxLength(length: number) {
        this._maxLength = length;
    }

    get Text() {
        return this._text;
    }

    /** Ends the typing: the hand that wrote last is the game's. What is too long for the line is cut off. */
    set Text(text: string) {
        this.Stop();
        this._text = text.slice(0, this._maxLength);
        this.Write();
    }

    /** What was typed is wrong: the field shakes its head, and is empty. */
    Refuse() {
        this.Text = '';
        Nudge(this.Node, { X: 14 });
    }

    override Ready() {
        this._hint = { text: this._label?.Text ?? '', color: this._label?.Color ?? '' };
    }

    override OnEnable() {
        this.Node.On('touch-end', this.OnTouchEnd, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
        this.Stop();
    }

    private OnTouchEnd(event: TouchEvent) {
        const label = this._label;
        const isOver = this.Node.Contains(this.Node.ToLocal(event.Place));
        if (event.Stopped || this._typing || !label || !isOver) return;
        event.Stopped = true;
        label.Color = this._color;
        this._typing = host.typing.Begin({
            field: this.Node,
            label,
            text: this._text,
            hint: this._hint.text,
            maxLength: this._maxLength,
            digits: this._digits,
            lines: this._lines,
            changed: (text) => {
                this._text = text;
                this.Node.Emit(UIInputField.EventTextChanged, this);
            },
            submitted: () => this.Node.Emit(UIInputField.EventReturn, this),
            ended: () => {
                this._typing = null;
                this.Write();
                this.Node.Emit(UIInputField.EventEnded, this);
            },
        });
        // The place where one types has its own picture of the line.
        label.Node.Active = false;
        this.Node.Emit(UIInputField.EventBegin, this);
    }

    private Stop() {
        this._typing?.End();
        this._typing = null;
        this.Write();
    }

    private Write() {
        const label = this._label;
        if (!label) return;
        label.Node.Active = true;
        label.Text = this._text || this._hint.text;
        label.Color = this._text ? this._color : this._hint.color;
    }
}
