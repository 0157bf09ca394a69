import type { UIClickLockKey } from './UIClickLockKey';
import { UIDragScrollLoopKey } from './UIDragScrollLoopKey';
import { EMultipleEventType } from './UIMultipleEventKey';

/** A drum with a figure beside it. The figure is a key of its own, and counts. */
export class UIDragLoopAndChetKey extends UIDragScrollLoopKey {
    protected _content: UIClickLockKey | null = null;

    /** The face that looks at the player, and the figure. */
    get KeyValues(): readonly [face: number, count: number] {
        return [this.KeyValue, this._content?.Index ?? 0];
    }

    set KeyValues([face, count]: readonly [face: number, count: number]) {
        this.KeyValue = face;
        this._content?.Init(count);
        if (this._content?.Index !== count) this._content?.Init(0);
    }

    override OnEnable() {
        super.OnEnable();
        this._content?.Events.on(this.OnCounted, this);
    }

    override OnDisable() {
        super.OnDisable();
        this._content?.Events.off(this.OnCounted);
    }

    private OnCounted() {
        this.Node.Emit(EMultipleEventType.TOUCH_CLICK);
    }
}
