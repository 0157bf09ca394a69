import { ImageSource, Rectangle, Texture } from 'pixi.js';
import { ToError } from '../core/ToError';
import type { Box } from '../engine/DisplayNode';
import type { PieceData } from '../engine/Drawing';
import type { Photo, PicturePort, Sheet } from '../engine/Host';
import { DesignHeight, DesignWidth } from '../engine/Stage';

/** No sharper than this many device pixels a design unit: more costs memory and shows nothing. */
const Sharpest = 2;

/**
 * So many screens full of pictures may stay when nobody sees them: the four walls of a room, and what lies around them.
 * Less, and every turn would paint one again. A part of a screen is not worth that.
 */
const Spare = 15;
const Small = 0.1;

/** For so many frames the last whole one stays on the screen while something is painted that the next one needs. */
const Patience = 30;

/** So many SVG texts stay as the browser has read them; that takes a tenth of a megabyte each. */
const Remembered = 40;

/** The paint of one sheet; without textures it had to make room, and is painted again when it is wanted. */
class Painted {
    textures: ReadonlyMap<PieceData, Texture> | null = null;
    /** What it takes, from the moment in which somebody begins to paint it. */
    pixels = 0;
    /** The scale that it was last painted at, 0 for the first time. */
    scale = 0;
    /** The number of the frame in which it was last seen. */
    seen = 0;
    painting: Promise<void> | null = null;

    Free() {
        for (const texture of this.textures?.values() ?? []) {
            const bitmap: ImageBitmap = texture.source.resource;
            texture.destroy(true);
            bitmap.close();
        }
        this.textures = null;
        this.pixels = 0;
    }
}

/**
 * Paints SVG sheets at the display's own resolution and keeps the pieces as textures until they are given back. What
 * nobody has seen for long makes room for others.
 */
export class Painter implements PicturePort {
    private readonly _painted = new Map<Sheet, Painted>();
    /**
     * The SVG texts that were painted from last, as the browser has read them: it reads for longer than it paints a face,
     * and many small pictures share a text.
     */
    private readonly _read = new Map<string, Promise<HTMLImageElement>>();
    private _scale = 1;
    private _repaint = 0;
    private _frame = 0;
    /** Something is seen in this frame that has no paint, and in how many before it that was so. */
    private _isMissing = false;
    private _missed = 0;
    private _upload?: (source: ImageSource) => void;
    /** Gives what stands there on the screen, as the address of a picture; the screen brings it. */
    Camera: (box: Box) => Promise<string> = async () => '';
    PixelCamera: (box: Box) => Promise<Photo | null> = async () => null;

    /** Device pixels a design unit. What is already painted follows when the window has come to rest. */
    set Scale(scale: number) {
        const next = Math.min(Sharpest, Math.max(0.25, scale));
        if (next === this._scale) return;
        this._scale = next;
        this._read.clear();
        this.RepaintSoon();
    }

    get Scale() {
        return this._scale;
    }

    /** What all pictures take at present, in bytes. */
    get Memory() {
        return 4 * [...this._painted.values()].reduce((sum, { pixels }) => sum + pixels, 0);
    }

    /** From now on pictures lie on the graphics card alone, and are there before they are first shown. */
    UseCard(upload: (source: ImageSource) => void) {
        this._upload = upload;
        for (const { textures } of this._painted.values()) textures?.forEach(this.Upload);
    }

    /** Called before each drawing: what is asked for from now on is seen. */
    NextFrame() {
        this._frame++;
        this._missed = this._isMissing ? this._missed + 1 : 0;
        this._isMissing = false;
    }

    /** Whether the frame can be shown: all that is seen in it is painted, or has been waited for long enough. */
    get IsWhole() {
        return !this._isMissing || this._missed > Patience;
    }

    Prepare(sheet: Sheet, done: (error: Error | null) => void) {
        this.Paint(sheet).then(
            () => done(null),
            (error) => done(ToError(error)),
        );
    }

    /** Who asks is about to show it: from now on it does not make room for what is painted meanwhile. */
    IsReady(sheet: Sheet) {
        const painted = this._painted.get(sheet);
        if (!painted?.textures) return false;
        painted.seen = this._frame;
        return true;
    }

    /** It stands behind something else, and whoever leaves that sees it at once: nothing makes room later. */
    Cover(sheet: Sheet) {
        const painted = this._painted.get(sheet);
        if (painted) painted.seen = Math.max(painted.seen, this._frame - 1);
    }

    Release(sheet: Sheet) {
        const painted = this._painted.get(sheet);
        this._painted.delete(sheet);
        painted?.Free();
    }

    Capture(box: Box, done: (error: Error | null, picture: Sheet | null) => void) {
        this.PaintPhotograph(box).then(
            (picture) => done(null, picture),
            (error) => done(ToError(error), null),
        );
    }

    Photograph(box: Box, done: (error: Error | null, photo: Photo | null) => void) {
        this.PixelCamera(box).then(
            (photo) => done(null, photo),
            (error) => done(ToError(error), null),
        );
    }

    /** From then on it is a sheet like any other, and can be painted anew. */
    private async PaintPhotograph(box: Box) {
        const { width, height } = box;
        const image = `<image width="${width}" height="${height}" href="${await this.Camera(box)}"/>`;
        const around = [-width / 2, -height / 2, width, height] as const;
        const picture: Sheet = {
            path: 'photograph',
            svg: `<svg xmlns="http://www.w3.org/2000/svg">${image}</svg>`,
            size: [width, height],
            pieces: [{ sheet: [0, 0, width, height], at: [...around], box: [...around] }],
        };
        await this.Paint(picture);
        return picture;
    }

