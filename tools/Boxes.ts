import type { DrawingData, PartData } from '../src/engine/Drawing';
import { Apply, identity, type Matrix, Multiply, type Point } from './drawing/Matrix';

/** The parts' boxes and names as SVG, to lay over a drawing. */
export function BoxesOver(drawing: DrawingData): string {
    const lines: string[] = [];
    const walk = (part: PartData, around: Matrix) => {
        const matrix = Multiply(around, MatrixOf(part));
        const corners = cornersOf(part).map((corner) => Apply(matrix, corner));
        const isTouched = part.solid ?? (part.paint !== undefined || part.text !== undefined);
        const color = isTouched ? '#ffe14d' : '#6fc3ff';
        if (part.name && around !== identity) {
            const [[x, y] = [0, 0]] = corners;
            const points = corners.map(([cornerX, cornerY]) => `${cornerX},${cornerY}`).join(' ');
            lines.push(`<polygon points="${points}" fill="none" stroke="${color}" stroke-width="2"/>`);
            lines.push(
                `<text x="${x + 4}" y="${y + 18}" font-size="16" fill="${color}" stroke="#000" stroke-width="4" paint-order="stroke">${part.name}</text>`,
            );
            const [ownX, ownY] = Apply(matrix, [0, 0]);
            lines.push(`<circle cx="${ownX}" cy="${ownY}" r="4" fill="${color}"/>`);
        }
        for (const child of part.children ?? []) walk(child, matrix);
    };
    walk(drawing.root, identity);
    return lines.join('');
}

/** A node's place as SVG counts it, y down. */
export function MatrixOf(part: PartData): Matrix {
    const angle = (-(part.angle ?? 0) * Math.PI) / 180;
    const [wide, high] = part.scale ?? [1, 1];
    const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
    return [cos * wide, sin * wide, -sin * high, cos * high, part.x, -part.y];
}

function cornersOf({ size: [width, height], anchor: [x, y] }: PartData): Point[] {
    const [left, top] = [-x * width, (y - 1) * height];
    return [
        [left, top],
        [left + width, top],
        [left + width, top + height],
        [left, top + height],
    ];
}
