import { Component } from '../engine/Component';
import { UIMgr } from './UIMgr';
import { UIWidget } from './UIWidget';

/** Fills its parent, but keeps clear of notches and rounded corners on the edges that it minds. */
export class UISafeArea extends Component {
    protected _adaptTop = true;
    protected _adaptBottom = false;
    protected _adaptLeft = false;
    protected _adaptRight = false;

    override OnLoad() {
        this.resetSafeArea();
    }

    resetSafeArea() {
        const { top, bottom, left, right } = UIMgr.Instance.SafeArea;
        const widget = this.Node.GetComponent(UIWidget) ?? this.Node.AddComponent(UIWidget);
        widget.Align({
            top: this._adaptTop ? top : 0,
            bottom: this._adaptBottom ? bottom : 0,
            left: this._adaptLeft ? left : 0,
            right: this._adaptRight ? right : 0,
        });
    }
}
