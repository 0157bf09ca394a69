import { ImageSource, Rectangle, Texture } from 'pixi.js';
import type { PieceData } from '../engine/Drawing';
import type { PicturePort, Sheet } from '../engine/Host';

/** No sharper than this many device pixels a design unit: more costs memory and shows nothing. */
const Sharpest = 2;

interface Painted {
    sheet: Sheet;
    scale: number;
    textures: Map<PieceData, Texture>;
}

/** Paints SVG sheets at the display's own resolution and keeps the pieces as textures until they are given back. */
export class Painter implements PicturePort {
    private readonly _painted = new Map<Sheet, Painted>();
    private _scale = 1;
    private _repaint = 0;
    private _fonts = 0;

    /** Device pixels a design unit. What is already painted follows when the window has come to rest. */
    set Scale(scale: number) {
        const next = Math.min(Sharpest, Math.max(0.25, scale));
        if (next === this._scale) return;
        this._scale = next;
        window.clearTimeout(this._repaint);
        this._repaint = window.setTimeout(() => void this.RepaintAll(), 250);
    }

    get Scale() {
        return this._scale;
    }

    /** Changes when texts must be drawn anew: at another resolution, or with characters that have just arrived. */
    get TextState() {
        return `${this._scale} ${this._fonts}`;
    }

    FontsChanged() {
        this._fonts++;
    }

    Prepare(sheet: Sheet, done: (error: Error | null) => void) {
        this.Paint(sheet).then(
            () => done(null),
            (error) => done(error instanceof Error ? error : new Error(`${sheet.path}: cannot be painted`)),
        );
    }

    Release(sheet: Sheet) {
        const painted = this._painted.get(sheet);
        this._painted.delete(sheet);
        if (painted) free(painted);
    }

    Texture(sheet: Sheet, piece: PieceData) {
        return this._painted.get(sheet)?.textures.get(piece) ?? Texture.EMPTY;
    }

    private async Paint(sheet: Sheet) {
        const scale = this._scale;
        const textures = sheet.svg ? await cut(sheet, scale) : new Map<PieceData, Texture>();
        const before = this._painted.get(sheet);
        this._painted.set(sheet, { sheet, scale, textures });
        if (before) free(before);
    }

    private async RepaintAll() {
        for (const { sheet, scale } of [...this._painted.values()]) {
            if (scale === this._scale || !this._painted.has(sheet)) continue;
            await this.Paint(sheet);
            // Given back while it was being painted.
            if (!this._painted.has(sheet)) this.Release(sheet);
        }
    }
}

function free(painted: Painted) {
    for (const texture of painted.textures.values()) texture.destroy(true);
}

async function cut(sheet: Sheet, scale: number) {
    const [width, height] = sheet.size;
    const picture = await draw(sheet.svg, Math.ceil(width * scale), Math.ceil(height * scale), scale);
    const textures = new Map<PieceData, Texture>();
    await Promise.all(
        sheet.pieces.map(async (piece) => {
            const [x, y, wide, high] = piece.sheet;
            const left = Math.floor(x * scale);
            const top = Math.floor(y * scale);
            const columns = Math.max(1, Math.ceil((x + wide) * scale) - left);
            const rows = Math.max(1, Math.ceil((y + high) * scale) - top);
            const bitmap = await createImageBitmap(picture, left, top, columns, rows);
            const source = new ImageSource({
                resource: bitmap,
                resolution: scale,
                alphaMode: 'premultiplied-alpha',
                autoGarbageCollect: false,
            });
            // The piece lies between the pixels of its bitmap; the frame says exactly where.
            const frame = new Rectangle(x - left / scale, y - top / scale, wide, high);
            textures.set(piece, new Texture({ source, frame }));
        }),
    );
    return textures;
}

/** An SVG text as a picture of so many pixels, `scale` of them a unit. */
async function draw(svg: string, width: number, height: number, scale: number) {
    const sized = svg.replace(/^<svg\b([^>]*)>/, (_, attributes: string) => {
        const rest = attributes.replace(/\s(width|height|viewBox)="[^"]*"/g, '');
        const seen = `0 0 ${width / scale} ${height / scale}`;
        return `<svg${rest} viewBox="${seen}" width="${width}" height="${height}">`;
    });
    const url = URL.createObjectURL(new Blob([sized], { type: 'image/svg+xml' }));
    try {
        const image = new Image();
        image.src = url;
        await image.decode();
        return image;
    } finally {
        URL.revokeObjectURL(url);
    }
}
