import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';

/** The mark of what is new: it beats as long as it is shown. */
export class BeatingMark {
    private _pulse: Tween | null = null;

    Show(mark: DisplayNode | null, isOn: boolean) {
        this.Stop();
        if (!mark) return;
        mark.Active = isOn;
        if (!isOn) return;
        this._pulse = new Tween(mark)
            .To(0.5, { ScaleX: 1.2, ScaleY: 1.2 }, 'sineInOut')
            .To(0.5, { ScaleX: 1, ScaleY: 1 }, 'sineInOut')
            .Repeat();
        this._pulse.Start();
    }

    Stop() {
        this._pulse?.Stop();
        this._pulse = null;
    }
}
