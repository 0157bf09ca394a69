import type { WheelEvent } from '../../engine/TouchEvent';
import { UICarousel } from './UICarousel';

/** Pages that a screen can take out of the player's hands: then they turn only by `Index`. */
export class UIPageView extends UICarousel {
    protected _disableScroll = false;

    get DisableScroll() {
        return this._disableScroll;
    }

    set DisableScroll(disable: boolean) {
        this._disableScroll = disable;
    }

    override OnEnable() {
        super.OnEnable();
        this._viewport?.On('mouse-wheel', this.OnWheel, this);
    }

    protected override get CanBeDrawn() {
        return !this._disableScroll;
    }

    /** One turn of the wheel is many events: a page that still moves has heard them. */
    private OnWheel(event: WheelEvent) {
        if (event.Stopped || this._disableScroll) return;
        event.Stopped = true;
        if (!this.IsSliding) this.Turn(Math.sign(event.DeltaX || event.DeltaY), false);
    }
}
