import type { Point } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import { Touchable } from '../../../widgets/Touchable';

/** A cell is so wide and so high. */
const Cell = 82;
const SettleTime = 0.12;

/** A block under a finger. It only says where the finger wants it; the board knows how far that goes. */
export class HuaRongGameItem extends Touchable {
    /** With the wished place in cells, and whether the finger has let go. */
    static readonly ITEM_MOVE_EVENT = 'HUA_RONG_ITEM_MOVE_EVENT';

    Interactable = true;
    private _grip: Point | null = null;
    private _settling: Tween | null = null;

    /** Its lower left corner, in cells. */
    SetCell({ x, y }: Point) {
        this._settling?.Stop();
        this.Node.MoveTo(x * Cell, y * Cell);
    }

    /** Slides there by itself. */
    Settle({ x, y }: Point) {
        this._settling?.Stop();
        this._settling = new Tween(this.Node).To(SettleTime, { X: x * Cell, Y: y * Cell }, 'quadOut').Start();
    }

    override OnDisable() {
        super.OnDisable();
        this._grip = null;
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped || !this.Interactable) return;
        event.Stopped = true;
        this._settling?.Stop();
        const { x, y } = this.Node.InParent(event.Place);
        this._grip = { x: x - this.Node.X, y: y - this.Node.Y };
    }

    protected override OnTouchMove(event: TouchEvent) {
        this.Pull(event, false);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        this.Pull(event, true);
    }

    private Pull(event: TouchEvent, isLetGo: boolean) {
        const grip = this._grip;
        if (event.Stopped || !this.Interactable || !grip) return;
        event.Stopped = true;
        if (isLetGo) this._grip = null;
        const { x, y } = this.Node.InParent(event.Place);
        const wish = { x: (x - grip.x) / Cell, y: (y - grip.y) / Cell };
        this.Node.Emit(HuaRongGameItem.ITEM_MOVE_EVENT, wish, isLetGo);
    }
}
