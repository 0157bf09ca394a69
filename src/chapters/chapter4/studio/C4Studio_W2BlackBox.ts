import type { C4Studio_W2BlackBoxModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { PutFiltersAway } from './Lights';
import { IsHalfTaken, TakeHalf } from './Pliers';

const StrokeCount = 3;
/** Seconds for one, and how far the handle goes down. */
const StrokeTime = 0.5;
const StrokeLength = 80;

/** The black box from near. Its lock is a film, and a pump lives in it. */
export class C4Studio_W2BlackBoxCtrl extends C4Ctrl<C4Studio_W2BlackBoxModel> {
    OnShow() {
        const { LockGroup } = this.ViewModel;
        this.OnClick('PumpTipBtn', () => C4.Tip('PumpHidesTool'));
        this.OnClick('PumpBtn', this.OnPump);
        this.OnClick('PliersBtn', () => TakeHalf('PinkPliersHalf'));
        this.OnSignal(LockGroup.OnKeysChanged, () => C4.Sound('TinNumberFlips'));
        this.OnLock(LockGroup, C4.Progress.BlackBoxPwds, (digits, positions) => {
            C4.Progress.BlackBoxPwds = positions;
            this.CheckSoon(() => this.TryOpen(digits));
        });
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { OpenedNode, ClosedNode, PliersBtn, PumpHandle } = this.ViewModel;
        const isOpen = C4.Has('STUDIO_W2_BLACK_BOX_UNLOCKED');
        OpenedNode.Active = isOpen;
        ClosedNode.Active = !isOpen;
        if (!this.IsMoving) PumpHandle.Y = 0;
        PliersBtn.Node.Active = !IsHalfTaken('PinkPliersHalf');
    }

    /** The film has told all: the filters are not needed any more. */
    private TryOpen(digits: string) {
        if (C4.Has('STUDIO_W2_BLACK_BOX_UNLOCKED') || !C4.Fits('C4_BLACKBOX_ID', digits)) return;
        if (!C4.Used('PinkFilter')) PutFiltersAway();
        C4.Sound('SmallLockOpens');
        C4.Add('STUDIO_W2_BLACK_BOX_UNLOCKED');
    }

    private OnPump() {
        if (this.IsMoving) return;
        if (!C4.IsSelected('FlatBalloon')) {
            C4.Tip('PumpNeedsBalloon');
            return;
        }
        const pumping = this.Tween(this.ViewModel.PumpHandle)
            .Call(() => C4.Sound('PumpFillsBalloon'))
            .To(StrokeTime / 2, { Y: -StrokeLength }, 'quadOut')
            .To(StrokeTime / 2, { Y: 0 }, 'quadInOut')
            .Repeat(StrokeCount);
        this.Perform(pumping.Call(() => C4.Exchange('FlatBalloon')));
    }
}

export const C4Studio_W2BlackBox = DefineView(UIKeys.C4Studio_W2BlackBox, C4Studio_W2BlackBoxCtrl);
