import type { TypedLine, TypingPort } from '../engine/Host';
import { LineHeight } from '../engine/text/Metrics';
import type { Overlay } from './Overlay';

/**
 * A real field of the browser, laid over the stage's own while the player types: the phone's keyboard opens, Chinese
 * input and the clipboard work.
 */
export class PageTyping implements TypingPort {
    private _end: (() => void) | null = null;

    constructor(private readonly _overlay: Overlay) {}

    Begin(line: TypedLine) {
        this._end?.();
        const input = document.createElement(line.lines ? 'textarea' : 'input');
        const field: HTMLElement = input;
        dress(input, line);
        input.value = line.text;
        let open = true;
        const close = () => {
            if (!open) return false;
            open = false;
            this._end = null;
            remove();
            // Some phones push the page up for their keyboard and leave it there.
            window.scrollTo(0, 0);
            return true;
        };
        const end = () => {
            if (close()) line.ended();
        };
        this._end = end;
        input.addEventListener('input', () => line.changed(input.value));
        input.addEventListener('blur', end);
        field.addEventListener('keydown', (event) => {
            // The keys belong to the line, not to the game.
            event.stopPropagation();
            // The return key that takes a Chinese word over is not the line's end.
            const isReturn = event.key === 'Enter' && !line.lines;
            if (event.isComposing || (!isReturn && event.key !== 'Escape')) return;
            if (isReturn) line.submitted();
            end();
        });
        const remove = this._overlay.Lay(input, line.field);
        // Within the tap, or a phone keeps its keyboard closed.
        input.focus();
        // A long text is read from its beginning.
        if (line.lines) input.setSelectionRange(0, 0);
        return { End: close };
    }
}

/** Looks like the line that it hides. */
function dress(
    input: HTMLInputElement | HTMLTextAreaElement,
    { field, label, hint, maxLength, digits, lines }: TypedLine,
) {
    input.maxLength = maxLength;
    input.placeholder = hint;
    input.inputMode = digits ? 'numeric' : 'text';
    input.autocomplete = 'off';
    input.spellcheck = false;
    input.enterKeyHint = 'done';
    const { x, y, height } = field.Box;
    const isLeft = label.Align === 'left';
    const top = lines ? y + height - label.Node.BoxIn(field).y - label.Node.Height : 0;
    const left = isLeft ? label.Node.BoxIn(field).x - x : 0;
    Object.assign(input.style, {
        padding: `${top}px 0 0 ${left}px`,
        textAlign: label.Align,
        border: 'none',
        outline: 'none',
        background: 'none',
        resize: 'none',
        tabSize: '4',
        color: label.Color,
        caretColor: label.Color,
        font: `${label.Size}px/${lines ? LineHeight : 'normal'} Evening, sans-serif`,
        userSelect: 'text',
    });
}
