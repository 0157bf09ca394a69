import type { DisplayNode } from '../engine/DisplayNode';
import { ComeFrom } from '../engine/Guise';
import { PartsCtrl } from './PartsCtrl';
import { UIMgr } from './UIMgr';
import type { UIView } from './UIView';

/** Seconds in which a finger that taps through words sees that there is something to choose now. */
const ChoiceTime = 0.6;

/**
 * What a screen does. The hooks that it may have stand in `CtrlHooks`.
 *
 *     export class C1Bedchamber_W1Ctrl extends UIBaseCtrl<C1Bedchamber_W1Model> {
 *         OnShow() {
 *             this.OnClick('DoorBtn', this.OnDoor);
 *             this.Listen(EventDefine.C1_PROGRESS_CHANGED, this.Refresh);
 *             this.Refresh();
 *         }
 *     }
 *
 *     export const C1Bedchamber_W1 = DefineView(UIKeys.C1Bedchamber_W1, C1Bedchamber_W1Ctrl);
 */
export abstract class UIBaseCtrl<Model extends object = object> extends PartsCtrl<Model> {
    /** Whether the screen is shown, from the beginning of `OnShow` to the end of `OnHide`. */
    Enable = false;
    /** The last wait for which input is held; its end gives it back. */
    private _hold: object | null = null;

    constructor(private readonly _view: UIView) {
        super(_view.Model as Model);
    }

    get Context() {
        return this._view.Context;
    }

    /** What is made here outlives a hiding, and ends with the screen. */
    get Timer() {
        return this._view.Timer;
    }

    get ViewNode() {
        return this._view.Node;
    }

    /** The screen's number in this run. */
    get Guid() {
        return this._view.Guid;
    }

    /** The screen's name in the catalogue. */
    protected get Key() {
        return UIMgr.Instance.Get(this.Guid)?.Key;
    }

    /** Hides this screen, and keeps it for the next time. */
    protected Close() {
        if (this.Key) this.Context.UI.Close(this.Key);
    }

    /**
     * Nobody touches anything while the player sees what they have done. A screen that is hidden gives input back.
     * What it returns ends with the wait.
     */
    protected HoldInput(seconds: number, then: (this: this) => void = () => {}) {
        if (!this._hold) this.Context.UI.BlockInput.Block();
        const hold = this.After(seconds, () => {
            if (this._hold === hold) this.GiveInputBack();
            then.call(this);
        });
        this._hold = hold;
        return hold;
    }

    /** Shows what there is to choose from. A tap that was still meant for the words before it chooses nothing. */
    protected OfferChoice(choice: DisplayNode) {
        choice.Active = true;
        ComeFrom(choice, ChoiceTime, { Opacity: 0 }, 'quadIn');
        this.HoldInput(ChoiceTime);
    }

    override EndSubscriptions() {
        super.EndSubscriptions();
        this.GiveInputBack();
    }

    /** Before the time is over: what it was held for is gone. */
    protected GiveInputBack() {
        if (this._hold) this.Context.UI.BlockInput.Unblock();
        this._hold = null;
    }
}
