import type { Component } from '../Component';
import { BindClips, Clips } from '../clips/Clips';
import { DisplayNode } from '../DisplayNode';
import type { PartData, SettingData } from '../Drawing';
import { Sprite } from '../Sprite';
import { Label } from '../text/Label';
import { Text } from '../text/Text';
import type { DrawingAsset } from './Asset';

const types: Record<string, new () => Component> = { Clips, Label, Sprite };

/** Makes component classes known under the names that drawings use. */
export function RegisterComponents(more: Readonly<Record<string, new () => Component>>) {
    Object.assign(types, more);
}

/** One set of nodes built from a drawing. */
export class Instance {
    /** By part number. */
    readonly Nodes: DisplayNode[] = [];
    /** What the screen's model finds under a part's name: its first component, or the node. */
    readonly Fields: Record<string, Component | DisplayNode> = {};

    constructor(readonly Drawing: DrawingAsset) {}

    get Root(): DisplayNode {
        const [root] = this.Nodes;
        if (!root) throw new Error(`${this.Drawing.Path} is empty`);
        return root;
    }
}

const origins = new WeakMap<DisplayNode, { instance: Instance; part: number }>();

/** The instance whose root the node is, or which it belongs to. */
export function InstanceOf(node: DisplayNode) {
    return origins.get(node)?.instance ?? null;
}

/** New nodes from a drawing, standing nowhere yet. */
export function BuildDrawing(drawing: DrawingAsset): Instance {
    const instance = new Instance(drawing);
    new Builder(instance, partsOf(drawing)).Build(0);
    return instance;
}

/**
 * A second branch like this one, with its own components, in its present places and looks. What referred to a part
 * of the branch refers to the copy's; what code has added below is not copied.
 */
export function CloneBranch(node: DisplayNode): DisplayNode {
    const origin = origins.get(node);
    if (!origin) throw new Error(`${node.Name} was not built from a drawing`);
    const { instance, part } = origin;
    const copy = new Instance(instance.Drawing);
    copy.Nodes.push(...instance.Nodes);
    const built = new Builder(copy, partsOf(instance.Drawing)).Build(part);
    for (const [number, from] of instance.Nodes.entries()) {
        const to = copy.Nodes[number];
        if (to && to !== from) copyState(from, to);
    }
    return built;
}

/** All parts by number, with the number after the last part below each. */
function partsOf(drawing: DrawingAsset) {
    const parts: { data: PartData; end: number }[] = [];
    const walk = (data: PartData) => {
        const entry = { data, end: 0 };
        parts.push(entry);
        data.children?.forEach(walk);
        entry.end = parts.length;
    };
    walk(drawing.Data.root);
    return parts;
}

class Builder {
    private readonly _settled: (() => void)[] = [];
    private readonly _clips: Clips[] = [];

    constructor(
        private readonly _instance: Instance,
        private readonly _parts: { data: PartData; end: number }[],
    ) {}

    Build(from: number) {
        const root = this.Node(from);
        for (const settle of this._settled) settle();
        this.BindClips();
        for (const node of root.Branch()) for (const component of node.Components) component.Ready();
        return root;
    }

    private Node(number: number): DisplayNode {
        const part = this._parts[number]?.data;
        if (!part) throw new Error(`${this._instance.Drawing.Path} has no part ${number}`);
        const node = new DisplayNode(part.name);
        this._instance.Nodes[number] = node;
        origins.set(node, { instance: this._instance, part: number });
        node.MoveTo(part.x, part.y);
        node.Angle = part.angle ?? 0;
        node.ScaleX = part.scale?.[0] ?? 1;
        node.ScaleY = part.scale?.[1] ?? 1;
        node.Opacity = part.opacity ?? 255;
        node.Resize(...part.size);
        node.SetAnchor(...part.anchor);
        node.Solid = part.solid;
        this.Components(node, part);
        let child = number + 1;
        for (let index = 0; index < (part.children?.length ?? 0); index++) {
            node.Add(this.Node(child));
            child = this._parts[child]?.end ?? child + 1;
        }
        node.Active = !part.off;
        return node;
    }

    private Components(node: DisplayNode, part: PartData) {
        for (const [name, settings] of part.components ?? []) {
            const type = types[name];
            if (!type) {
                console.error(`${this._instance.Drawing.Path}: ${part.name} asks for an unknown ${name}`);
                continue;
            }
            const component = new type();
            node.Attach(component);
            if (component instanceof Clips) this._clips.push(component);
            this._settled.push(() => this.Settle(component, settings));
        }
        if (part.text) {
            const text = node.GetComponent(Text) ?? attach(node, new Label());
            this.Settle(text, { ...part.text });
        }
        if (part.key) this._instance.Fields[part.name] = node.Components[0] ?? node;
        if (part.paint !== undefined) {
            const sprite = node.GetComponent(Sprite) ?? attach(node, new Sprite());
            sprite.Frame = this._instance.Drawing.Frames[part.paint] ?? null;
        }
    }

    private Settle(component: Component, settings: Readonly<Record<string, SettingData>>) {
        for (const [name, value] of Object.entries(settings)) Reflect.set(component, `_${name}`, this.Value(value));
    }

    /** References become what the setting wants, or what a model would find: the first component, or the node. */
    private Value(value: SettingData): unknown {
        if (Array.isArray(value)) return value.map((one) => this.Value(one));
        if (!value || typeof value !== 'object') return value;
        if (typeof value.part === 'number' && isReference(value)) {
            const node = this._instance.Nodes[value.part];
            if (value.as === 'DisplayNode') return node;
            const wanted = types[`${value.as}`];
            if (wanted) return node?.GetComponent(wanted);
            const declared = this._parts[value.part]?.data;
            return declared?.components || declared?.text ? (node?.Components[0] ?? node) : node;
        }
        return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, this.Value(one)]));
    }

    private BindClips() {
        if (!this._clips.length) return;
        const parts = this._parts.map((part) => part.data);
        const bound = BindClips(this._instance.Drawing.Data.clips, parts, this._instance.Nodes);
        for (const clips of this._clips) {
            const scopes = new Set<DisplayNode>();
            for (let node: DisplayNode | null = clips.Node; node; node = node.Parent) scopes.add(node);
            const near = bound.filter(
                ({ scope }) => scope === 0 || scopes.has(this._instance.Nodes[scope] ?? clips.Node),
            );
            // The innermost drawing's clip wins where two bear one name.
            clips.Bind(near.sort((a, b) => b.scope - a.scope));
        }
    }
}

/** Other settings have a `part`, too: a picture that is filled in part. */
function isReference(value: object) {
    return Object.keys(value).every((key) => key === 'part' || key === 'as');
}

function attach<T extends Component>(node: DisplayNode, component: T) {
    node.Attach(component);
    return component;
}

function copyState(from: DisplayNode, to: DisplayNode) {
    to.MoveTo(from.X, from.Y);
    to.Angle = from.Angle;
    to.ScaleX = from.ScaleX;
    to.ScaleY = from.ScaleY;
    to.Opacity = from.Opacity;
    to.SetAnchor(from.AnchorX, from.AnchorY);
    to.Resize(from.Width, from.Height);
    to.Active = from.Active;
    const sprite = to.GetComponent(Sprite);
    const shown = from.GetComponent(Sprite);
    if (sprite && shown) {
        sprite.Frame = shown.Frame;
        sprite.Color = shown.Color;
        sprite.Gray = shown.Gray;
    }
    const label = to.GetComponent(Label);
    if (label) label.Text = from.GetComponent(Label)?.Text ?? label.Text;
}
