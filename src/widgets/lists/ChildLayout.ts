import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';

/** Goes by its node's children, and begins anew whenever one comes, goes, hides, grows or changes places. */
export abstract class ChildLayout extends Component {
    abstract UpdateLayout(): void;

    override OnEnable() {
        this.Node.On('child-added', this.Watch, this);
        this.Node.On('child-removed', this.Forget, this);
        this.Node.On('children-reordered', this.UpdateLayout, this);
        for (const child of this.Node.Children) this.Listen(child);
        this.UpdateLayout();
    }

    override OnDisable() {
        this.Node.OffOwner(this);
        for (const child of this.Node.Children) child.OffOwner(this);
    }

    private Watch(child: DisplayNode) {
        this.Listen(child);
        this.UpdateLayout();
    }

    private Listen(child: DisplayNode) {
        child.On('size-changed', this.UpdateLayout, this);
        child.On('active-changed', this.UpdateLayout, this);
    }

    private Forget(child: DisplayNode) {
        child.OffOwner(this);
        this.UpdateLayout();
    }
}
