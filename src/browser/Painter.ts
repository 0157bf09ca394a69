import { ImageSource, Rectangle, Texture } from 'pixi.js';
import type { PieceData } from '../engine/Drawing';
import type { PicturePort, Sheet } from '../engine/Host';

/** No sharper than this many device pixels a design unit: more costs memory and shows nothing. */
const Sharpest = 2;

interface Painted {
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
        this.RepaintSoon();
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
        paint(sheet, this._scale).then(
            (painted) => {
                this.Keep(sheet, painted);
                done(null);
            },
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

    private Keep(sheet: Sheet, painted: Painted) {
        this.Release(sheet);
        this._painted.set(sheet, painted);
        // The window has changed while it was being painted.
        if (painted.scale !== this._scale) this.RepaintSoon();
    }

    private RepaintSoon() {
        window.clearTimeout(this._repaint);
        this._repaint = window.setTimeout(() => void this.RepaintAll(), 250);
    }

    private async RepaintAll() {
        for (const [sheet, { scale }] of [...this._painted]) {
            if (scale === this._scale || !this._painted.has(sheet)) continue;
            const painted = await paint(sheet, this._scale);
            if (this._painted.has(sheet)) this.Keep(sheet, painted);
            else free(painted);
        }
    }
}

function free({ textures }: Painted) {
    for (const texture of textures.values()) {
        const bitmap: ImageBitmap = texture.source.resource;
        texture.destroy(true);
        bitmap.close();
    }
}

async function paint(sheet: Sheet, scale: number): Promise<Painted> {
    return { scale, textures: sheet.svg ? await cut(sheet, scale) : new Map() };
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
            const source = new ImageSource({ resource: bitmap, resolution: scale, alphaMode: 'premultiplied-alpha' });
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
