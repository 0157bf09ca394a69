import {
    ColorMatrixFilter,
    Container,
    NineSliceSprite,
    Sprite as Picture,
    Rectangle,
    Graphics as Shape,
    Texture,
    TilingSprite,
} from 'pixi.js';
import type { DisplayNode } from '../engine/DisplayNode';
import { Graphics } from '../engine/Graphics';
import type { Renderable } from '../engine/Renderable';
import { type Fill, Sprite } from '../engine/Sprite';
import { Text } from '../engine/text/Text';
import { DrawShape } from './DrawShape';
import type { Painter } from './Painter';
import { PaintText, TextMargin } from './TextPainter';

/** What a node itself shows, behind its children: a picture, a text or a shape. */
export class Look {
    readonly View = new Container();
    private _seen = '';
    private _texture: Texture | null = null;
    /** Textures that belong to this look alone. */
    private _own: Texture | null = null;

    constructor(
        private readonly _renderable: Renderable,
        private readonly _painter: Painter,
    ) {}

    Update(node: DisplayNode) {
        const renderable = this._renderable;
        this.View.visible = renderable.Enabled;
        if (renderable instanceof Sprite) this.ShowSprite(renderable, node);
        else if (this.IsNew(`${renderable.Version} ${this._painter.TextState}`)) {
            if (renderable instanceof Text) this.ShowText(renderable, node);
            else if (renderable instanceof Graphics) this.ShowShape(renderable);
        }
    }

    Destroy() {
        this.View.destroy({ children: true });
        this._own?.destroy(this._own.source.resource instanceof HTMLCanvasElement);
    }

    private IsNew(state: string) {
        if (state === this._seen) return false;
        this._seen = state;
        return true;
    }

    private Replace(...views: Container[]) {
        for (const view of this.View.removeChildren()) view.destroy({ children: true });
        this.View.filters = [];
        this.View.addChild(...views);
    }

    private ShowSprite(sprite: Sprite, node: DisplayNode) {
        const frame = sprite.Frame;
        const texture = frame ? this._painter.Texture(frame.Sheet, frame.Piece) : Texture.EMPTY;
        const box = node.Box;
        const state = `${sprite.Version} ${box.x} ${box.y} ${box.width} ${box.height}`;
        if (!this.IsNew(state) && texture === this._texture) return;
        this._texture = texture;
        if (!frame || texture === Texture.EMPTY) return this.Replace();
        const { at, box: drawn } = frame.Piece;
        const wide = drawn[2] ? box.width / drawn[2] : 1;
        const high = drawn[3] ? box.height / drawn[3] : 1;
        const place = new Rectangle(
            box.x + (at[0] - drawn[0]) * wide,
            -(box.y + (at[1] - drawn[1] + at[3]) * high),
            at[2] * wide,
            at[3] * high,
        );
        const view = this.Picture(sprite, texture, place);
        view.tint = sprite.Color;
        this.Replace(view);
        if (sprite.Fill) this.Fill(view, sprite.Fill, place);
        if (sprite.Gray) {
            const filter = new ColorMatrixFilter();
            filter.desaturate();
            this.View.filters = [filter];
        }
    }

    private Picture(sprite: Sprite, texture: Texture, place: Rectangle) {
        const size = { width: place.width, height: place.height };
        let view: Picture | NineSliceSprite | TilingSprite;
        if (sprite.Slice) {
            const [leftWidth, topHeight, rightWidth, bottomHeight] = sprite.Slice;
            view = new NineSliceSprite({ texture, leftWidth, topHeight, rightWidth, bottomHeight, ...size });
        } else if (sprite.Tiled) {
            view = new TilingSprite({ texture, ...size });
        } else {
            view = new Picture({ texture, ...size });
        }
        view.position.set(place.x, place.y);
        return view;
    }

    /** Shows only the filled part, through a mask of its shape. */
    private Fill(view: Container, fill: Fill, { x, y, width, height }: Rectangle) {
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

    private ShowText(text: Text, node: DisplayNode) {
        const before = this._own;
        const texture = PaintText(text, this._painter.Scale);
        this._own = texture;
        const view = new Picture(texture);
        const box = node.Box;
        view.position.set(box.x - TextMargin, -box.y - box.height - TextMargin);
        this.Replace(view);
        before?.destroy(true);
    }

    private ShowShape(graphics: Graphics) {
        this.Replace(DrawShape(graphics.Steps));
    }
}
