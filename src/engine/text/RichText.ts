import type { TextRun, TextStyle } from './Layout';
import { Text } from './Text';

/**
 * A text with marks: `<color=#ff3f5c>red</color>`, `<b>`, `<u>`, `<size=40>` and `<br/>`.
 * Marks that it does not know are left out.
 */
export class RichText extends Text {
    protected override Runs() {
        return parseMarks(this._text, { size: this._size, color: this._color, bold: this._bold, serif: this._serif });
    }
}

function parseMarks(text: string, plain: TextStyle): TextRun[] {
    const runs: TextRun[] = [];
    const styles: { mark: string; style: TextStyle }[] = [{ mark: '', style: plain }];
    const say = (words: string) => {
        const style = styles.at(-1)?.style ?? plain;
        if (words) runs.push({ ...style, text: words });
    };
    let at = 0;
    for (const found of text.matchAll(/<(\/?)(color|size|b|u|i|br)(?:=["']?([^"'>/]*)["']?)?\s*\/?>/g)) {
        const [whole, end, mark = '', value = ''] = found;
        say(text.slice(at, found.index));
        at = found.index + whole.length;
        const style = styles.at(-1)?.style ?? plain;
        if (mark === 'br') say('\n');
        else if (!end) styles.push({ mark, style: { ...style, ...change(mark, value, style) } });
        else if (styles.length > 1 && styles.at(-1)?.mark === mark) styles.pop();
    }
    say(text.slice(at));
    return runs.length ? runs : [{ ...plain, text: '' }];
}

function change(mark: string, value: string, style: TextStyle): Partial<TextStyle> {
    if (mark === 'color') return { color: value };
    if (mark === 'size') return { size: Number(value) || style.size };
    if (mark === 'b') return { bold: true };
    return mark === 'u' ? { underline: true } : {};
}
