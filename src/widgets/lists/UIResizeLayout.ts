import { ChildLayout } from './ChildLayout';

export enum ResizeMode {
    NONE = 0,
    /** The node spans its children. */
    CONTAINER = 1,
}

export enum LayoutType {
    NONE = 0,
    HORIZONTAL = 1,
    VERTICAL = 2,
}

/** Makes its node as long as its shown children reach, and moves none of them. They stand on one side of its middle. */
export class UIResizeLayout extends ChildLayout {
    protected _resizeMode = ResizeMode.CONTAINER;
    protected _layoutType = LayoutType.VERTICAL;

    get resizeMode() {
        return this._resizeMode;
    }

    set resizeMode(mode: ResizeMode) {
        this._resizeMode = mode;
        this.UpdateLayout();
    }

    get LayoutType() {
        return this._layoutType;
    }

    set LayoutType(type: LayoutType) {
        this._layoutType = type;
        this.UpdateLayout();
    }

    /** All children are measured from their middles. */
    SetChildrenPivot() {
        for (const child of this.Node.Children) child.SetAnchor(0.5, 0.5);
    }

    override OnEnable() {
        const { Node: node } = this;
        if (!node.Width && !node.Height) node.Resize(300, 200);
        node.On('size-changed', this.UpdateLayout, this);
        super.OnEnable();
    }

    override UpdateLayout() {
        if (this._resizeMode === ResizeMode.NONE) return;
        const shown = this.Node.Children.filter((child) => child.Active);
        if (this._layoutType === LayoutType.HORIZONTAL) {
            const spans = shown.map(({ X, Width, ScaleX }) => ({ at: X, half: (Width * Math.abs(ScaleX)) / 2 }));
            this.Node.Width = Span(spans) ?? this.Node.Width;
        } else if (this._layoutType === LayoutType.VERTICAL) {
            const spans = shown.map(({ Y, Height, ScaleY }) => ({ at: Y, half: (Height * Math.abs(ScaleY)) / 2 }));
            this.Node.Height = Span(spans) ?? this.Node.Height;
        }
    }
}

/** From the outer edge of the child that is nearest to the middle to that of the furthest; nothing without children. */
function Span(children: readonly { readonly at: number; readonly half: number }[]) {
    const [near] = [...children].sort((one, other) => Math.abs(one.at) - Math.abs(other.at));
    const [far] = [...children].sort((one, other) => Math.abs(other.at) - Math.abs(one.at));
    return near && far && Math.abs(far.at - near.at) + far.half + near.half;
}