    Texture(sheet: Sheet, piece: PieceData) {
        const painted = this._painted.get(sheet);
        if (!painted) return Texture.EMPTY;
        painted.seen = this._frame;
        if (painted.textures) return painted.textures.get(piece) ?? Texture.EMPTY;
        this._isMissing = true;
        void this.PaintAgain(sheet);
        return Texture.EMPTY;
    }

    /** Everything anew: for a graphics card that has forgotten all. */
    async RepaintAll() {
        for (const [sheet, painted] of [...this._painted]) {
            // Part of it may lie on the card as it was.
            await painted.painting?.catch(() => {});
            if (painted.textures && this._painted.has(sheet)) await this.PaintAgain(sheet);
        }
    }

    private RepaintSoon() {
        window.clearTimeout(this._repaint);
        this._repaint = window.setTimeout(() => void this.Rescale(), 250);
    }

    private async Rescale() {
        for (const [sheet, { scale, textures }] of [...this._painted]) {
            if (textures && scale !== this._scale && this._painted.has(sheet)) await this.PaintAgain(sheet);
        }
    }

    /** One that fails leaves a gap, and the others still get their paint. */
    private PaintAgain(sheet: Sheet) {
        return this.Paint(sheet).catch((error) => console.error(`${sheet.path}:`, error));
    }

    private Paint(sheet: Sheet) {
        const painted = this._painted.get(sheet) ?? new Painted();
        this._painted.set(sheet, painted);
        painted.painting ??= this.PaintNow(sheet, painted).finally(() => {
            painted.painting = null;
        });
        return painted.painting;
    }

    private async PaintNow(sheet: Sheet, painted: Painted) {
        const scale = this._scale;
        const pixels = sheet.pieces.reduce((sum, { sheet: [, , wide, high] }) => sum + wide * high, 0) * scale ** 2;
        painted.pixels = pixels;
        painted.seen = this._frame;
        this.MakeRoom();
        try {
            const textures = sheet.svg ? await this.Cut(sheet, scale) : new Map<PieceData, Texture>();
            painted.Free();
            Object.assign(painted, { textures, pixels, scale, seen: this._frame });
        } catch (error) {
            if (!painted.scale) this._painted.delete(sheet);
            // Nothing to see is better than a new try in every frame.
            else painted.textures ??= new Map();
            throw error;
        }
        // It was given back, or the window has changed, while it was being painted.
        if (this._painted.get(sheet) !== painted) painted.Free();
        else if (scale !== this._scale) this.RepaintSoon();
    }

    /** One piece after the other: between them the game draws its frames, and only one lies in the memory of the page. */
    private async Cut(sheet: Sheet, scale: number) {
        const picture = await this.Read(sheet, scale);
        const textures = new Map<PieceData, Texture>();
        try {
            for (const piece of sheet.pieces) {
                const texture = await cutPiece(picture, piece, scale);
                textures.set(piece, texture);
                this.Upload(texture);
            }
        } catch (error) {
            for (const texture of textures.values()) texture.destroy(true);
            throw error;
        }
        return textures;
    }

    private Read({ svg, size }: Sheet, scale: number) {
        const picture = this._read.get(svg) ?? read(svg, Math.ceil(size[0] * scale), Math.ceil(size[1] * scale), scale);
        this._read.delete(svg);
        this._read.set(svg, picture);
        picture.catch(() => this._read.delete(svg));
        const [oldest] = this._read.keys();
        if (oldest !== undefined && this._read.size > Remembered) this._read.delete(oldest);
        return picture;
    }

    private readonly Upload = ({ source }: Texture) => {
        if (!this._upload) return;
        this._upload(source);
        // It could not be fetched from here a second time.
        source.autoGarbageCollect = false;
        source.resource.close();
    };

    /** What was seen in the last frame stays in any case. */
    private MakeRoom() {
        const screen = DesignWidth * DesignHeight * this._scale ** 2;
        const all = [...this._painted.values()];
        let sum = all.reduce((total, { pixels }) => total + pixels, 0);
        const unseen = all.filter((one) => one.textures && one.seen < this._frame && one.pixels > Small * screen);
        for (const painted of unseen.sort((a, b) => a.seen - b.seen)) {
            if (sum <= Spare * screen) return;
            sum -= painted.pixels;
            painted.Free();
        }
    }
}

async function cutPiece(picture: HTMLImageElement, { sheet: [x, y, wide, high] }: PieceData, scale: number) {
    const left = Math.floor(x * scale);
    const top = Math.floor(y * scale);
    const columns = Math.max(1, Math.ceil((x + wide) * scale) - left);
    const rows = Math.max(1, Math.ceil((y + high) * scale) - top);
    const bitmap = await createImageBitmap(picture, left, top, columns, rows);
    const source = new ImageSource({ resource: bitmap, resolution: scale, alphaMode: 'premultiplied-alpha' });
    // The piece lies between the pixels of its bitmap; the frame says exactly where.
    const frame = new Rectangle(x - left / scale, y - top / scale, wide, high);
    return new Texture({ source, frame });
}

/** An SVG text as a picture of so many pixels, `scale` of them a unit. */
async function read(svg: string, width: number, height: number, scale: number) {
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
