import { Component } from '../engine/Component';
import { DesignHeight, DesignWidth } from '../engine/Stage';
import { AnySDK } from '../platform/AnySDK';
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
        const { top, bottom, left, right } = HiddenEdges();
        const widget = this.Node.GetComponent(UIWidget) ?? this.Node.AddComponent(UIWidget);
        widget.Align({
            top: this._adaptTop ? top : 0,
            bottom: this._adaptBottom ? bottom : 0,
            left: this._adaptLeft ? left : 0,
            right: this._adaptRight ? right : 0,
        });
    }
}

/** How much of each edge the device hides, in units of the design; none where the platform cannot tell. */
function HiddenEdges() {
    if (!AnySDK.Instance.Enable) return { top: 0, bottom: 0, left: 0, right: 0 };
    const { screenWidth, screenHeight, safeArea } = AnySDK.Instance.SDKDevice.GetWindowInfo();
    const [across, up] = [DesignWidth / screenWidth, DesignHeight / screenHeight];
    return {
        top: safeArea.top * up,
        bottom: safeArea.bottom * up,
        left: safeArea.left * across,
        right: safeArea.right * across,
    };
}
