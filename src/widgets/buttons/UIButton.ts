import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import { Swell } from '../../engine/Guise';
import { DesignHeight, DesignWidth } from '../../engine/Stage';
import type { TouchEvent } from '../../engine/TouchEvent';
import { WindowOpened } from '../../view/ComeAndGo';
import { Touchable } from '../Touchable';

/** How far beside a pressed button a thumb may lift and still mean it. */
const Slack = 24;
/** A finger that went further was dragging something. */
const TapWay = 60;

/**
 * Something to press. Its node raises "click" when the finger lifts on it.
 * A press belongs to one button: it goes no further, and one that was stopped in front is left alone.
 */
export class UIButton extends Touchable {
    static readonly EventClick = 'click';
    /** Tells screens that this part can be clicked, and what its node raises then. */
    readonly ClickEvent = UIButton.EventClick;

    /** Heard at every release, also beside the button and while it is not interactable; 0 is silent. */
    protected _audioId: number = AudioDefine.AUDIO_3;
    /** The nodes beneath have the touch too. */
    protected _preventSwallow = false;
    protected _interactable = true;
    protected _transition: 'scale' | 'none' = 'scale';
    protected _zoomScale = 0.94;
    /** It puts away what lies over a close-up: the way back presses it before it leaves the close-up. */
    protected _isWayBack = false;
    /** The node's scale before the press; null while it is not pressed in. */
    private _restScale: readonly [number, number] | null = null;
    private _held = false;

    get Interactable() {
        return this._interactable;
    }

    set Interactable(interactable: boolean) {
        this._interactable = interactable;
        this.Node.Invites = interactable;
        if (!interactable) this.Release();
    }

    get IsWayBack() {
        return this._isWayBack;
    }

    /** Whether the node shrinks under the finger, and to which scale. */
    SetTransition(transition: 'scale' | 'none', zoomScale = this._zoomScale) {
        if (transition === 'none') this.ShowPressed(false);
        this._transition = transition;
        this._zoomScale = zoomScale;
    }

    override OnEnable() {
        super.OnEnable();
        this.Node.Invites = this._interactable;
        this.Node.On('hover', this.OnHover, this);
        if (this._isWayBack) this.Node.Stage?.Root.Emit(WindowOpened);
    }

    override OnDisable() {
        super.OnDisable();
        this.Release();
    }

    /** Objects of a room that are not worth pressing yet keep still. */
    private OnHover(isOver: boolean) {
        if (this._transition === 'scale') Swell(this.Node, isOver ? 1.04 : 1);
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped) return;
        this._held = this._interactable;
        this.ShowPressed(this._held);
        this.Take(event);
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped) return;
        this.ShowPressed(this._held && this.IsMeant(event));
        this.Take(event);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped) return;
        const clicked = this._held && this.IsMeant(event) && !(fillsScreen(this.Node) && isDrag(event));
        this.Take(event);
        this.Release();
        if (clicked) this.Click();
        if (this._audioId > 0) GameAudioMgr.Instance.PlaySound(this._audioId);
    }

    protected override OnTouchCancel(event: TouchEvent) {
        if (!event.Stopped) this.Release();
    }

    /** Also for the way back, which presses it without a finger. */
    Click() {
        this.Node.Emit(UIButton.EventClick, this);
    }

    /** Measured on the button at rest: a tall one shrinks away from a finger at its edge. */
    private IsMeant(event: TouchEvent) {
        this.ShowPressed(false);
        return isOver(this.Node, event);
    }

    /** Keeps the touch from its parents, as from the nodes beneath. */
    private Take(event: TouchEvent) {
        event.PassThrough = this._preventSwallow;
        event.Stopped = this._interactable && !this._preventSwallow;
    }

    private Release() {
        this._held = false;
        this.ShowPressed(false);
    }

    private ShowPressed(pressed: boolean) {
        const node = this.Node;
        if (pressed && !this._restScale && this._transition === 'scale') {
            this._restScale = [node.ScaleX, node.ScaleY];
            node.ScaleX *= this._zoomScale;
            node.ScaleY *= this._zoomScale;
        } else if (!pressed && this._restScale) {
            [node.ScaleX, node.ScaleY] = this._restScale;
            this._restScale = null;
        }
    }
}

/** The ground of a close-up: a drag that has missed its handle must not close everything. */
function fillsScreen({ Width: width, Height: height }: DisplayNode) {
    return width >= DesignWidth && height >= DesignHeight;
}

function isDrag({ X: x, Y: y, StartX: startX, StartY: startY }: TouchEvent) {
    return Math.hypot(x - startX, y - startY) > TapWay;
}

/** Whether a finger is on the node or on something that belongs to it, give or take a thumb's width. */
function isOver(button: DisplayNode, { Place: finger }: TouchEvent) {
    for (const node of button.Branch()) {
        if (node.IsShown && node.Width > 0 && isNear(node, node.ToLocal(finger))) return true;
    }
    return false;
}

function isNear({ Box: box }: DisplayNode, { x, y }: Point) {
    const right = box.x + box.width;
    const top = box.y + box.height;
    return x >= box.x - Slack && x <= right + Slack && y >= box.y - Slack && y <= top + Slack;
}

/** An object in a room gives way under the finger once it is worth pressing. */
export function SetItemButtonTransition(button: UIButton, enabled: boolean) {
    button.SetTransition(enabled ? 'scale' : 'none', 0.9);
}
