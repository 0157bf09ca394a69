import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { components } from '#components';
import { LoadAllScreenCode } from '../src/app/ScreenCode';
import { DrawingAsset } from '../src/engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../src/engine/assets/Build';
import { Clips } from '../src/engine/clips/Clips';
import type { DisplayNode } from '../src/engine/DisplayNode';
import { Sprite } from '../src/engine/Sprite';
import { Label } from '../src/engine/text/Label';
import { BaselineDrop } from '../src/engine/text/Metrics';
import { ReadComponents } from './drawing/Components';
import { CompileDrawing } from './drawing/Drawing';
import { Library } from './drawing/Source';
import { Viewer } from './Viewer';

let viewer: Viewer;
beforeAll(async () => {
    RegisterComponents(components);
    await LoadAllScreenCode();
    viewer = await Viewer.Open();
});
afterAll(() => viewer.Close());

/** The drawing's nodes as the stage builds them, with a clip at one of its moments. */
function build(path: string, clip: string, seconds: number) {
    const library = new Library((file) => readFileSync(`assets/${file}`, 'utf8'));
    const { data } = CompileDrawing(library.Open(path), library, ReadComponents());
    const sheet = { path, svg: data.sheet, size: data.sheetSize, pieces: data.pieces };
    const { Root: root } = BuildDrawing(new DrawingAsset(path, data, sheet));
    root.GetComponentInChildren(Clips)?.Pose(clip, seconds);
    return { root, data };
}

/** Draws the nodes with the pieces of paint that they show. */
function assemble({ root, data: { sheet, pieces } }: ReturnType<typeof build>) {
    const start = sheet.indexOf('<svg y="0"');
    const paint = sheet.slice(start, -'</svg>'.length).split(/(?=<svg y=")/);
    const draw = (node: DisplayNode): string => {
        if (!node.Active) return '';
        const piece = node.GetComponent(Sprite)?.Frame?.Piece;
        const [x = 0, y = 0, width = 0, height = 0] = piece?.at ?? [];
        const place = `<svg x="${x}" y="${-y - height}" width="${width}" height="${height}"`;
        const picture = piece ? paint[pieces.indexOf(piece)]?.replace(/^<svg [^>]*(?= viewBox)/, place) : '';
        const { Text: words, Size: size = 0, Color: color } = node.GetComponent(Label) ?? {};
        const text = words
            ? `<text y="${BaselineDrop * size}" font-size="${size}" fill="${color}">${words}</text>`
            : '';
        const transform = `translate(${node.X} ${-node.Y}) rotate(${-node.Angle}) scale(${node.ScaleX} ${node.ScaleY})`;
        const inside = node.Children.map(draw).join('');
        return `<g transform="${transform}" opacity="${node.Opacity / 255}">${picture}${text}${inside}</g>`;
    };
    const head = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-840 -378 1680 756">';
    return `${sheet.slice(0, start).replace(/^<svg[^>]*>/, head)}${draw(root)}</svg>`;
}

test.each([
    ['C1Bedchamber_W1', 'look_around', 1.7],
    ['C1Bedchamber_W1DoorView', 'hook', 1.5],
    ['C1Bedchamber_W2', 'animation_daoxia', 0.4],
])('%s looks on the stage as it was drawn, also while %s plays', async (name, clip, seconds) => {
    const path = `Chapter1/Bedchamer/${name.slice(13, 15)}/Prefabs/${name}.svg`;
    mkdirSync('build/look', { recursive: true });
    writeFileSync('build/look/assembled.svg', assemble(build(path, clip, seconds)));
    const drawn = await viewer.Picture(path, { clip, seconds });
    const assembled = await viewer.Picture('~build/look/assembled.svg');
    writeFileSync(`build/look/${name}-a.png`, drawn);
    writeFileSync(`build/look/${name}-b.png`, assembled);
    expect(await viewer.Difference(drawn, assembled)).toBeLessThan(0.002);
});
