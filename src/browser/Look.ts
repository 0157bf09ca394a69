import {
    ColorMatrixFilter,
    Container,
    type Filter,
    MeshSimple,
    NineSliceSprite,
    Sprite as Picture,
    Rectangle,
    Graphics as Shape,
    Texture,
    TilingSprite,
} from 'pixi.js';
import type { Box, DisplayNode, Point } from '../engine/DisplayNode';
import type { PieceData } from '../engine/Drawing';
import { Graphics } from '../engine/Graphics';
import type { Renderable } from '../engine/Renderable';
import { type Fill, Sprite, type Triangles } from '../engine/Sprite';
import { Text } from '../engine/text/Text';
import { DrawShape } from './DrawShape';
import { HasFont } from './Fonts';
import { GradientFilter } from './GradientFilter';
import type { Painter } from './Painter';
import { PlaceOfPaint } from './PlaceOfPaint';
import { PortholeFilter } from './PortholeFilter';
import { PaintText, TextMargin } from './TextPainter';

/** What a node itself shows, behind its children: a picture, a text or a shape. */
export class Look {
    readonly View = new Container();
    private _version = -1;
    private _textScale = 0;
    private _texture: Texture | null = null;
    private _box: Box = { x: 0, y: 0, width: -1, height: -1 };
    /** Textures that belong to this look alone. */
    private _own: Texture | null = null;

    constructor(
        private readonly _renderable: Renderable,
        private readonly _painter: Painter,
    ) {}

    /** Whether it looks different from the last time. */
    Update(node: DisplayNode) {
        const renderable = this._renderable;
        const switched = this.View.visible !== renderable.Enabled;
        this.View.visible = renderable.Enabled;
        const redraw =
            renderable instanceof Sprite ? this.HasNewPicture(renderable, node) : this.HasNewText(renderable);
        if (redraw) {
            this._version = renderable.Version;
            if (renderable instanceof Sprite) this.ShowSprite(renderable);
            else if (renderable instanceof Text) this.ShowText(renderable, node);
            else if (renderable instanceof Graphics) this.Replace(DrawShape(renderable.Steps));
        }
        return redraw || switched;
    }

    Destroy() {
        this.View.destroy({ children: true });
        this._own?.destroy(true);
    }

    private HasNewPicture(sprite: Sprite, node: DisplayNode) {
        const frame = sprite.Frame;
        const texture = frame ? this._painter.Texture(frame.Sheet, frame.Piece) : Texture.EMPTY;
        const { x, y, width, height } = node.Box;
        const box = this._box;
        const stands = x === box.x && y === box.y && width === box.width && height === box.height;
        if (stands && texture === this._texture && sprite.Version === this._version) return false;
        this._box = { x, y, width, height };
        this._texture = texture;
        return true;
    }

    /** Texts are drawn anew at another resolution. */
    private HasNewText(renderable: Renderable) {
        const scale = this._painter.Scale;
        if (renderable.Version === this._version && scale === this._textScale) return false;
        this._textScale = scale;
        return true;
    }

    private Replace(...views: Container[]) {
        for (const view of this.View.removeChildren()) view.destroy({ children: true });
        this.View.filters = [];
        for (const view of views) this.View.addChild(view);
    }

    private ShowSprite(sprite: Sprite) {
        const frame = sprite.Frame;
        const texture = this._texture;
        const box = this._box;
        if (!frame || !texture || texture === Texture.EMPTY) return this.Replace();
        const place = PlaceOfPaint(frame.Piece, box, sprite.Slice !== null);
        const { Triangles: triangles } = sprite;
        if (triangles) return this.Replace(this.Cut(sprite, texture, frame.Piece, triangles));
        const view = sprite.Tiled ? this.Tiles(texture, frame.Piece) : this.Picture(sprite, texture, place);
        view.tint = sprite.Color;
        this.Replace(view);
        if (sprite.Fill) this.Fill(view, sprite.Fill, place);
        const filters: Filter[] = [];
        if (sprite.Gray) {
            const filter = new ColorMatrixFilter();
            filter.desaturate();
            filters.push(filter);
        }
        if (sprite.Gradient) filters.push(GradientFilter(sprite.Gradient, this.Cover(box)));
        if (sprite.Porthole) filters.push(PortholeFilter(sprite.Porthole, this.Cover(box)));
        this.View.filters = filters;
    }

