import { Container, Graphics as Shape } from 'pixi.js';
import type { DisplayNode } from '../engine/DisplayNode';
import { Guise } from '../engine/Guise';
import { Holes } from '../engine/Holes';
import { Mask } from '../engine/Mask';
import { Renderable } from '../engine/Renderable';
import { Sprite } from '../engine/Sprite';
import { Torn } from '../engine/Torn';
import { WayToCover } from './Cover';
import { Look } from './Look';
import type { Painter } from './Painter';
import { TearFilter } from './TearFilter';

const HoleRadius = 12;

/** What most nodes wear, in every frame. */
const plain = new Guise();

/** A node's image in the renderer's tree. */
class Twin {
    readonly container = new Container();
    look: Look | null = null;
    children: readonly DisplayNode[] = [];
    mask: Shape | null = null;
    maskKey = '';
    tear: TearFilter | null = null;
    tearKey = '';
    opacity = -1;
    angle = 0;
}

/** Copies the stage's tree into the renderer's, once a frame. Nothing in the engine knows of it. */
export class Body {
    readonly View = new Container();
    private readonly _twins = new WeakMap<DisplayNode, Twin>();
    private _root: DisplayNode | null = null;
    private _changed = false;

    constructor(private readonly _painter: Painter) {}

    /** Whether anything looks different from the last time. */
    Copy(root: DisplayNode) {
        this._changed = false;
        const twin = this.Twin(root);
        if (this._root !== root) {
            this._root = root;
            this.View.removeChildren();
            this.View.addChild(twin.container);
        }
        this.Update(root, twin, WayToCover(root, this._painter));
        return this._changed;
    }

    private Twin(node: DisplayNode) {
        let twin = this._twins.get(node);
        if (!twin) {
            twin = new Twin();
            this._twins.set(node, twin);
        }
        return twin;
    }

    /** `way` leads on to the picture that covers all behind it, if that stands in this branch. */
    private Update(node: DisplayNode, twin: Twin, way: readonly DisplayNode[]) {
        const guise = node.Guise;
        const opacity = node.Active || guise?.Lingers ? node.Opacity * (guise?.Opacity ?? 1) : 0;
        if (opacity !== twin.opacity) {
            this._changed = true;
            twin.opacity = opacity;
            twin.container.visible = opacity > 0;
            twin.container.alpha = opacity / 255;
        }
        if (!opacity) return;
        this.Place(node, twin);
        this.Dress(node, twin);
        this.Cut(node, twin);
        this.Tear(node, twin);
        if (twin.children !== node.Children) this.Arrange(node, twin);
        const [, next] = way;
        let isCovered = next !== undefined;
        for (const child of node.Children) {
            if (child === next) isCovered = false;
            if (isCovered) this.Cover(child);
            else this.Update(child, this.Twin(child), child === next ? way.slice(1) : []);
        }
    }

    /** Is not drawn, and kept all the same while there is room: the player comes back to it. */
    private Cover(node: DisplayNode) {
        this.Keep(node);
        const twin = this.Twin(node);
        if (!twin.opacity) return;
        this._changed = true;
        twin.opacity = 0;
        twin.container.visible = false;
    }

    /** A screen's first picture leads to the sheet on which all its parts are painted. */
    private Keep(node: DisplayNode) {
        if (!node.Active) return;
        const picture = node.GetComponent(Renderable);
        if (picture instanceof Sprite && picture.Frame) this._painter.Cover(picture.Frame.Sheet);
        else for (const child of node.Children) this.Keep(child);
    }

    private Place(node: DisplayNode, twin: Twin) {
        const { position, scale } = twin.container;
        const { X, Y, Scale, Angle } = node.Guise ?? plain;
        const x = node.X + X;
        const y = -node.Y - Y;
        const angle = node.Angle + Angle;
        const wide = node.ScaleX * Scale;
        const high = node.ScaleY * Scale;
        const stands = position.x === x && position.y === y && twin.angle === angle;
        if (stands && scale.x === wide && scale.y === high) return;
        this._changed = true;
        position.set(x, y);
        scale.set(wide, high);
        twin.angle = angle;
        twin.container.angle = -angle;
    }

    private Dress(node: DisplayNode, twin: Twin) {
        const renderable = node.GetComponent(Renderable);
        if (renderable && !twin.look) {
            twin.look = new Look(renderable, this._painter);
            twin.container.addChildAt(twin.look.View, 0);
        }
        if (twin.look?.Update(node)) this._changed = true;
    }

    /** Masks the branch with its own box, or with what was cut out of it. */
    private Cut(node: DisplayNode, twin: Twin) {
        const holes = node.GetComponent(Holes);
        const isPierced = holes !== null && holes.Boxes.length > 0;
        if (!node.Crops && !isPierced) {
            if (twin.mask) {
                this._changed = true;
                twin.container.mask = null;
                twin.mask.destroy();
                twin.mask = null;
            }
            return;
        }
        const radius = isPierced ? HoleRadius : (node.GetComponent(Mask)?.Radius ?? 0);
        const { x, y, width, height } = node.Box;
        const outline = isPierced ? [] : (node.Outline ?? []).flatMap((corner) => [corner.x, -corner.y]);
        const key = isPierced ? `holes ${holes.Version}` : [x, y, width, height, radius, ...outline].join();
        if (twin.mask && twin.maskKey === key) return;
        this._changed = true;
        twin.maskKey = key;
        twin.mask ??= twin.container.addChild(new Shape());
        twin.mask.clear();
        const boxes = isPierced ? holes.Boxes : outline.length ? [] : [node.Box];
        if (outline.length) twin.mask.poly(outline).fill('#fff');
        for (const box of boxes) {
            twin.mask.roundRect(box.x, -box.y - box.height, box.width, box.height, radius).fill('#fff');
        }
        twin.container.setMask({ mask: twin.mask, inverse: isPierced });
    }

    private Tear(node: DisplayNode, twin: Twin) {
        const torn = node.GetComponent(Torn);
        const key = torn?.Strength ? `${torn.Strength} ${torn.Seed}` : '';
        if (!torn || key === twin.tearKey) return;
        this._changed = true;
        twin.tearKey = key;
        twin.tear ??= new TearFilter();
        twin.tear.Set(torn.Seed, torn.Strength, twin.container.worldTransform);
        twin.container.filters = key ? [twin.tear] : [];
    }

    private Arrange(node: DisplayNode, twin: Twin) {
        for (const child of twin.children) this.Forget(child);
        this._changed = true;
        twin.children = node.Children;
        const { container } = twin;
        const first = twin.look ? 1 : 0;
        if (container.children.length > first) container.removeChildren(first);
        for (const child of node.Children) container.addChild(this.Twin(child).container);
        if (twin.mask) container.addChild(twin.mask);
    }

    /** Gives back what a destroyed node showed; one that only moved elsewhere keeps it. */
    private Forget(node: DisplayNode) {
        const twin = this._twins.get(node);
        if (!twin || node.IsValid) return;
        for (const child of twin.children) this.Forget(child);
        twin.look?.Destroy();
        twin.tear?.destroy();
        twin.container.destroy();
        this._twins.delete(node);
    }
}
