import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { DrawingData, PartData } from '../src/engine/Drawing';
import { BaselineDrop } from '../src/engine/text/Metrics';
import { MatrixOf } from './Boxes';
import { ReadComponents } from './drawing/Components';
import { CompileDrawing } from './drawing/Drawing';
import { Library } from './drawing/Source';
import { Viewer } from './Viewer';

/** Puts the compiled pieces together again, as the stage does with its nodes. */
function assemble({ root, pieces, sheet }: DrawingData) {
    const start = sheet.indexOf('<svg y="0"');
    const paint = sheet.slice(start, -'</svg>'.length).split(/(?=<svg y=")/);
    const draw = (part: PartData): string => {
        if (part.off) return '';
        const { paint: number = -1, text, opacity = 255, children = [] } = part;
        const [x = 0, y = 0, width = 0, height = 0] = pieces[number]?.at ?? [];
        const place = `x="${x}" y="${-y - height}" width="${width}" height="${height}"`;
        const own = paint[number]?.replace(/^<svg [^>]*(?= viewBox)/, `<svg ${place}`) ?? '';
        const words = text
            ? `<text y="${BaselineDrop * text.size}" font-size="${text.size}" fill="${text.color}">${text.text}</text>`
            : '';
        const inside = children.map(draw).join('');
        return `<g transform="matrix(${MatrixOf(part)})" opacity="${opacity / 255}">${own}${words}${inside}</g>`;
    };
    return `${sheet.slice(0, start).replace(/^<svg[^>]*>/, '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-840 -378 1680 756">')}${draw(root)}</svg>`;
}

test('what is cut into pieces looks as it was drawn', async () => {
    const path = 'Chapter1/Bedchamer/W2/Prefabs/C1Bedchamber_W2.svg';
    const library = new Library((file) => readFileSync(`assets/${file}`, 'utf8'));
    const { data } = CompileDrawing(library.Open(path), library, ReadComponents('.'));
    mkdirSync('build/look', { recursive: true });
    writeFileSync('build/look/assembled.svg', assemble(data));
    const viewer = await Viewer.Open();
    try {
        const drawn = await viewer.Picture(path);
        const assembled = await viewer.Picture('~build/look/assembled.svg');
        expect(await viewer.Difference(drawn, assembled)).toBeLessThan(0.002);
    } finally {
        await viewer.Close();
    }
}, 60_000);
