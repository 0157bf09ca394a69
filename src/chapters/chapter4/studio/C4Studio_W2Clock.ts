import type { C4Studio_W2ClockModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Degrees by which the moon turns away from the key, and the seconds that it takes. */
const Awake = -180;
const TurnTime = 0.2;

/** The clock of the props box. A sleeping moon lies before a niche until it is time. */
export class C4Studio_W2ClockCtrl extends C4Ctrl<C4Studio_W2ClockModel> {
    OnShow() {
        const { CircleClock } = this.ViewModel;
        CircleClock.InitView(C4.Progress.StudioClockHour, C4.Progress.StudioClockMinute);
        this.OnSignal(CircleClock.LockEvent, this.OnTurned);
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('KeyBtn', this.OnMoon);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { KeyBtn, KeyCoverNode } = this.ViewModel;
        const isOpen = C4.Has('SRUDIO_W2_CLOCK_UNLOCKED');
        KeyBtn.Node.Active = !C4.Picked('BalloonBoxKey');
        SetItemButtonTransition(KeyBtn, isOpen);
        if (!this.IsMoving) KeyCoverNode.Angle = isOpen ? Awake : 0;
    }

    private OnTurned(isRight: boolean) {
        const { Hour, Minute } = this.ViewModel.CircleClock;
        C4.Progress.StudioClockHour = Hour;
        C4.Progress.StudioClockMinute = Minute;
        this.CheckSoon(() => {
            if (isRight && !C4.Has('SRUDIO_W2_CLOCK_UNLOCKED')) this.WakeMoon();
        });
    }

    private WakeMoon() {
        C4.Sound('SmallLockOpens');
        this.Perform(this.Tween(this.ViewModel.KeyCoverNode).To(TurnTime, { Angle: Awake }, 'quadInOut'));
        C4.Add('SRUDIO_W2_CLOCK_UNLOCKED');
    }

    /** Before its time it only turns over in its sleep. */
    private OnMoon() {
        if (C4.Has('SRUDIO_W2_CLOCK_UNLOCKED')) C4.Pick('BalloonBoxKey');
        else Nudge(this.ViewModel.KeyCoverNode, { Angle: 8 });
    }
}

export const C4Studio_W2Clock = DefineView(UIKeys.C4Studio_W2Clock, C4Studio_W2ClockCtrl);
