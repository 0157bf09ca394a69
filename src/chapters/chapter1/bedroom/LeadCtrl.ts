import { host, stage } from '../../../engine/Engine';
import type { Tween } from '../../../engine/Tween';
import { FindControl } from '../../../game/systems/guidance/FindControl';
import { GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { UIMgr } from '../../../view/UIMgr';
import { C1Ctrl } from '../C1';
import { PointAt } from './PointAt';

/** Seconds without a touch after which a new player is shown the way, and after which even the busiest is. */
const Pause = 8;
const Patience = 25;

/** A wall on which new players may look round first: the tutorial points at the way only for who does not find it. */
export abstract class LeadCtrl<Model extends object> extends C1Ctrl<Model> {
    private _wait?: Tween;

    /** `isDue`: whether the player still has not gone there. */
    protected PointSoon(step: keyof typeof GuidanceStepDefine, isDue: () => boolean) {
        const latest = host.clock.Elapsed + 1000 * Patience;
        const wait = (seconds: number) => {
            this._wait?.Stop();
            this._wait = this.After(seconds, () => {
                if (!isDue()) return;
                if (IsInReach(step)) PointAt(step);
                else wait(1);
            });
        };
        const look = () => {
            if (isDue()) wait(Math.max(1, Math.min(Pause, (latest - host.clock.Elapsed) / 1000)));
        };
        this.OnNode(UIMgr.Instance.Root, 'touch-start', look, true);
        look();
    }
}

/** Nobody is shown what lies behind something else at the moment. */
function IsInReach(step: keyof typeof GuidanceStepDefine) {
    const control = FindControl(GuidanceStepDefine[step]);
    if (!control) return false;
    const { x, y, width, height } = control.WorldBox;
    return stage.Pointer.At(x + width / 2, y + height / 2)?.target.IsInside(control) === true;
}
