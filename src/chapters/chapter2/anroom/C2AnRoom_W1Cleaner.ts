import type { C2AnRoom_W1Model } from '#models';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { C2, C2Ctrl } from '../C2';

/** Seconds until the robot wakes, and for its way below the chest and back. */
const WakeTime = 1;
const SweepTime = 5.8;

/** What the phone starts: the sweeping robot finds a coin under the chest, and brings it. There is only one. */
export class C2AnRoom_W1CleanerCtrl extends C2Ctrl<C2AnRoom_W1Model> {
    private _isRunning = false;

    OnShow() {
        this.OnEvent('START_CLEANER', this.Start);
        this.ViewModel.CleanerSpine.SetAnimation('static', true);
    }

    /** A robot that is left alone stops where it is, and gives back what it hid. */
    OnHide() {
        this.Stop();
    }

    private Start() {
        if (this._isRunning) return;
        const { CleanerSpine } = this.ViewModel;
        C2.Sound('RobotWakes');
        if (!C2.Told('AnFeelsBetter')) {
            CleanerSpine.SetAnimation('kaishi', false, () => CleanerSpine.SetAnimation('static', true));
            C2.Tip('RobotWaitsForAn');
            return;
        }
        this._isRunning = true;
        C2.CloseNear('CommonPopupView');
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_RIGHT, CommonBit.RIGHT_GROUP);
        this.After(WakeTime, () => CleanerSpine.SetAnimation('kaishi', false, () => this.Sweep()));
    }

    private Sweep() {
        C2.Hush('RobotWakes');
        C2.Sound('RobotSweeps');
        const isCoinFound = C2.Picked('RobotCoin');
        this.ViewModel.Coin.Active = !isCoinFound;
        this.ViewModel.CleanerSpine.SetAnimation('animation');
        this.After(SweepTime, () => {
            this.Stop();
            this.ViewModel.CleanerSpine.SetAnimation('static', true);
            if (isCoinFound) C2.Tip('RobotBringsGreeting');
            else C2.Pick('RobotCoin');
        });
    }

    private Stop() {
        if (!this._isRunning) return;
        this._isRunning = false;
        C2.Hush('RobotWakes');
        C2.Hush('RobotSweeps');
        CommonBitMgr.Instance.Recover(this);
    }
}
