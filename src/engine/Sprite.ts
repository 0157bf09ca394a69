import type { SpriteFrame } from './assets/Asset';
import type { Point } from './DisplayNode';
import { Renderable } from './Renderable';

/** How much of a picture is shown, and from which side it fills up. */
export interface Fill {
    from: 'left' | 'right' | 'bottom' | 'top' | 'clockwise' | 'anticlockwise';
    /** 0 to 1. */
    part: number;
    /** For the round ones: degrees at which the filling begins, anticlockwise from the right. */
    start?: number;
}

/** A round window through which a picture is seen. Its lengths are parts of the node's height. */
export interface Porthole {
    /** In parts of the node's width and height, from its upper left corner. */
    readonly center: readonly [x: number, y: number];
    readonly radius: number;
    /** How far the edge fades inwards. */
    readonly blur: number;
}

/** Multiplies a picture's colours by a mixture that changes over the node's box. */
export interface Gradient {
    readonly from: string;
    readonly to: string;
    /** `to`'s share at the upper left corner, and by how much it grows up to the right and down to the lower edge. */
    readonly share: readonly [corner: number, right: number, down: number];
}

/** A part of a picture that is no rectangle: corners on the node, their places in the picture from 0 to 1, and triangles. */
export interface Triangles {
    readonly corners: readonly Point[];
    readonly places: readonly Point[];
    /** Three corners for each. */
    readonly order: readonly number[];
}

/** Shows a picture, stretched to the node's box. */
export class Sprite extends Renderable {
    private _frame: SpriteFrame | null = null;
    private _porthole: Porthole | null = null;
    private _gradient: Gradient | null = null;
    protected _color = '#ffffff';
    protected _gray = false;
    protected _fill: Fill | null = null;
    /** Left, top, right and bottom borders that keep their size when the picture is stretched. */
    protected _slice: [number, number, number, number] | null = null;
    protected _tiled = false;

    get Frame() {
        return this._frame;
    }

    set Frame(frame: SpriteFrame | null) {
        if (frame === this._frame) return;
        this._frame = frame;
        // A node without a size takes that of the picture.
        if (frame && !this.Node.Width && !this.Node.Height) this.Node.Resize(frame.Width, frame.Height);
        this.Changed();
    }

    /** Multiplies the picture's colours. */
    get Color() {
        return this._color;
    }

    set Color(color: string) {
        if (color === this._color) return;
        this._color = color;
        this.Changed();
    }

    get Gray() {
        return this._gray;
    }

    set Gray(gray: boolean) {
        if (gray === this._gray) return;
        this._gray = gray;
        this.Changed();
    }

    get Fill() {
        return this._fill;
    }

    set Fill(fill: Fill | null) {
        this._fill = fill;
        this.Changed();
    }

    get Porthole() {
        return this._porthole;
    }

    set Porthole(porthole: Porthole | null) {
        this._porthole = porthole;
        this.Changed();
    }

    get Gradient() {
        return this._gradient;
    }

    set Gradient(gradient: Gradient | null) {
        this._gradient = gradient;
        this.Changed();
    }

    get Slice() {
        return this._slice;
    }

    /** What is seen of the picture; absent: all of it. */
    get Triangles(): Triangles | null {
        return null;
    }

    /** Repeats the picture instead of stretching it. */
    get Tiled() {
        return this._tiled;
    }

    set Tiled(tiled: boolean) {
        this._tiled = tiled;
        this.Changed();
    }
}
