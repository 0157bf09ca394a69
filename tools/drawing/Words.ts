import type { TextData } from '../../src/engine/Drawing';
import { BaselineDrop, LineHeight, TextWidth } from '../../src/engine/text/Metrics';
import type { Box } from './Box';
import { type Matrix, Shift } from './Matrix';
import { type Element, Refuse } from './Source';
import type { Style } from './Style';

/** A <text> as the stage writes it. */
export interface Words {
    readonly text: TextData;
    /** From the middle of its lines, where its node stands, to the element's own space. */
    readonly place: Matrix;
    /** Around that middle. */
    readonly box: Box;
}

const aligns = { start: 'left', middle: 'center', end: 'right' } as const;
/** Which part of a line stands left of its x. */
const before = { left: 0, center: 0.5, right: 1 };

export function WordsOf(element: Element, style: Style): Words {
    const size = Number.parseFloat(style['font-size'] ?? '16');
    const bold = /^(bold|[6-9]00)$/.test(style['font-weight'] ?? '');
    const color = style.fill === 'currentColor' ? style.color : (style.fill ?? '#000000');
    if (!color || color.startsWith('url')) Refuse(element, 'a text has one plain colour');
    const align = aligns[style['text-anchor'] as keyof typeof aligns] ?? 'left';
    const lines = linesOf(element);
    const fromFirstToLast = (lines.length - 1) * size * LineHeight;
    const half = (fromFirstToLast + size * LineHeight) / 2;
    const width = Math.max(...lines.map((line) => TextWidth(line, size, bold)));
    const left = -width * before[align];
    const x = Number(element.attributes.x ?? 0);
    const y = Number(element.attributes.y ?? 0) - BaselineDrop * size + fromFirstToLast / 2;
    return {
        text: {
            text: lines.join('\n'),
            size,
            color,
            ...(bold && { bold }),
            ...(/(^|[ ,])serif/.test(style['font-family'] ?? '') && { serif: true }),
            align,
        },
        place: Shift(x, y),
        box: { left, top: -half, right: left + width, bottom: half },
    };
}

function linesOf(element: Element) {
    const plain = (text: string) => text.replace(/\s+/g, ' ');
    const lines = [plain(element.text).trim()];
    for (const child of element.children) {
        if (child.tag === 'metadata') continue;
        if (child.tag !== 'tspan') Refuse(child, `<${child.tag}> cannot stand in a text`);
        if (child.attributes.x !== undefined && (lines.length > 1 || lines[0])) lines.push(plain(child.text).trim());
        else lines[lines.length - 1] += plain(child.text);
    }
    return lines;
}