    /** Nothing to see, but it knows where on the screen the node lies. */
    private Cover({ x, y, width, height }: Box) {
        const cover = new Picture({ texture: Texture.EMPTY, width, height });
        cover.position.set(x, -y - height);
        return this.View.addChild(cover);
    }

    private Picture(sprite: Sprite, texture: Texture, place: Box) {
        const size = { width: place.width, height: place.height };
        let view: Picture | NineSliceSprite;
        if (sprite.Slice) {
            const [leftWidth, topHeight, rightWidth, bottomHeight] = sprite.Slice;
            view = new NineSliceSprite({ texture, leftWidth, topHeight, rightWidth, bottomHeight, ...size });
        } else {
            view = new Picture({ texture, ...size });
        }
        view.position.set(place.x, place.y);
        return view;
    }

    private Cut(sprite: Sprite, texture: Texture, { at, box }: PieceData, { corners, places, order }: Triangles) {
        // The texture holds the paint, which may be smaller or larger than the picture's box.
        const left = (at[0] - box[0]) / box[2];
        const above = 1 - (at[1] + at[3] - box[1]) / box[3];
        const onPaint = ({ x, y }: Point) => [((x - left) * box[2]) / at[2], ((y - above) * box[3]) / at[3]];
        const view = new MeshSimple({
            texture,
            vertices: new Float32Array(corners.flatMap(({ x, y }) => [x, -y])),
            uvs: new Float32Array(places.flatMap(onPaint)),
            indices: new Uint32Array(order),
        });
        view.tint = sprite.Color;
        return view;
    }

    /** Paint reaches a little beyond what it was drawn for: without that the repetitions touch. */
    private Tiles(texture: Texture, { at, box: [left, bottom, width, height] }: PieceData) {
        const [wide, high] = [texture.width / at[2], texture.height / at[3]];
        const above = at[1] + at[3] - bottom - height;
        const frame = new Rectangle((left - at[0]) * wide, above * high, width * wide, height * high);
        const { x, y, ...size } = this._box;
        const view = new TilingSprite({ texture: new Texture({ source: texture.source, frame }), ...size });
        view.tileScale.set(1 / wide, 1 / high);
        view.position.set(x, -y - size.height);
        return view;
    }

    /** Shows only the filled part, through a mask of its shape. */
    private Fill(view: Container, fill: Fill, { x, y, width, height }: Box) {
        const part = Math.min(1, Math.max(0, fill.part));
        if (part === 1) return;
        const shape = new Shape();
        if (fill.from === 'clockwise' || fill.from === 'anticlockwise') {
            const start = (-(fill.start ?? 0) * Math.PI) / 180;
            const turn = part * 2 * Math.PI * (fill.from === 'clockwise' ? 1 : -1);
            const middle = { x: x + width / 2, y: y + height / 2 };
            shape.moveTo(middle.x, middle.y);
            shape.arc(middle.x, middle.y, Math.hypot(width, height) / 2, start, start + turn, turn < 0);
        } else {
            const across = fill.from === 'left' || fill.from === 'right';
            const wide = across ? width * part : width;
            const high = across ? height : height * part;
            shape.rect(
                fill.from === 'right' ? x + width - wide : x,
                fill.from === 'bottom' ? y + height - high : y,
                wide,
                high,
            );
        }
        shape.fill('#fff');
        this.View.addChild(shape);
        view.mask = shape;
    }

    /** A text is seen when its whole font is there: one that is written bit by bit must not stop on the way. */
    private ShowText(text: Text, node: DisplayNode) {
        const redraw = () => {
            this._version = -1;
        };
        if (!HasFont(text.Whole.runs, redraw)) return this.Replace();
        const before = this._own;
        const texture = PaintText(text, this._painter.Scale);
        this._own = texture;
        // Between the display's pixels thin strokes would blur.
        const view = new Picture({ texture, roundPixels: true });
        const box = node.Box;
        view.position.set(box.x - TextMargin, -box.y - box.height - TextMargin);
        this.Replace(view);
        before?.destroy(true);
    }
}
