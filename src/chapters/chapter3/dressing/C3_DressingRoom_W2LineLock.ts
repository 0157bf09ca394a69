import type { C3_DressingRoom_W2LineLockModel } from '#models';
import { LockTime } from '../../ChapterCtrl';
import { SkipForAd } from '../../SkipForAd';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The tape measure behind a tangle of threads: two pins at a time change places until no thread lies over another. */
export class C3_DressingRoom_W2LineLockCtrl extends C3Ctrl<C3_DressingRoom_W2LineLockModel> {
    OnShow() {
        const { LineConnnectLock } = this.ViewModel;
        const skip = () => C3.Add('HAS_UNLOCK_LINE');
        this.OnClick('CloseBtn', this.Close);
        this.OnClick('RuleBtn', () => this.ShowRule(true));
        this.OnClick('CloseRuleBtn', () => this.ShowRule(false));
        this.OnClick('RecoverBtn', this.Recover);
        this.OnClick('SkipBtnCcNode', () => SkipForAd(this.Context.UI, skip, () => this.Complete()));
        this.OnSignal(LineConnnectLock.OnTapped, this.OnTapped);
        this.OnSignal(LineConnnectLock.OnDropped, this.OnDropped);
        this.ShowRule(!C3.Has('HAS_READ_LINE_LOCK_RULE'));
        C3.Add('HAS_READ_LINE_LOCK_RULE');
        this.Draw(this.Refresh);
        // Killed before it had closed.
        if (C3.Has('HAS_UNLOCK_LINE')) this.Close();
    }

    /** Whoever leaves at once has it all the same. */
    OnHide() {
        if (C3.Has('HAS_UNLOCK_LINE')) C3.Pick('TapeMeasure');
    }

    private Refresh() {
        const { LineConnnectLock, SkipBtnCcNode } = this.ViewModel;
        const { Lines, Points, Selected } = C3.Progress;
        LineConnnectLock.Setup(Lines, Points, Selected);
        SkipBtnCcNode.Node.Active = !C3.Has('HAS_UNLOCK_LINE');
    }

    private ShowRule(isShown: boolean) {
        this.ViewModel.RuleNode.Active = isShown;
    }

    private Recover() {
        C3.Progress.InitLine();
        this.Refresh();
    }

    /** The first pin is chosen, the second one changes places with it. */
    private OnTapped(pin: string) {
        const { Points, Selected } = C3.Progress;
        if (Selected === pin) C3.Progress.Selected = '';
        else if (Points.has(Selected)) this.Switch(Selected, pin);
        else C3.Progress.Selected = pin;
    }

    private OnDropped(pin: string, onto?: string) {
        if (onto === undefined) this.Refresh();
        else this.Switch(pin, onto);
    }

    private Switch(one: string, other: string) {
        C3.Progress.OnSwitchPosition(one, other);
        C3.Progress.Selected = '';
        if (C3.Progress.IsCompleted()) this.Complete();
    }

    private Complete() {
        C3.Sound('DrawerUnlocks');
        C3.Add('HAS_UNLOCK_LINE');
        this.HoldInput(LockTime, this.Close);
    }
}

export const C3_DressingRoom_W2LineLock = DefineView(UIKeys.C3_DressingRoom_W2LineLock, C3_DressingRoom_W2LineLockCtrl);
