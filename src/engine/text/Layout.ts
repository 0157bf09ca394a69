import { CharWidth, LineHeight, TextWidth } from './Metrics';

export interface TextStyle {
    size: number;
    color: string;
    bold?: boolean;
    serif?: boolean;
    underline?: boolean;
    /** The underline's own colour, and how much lower than usual it lies. */
    lineColor?: string;
    lineDrop?: number;
}

/** A stretch of text in one style. */
export interface TextRun extends TextStyle {
    text: string;
}

/** A run in its place: x from the line's start, y the middle of the line below the text's upper edge. */
export interface PlacedRun extends TextRun {
    x: number;
    y: number;
    width: number;
}

export interface TextLayout {
    runs: PlacedRun[];
    width: number;
    height: number;
    lines: number;
}

export type Align = 'left' | 'center' | 'right';

/** Signs that may not begin a line, and signs that may not end one. */
const closing = new Set('，。、；：！？）】》〉」』”’…—～·,.;:!?)]}%');
const opening = new Set('（【《〈「『“‘([{');

interface Glyph {
    char: string;
    style: TextRun;
    width: number;
}

/** Breaks a text into lines no wider than `width` and says where each run stands. */
export function LayoutText(runs: readonly TextRun[], width: number, align: Align, lineHeight = LineHeight): TextLayout {
    const lines = paragraphsOf(glyphsOf(runs)).flatMap((paragraph) => evenLines(paragraph, width));
    const placed: PlacedRun[] = [];
    const lengths = lines.map(lengthOf);
    const whole = Math.max(0, ...lengths);
    let top = 0;
    lines.forEach((line, index) => {
        const high = Math.max(...(line.length ? line : glyphsOf(runs.slice(0, 1))).map((glyph) => glyph.style.size), 0);
        const spare = whole - (lengths[index] ?? 0);
        let x = align === 'left' ? 0 : align === 'right' ? spare : spare / 2;
        for (const run of joinGlyphs(line)) {
            placed.push({ ...run, x, y: top + (high * lineHeight) / 2 });
            x += run.width;
        }
        top += high * lineHeight;
    });
    return { runs: placed, width: whole, height: top, lines: lines.length };
}

/** The first `count` characters, where the whole text has them. */
export function FirstOf(layout: TextLayout, count: number): TextLayout {
    let left = count;
    const runs = layout.runs.flatMap((run) => {
        const text = [...run.text].slice(0, Math.max(0, left)).join('');
        left -= [...run.text].length;
        return text ? [{ ...run, text, width: TextWidth(text, run.size, run.bold) }] : [];
    });
    return { ...layout, runs };
}

function glyphsOf(runs: readonly TextRun[]): Glyph[] {
    return runs.flatMap((style) =>
        [...style.text].map((char) => ({
            char,
            style,
            width: char === '\n' ? 0 : CharWidth(char, style.size, style.bold),
        })),
    );
}

function lengthOf(line: readonly Glyph[]) {
    return line.reduce((sum, glyph) => sum + glyph.width, 0);
}

function paragraphsOf(glyphs: readonly Glyph[]) {
    const paragraphs: Glyph[][] = [[]];
    for (const glyph of glyphs) {
        if (glyph.char === '\n') paragraphs.push([]);
        else paragraphs.at(-1)?.push(glyph);
    }
    return paragraphs;
}

/** One or two characters alone in the last line look lost: the lines above give it some of theirs, if none is added. */
function evenLines(paragraph: readonly Glyph[], width: number) {
    const lines = breakLines(paragraph, width);
    const [first] = paragraph;
    if (!first || lines.length === 1 || (lines.at(-1)?.length ?? 0) > 2) return lines;
    const narrower = breakLines(paragraph, Math.max(...lines.map(lengthOf)) - 2 * first.style.size);
    return narrower.length > lines.length ? lines : narrower;
}

function breakLines(glyphs: readonly Glyph[], width: number) {
    const lines: Glyph[][] = [];
    let line: Glyph[] = [];
    let length = 0;
    for (const glyph of glyphs) {
        if (length + glyph.width > width + 0.01 && line.length && glyph.char !== ' ') {
            const rest = line.splice(breakPlace(line, glyph));
            lines.push(line);
            line = rest;
            length = lengthOf(line);
        }
        line.push(glyph);
        length += glyph.width;
    }
    lines.push(line);
    return lines;
}

/** Where a full line is cut when `next` does not fit: between words and between Chinese characters. */
function breakPlace(line: readonly Glyph[], next: Glyph) {
    for (let place = line.length; place > 0; place--) {
        const before = line[place - 1]?.char ?? '';
        const after = (line[place] ?? next).char;
        if (closing.has(after) || opening.has(before)) continue;
        if (isWordPart(before) && isWordPart(after)) continue;
        return place;
    }
    return line.length;
}

function isWordPart(char: string) {
    return char > ' ' && char <= 'ɏ';
}

function joinGlyphs(line: readonly Glyph[]) {
    const runs: (TextRun & { width: number })[] = [];
    let style: TextRun | null = null;
    for (const glyph of line) {
        const last = runs.at(-1);
        if (last && glyph.style === style) {
            last.text += glyph.char;
            last.width += glyph.width;
        } else {
            runs.push({ ...glyph.style, text: glyph.char, width: glyph.width });
            style = glyph.style;
        }
    }
    return runs;
}
