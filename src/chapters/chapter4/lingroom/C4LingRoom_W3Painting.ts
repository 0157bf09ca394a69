import type { C4LingRoom_W3PaintingModel } from '#models';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { Nudge } from '../../../engine/Guise';
import { GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { PhoneDataMgr, PhoneState } from '../../../state/PhoneDataMgr';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The ninth point, where the way may end or begin: the painted cat has not got there yet. */
const Fish = /^9|9$/;

/** Seconds for which the player sees the room lit again, before the phone is pointed at. */
const BrightTime = 1.4;

/** The cat on stepping stones, and the power box behind it. */
export class C4LingRoom_W3PaintingCtrl extends C4Ctrl<C4LingRoom_W3PaintingModel> {
    OnShow() {
        const { GestureLock, ClickLockGroup } = this.ViewModel;
        GestureLock.Restart();
        ClickLockGroup.Init(C4.Progress.ElectricBoxPwds);
        this.OnClick('PaintingBtn', this.OnPainting);
        this.OnClick('CloseBtn', () => this.Hang(true));
        this.OnSignal(GestureLock.LockEvent, this.OnStroke);
        this.OnSignal(ClickLockGroup.OnKeysChanged, (_, positions) => {
            C4.Progress.ElectricBoxPwds = positions;
        });
        this.OnClick('ConfirmBtn', this.OnStation);
        this.OnEvent('PHONE_CLOSE', () => {
            if (C4.Has('LINGROOM_POWER_CONNECTED')) this.Close();
        });
        this.Draw(this.Refresh);
    }

    OnTransitionEnd() {
        if (!C4.Told('ManagerWithTorch') || C4.Told('HiddenPowerBox')) return;
        C4.Story('HiddenPowerBox')
            .OnCompleted(() => C4.ShowTarget('RestorePower'))
            .Show();
    }

    private Refresh() {
        const { PaintingBtn, ElectricBox, GestureLock, Disconnect, Connect } = this.ViewModel;
        const isUnlocked = C4.Has('LINGROOM_GESTURE_UNLOCKED');
        const hasPower = C4.Has('LINGROOM_POWER_CONNECTED');
        ElectricBox.Active = C4.Progress.ElectricBoxOpened;
        PaintingBtn.Node.Active = !ElectricBox.Active;
        GestureLock.Node.Active = !isUnlocked;
        Disconnect.Active = isUnlocked && !hasPower;
        Connect.Active = isUnlocked && hasPower;
    }

    private OnPainting() {
        if (C4.Told('LingFearsDark')) this.Hang(false);
        else C4.Tip('PaintedCatWantsFish');
    }

    private Hang(isInPlace: boolean) {
        C4.Sound('PaintingComesOff');
        C4.Progress.ElectricBoxOpened = !isInPlace;
    }

    private OnStroke() {
        const { GestureLock } = this.ViewModel;
        const way = (GestureLock.Result ?? '').replace(Fish, '');
        if (C4.Fits('C4_GESTURE_ID_1', way) || C4.Fits('C4_GESTURE_ID_2', way)) {
            C4.Sound('DrawerUnlocks');
            C4.Add('LINGROOM_GESTURE_UNLOCKED');
            return;
        }
        GestureLock.Restart();
        C4.Sound('FuseBoxRefuses');
        C4.Tip('CatWentAnotherWay');
        Nudge(GestureLock.Node, { X: 8 });
    }

    private OnStation() {
        const { ClickLockGroup } = this.ViewModel;
        if (C4.Fits('C4_POWER_BOX_ID', ClickLockGroup.Result)) {
            this.BringPower();
            return;
        }
        C4.Sound('FuseBoxRefuses');
        if (C4.Has('LINGROOM_POWER_ERROR')) C4.LoseHeart('WrongPowerStation');
        else C4.Add('LINGROOM_POWER_ERROR');
        C4.Tip('StationIsWrong');
    }

    /** It also lets the phone ring: what it brings has been waiting for the light. */
    private BringPower() {
        // Whoever has guessed the station may never have held them.
        if (C4.Picked('Compasses')) C4.Use('Compasses');
        C4.Sound('PowerReturns');
        C4.Add('LINGROOM_POWER_CONNECTED');
        C4.Forget('LINGROOM_POWER_DISCONNECT');
        C4.Target = 'None';
        C4.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_11);
        PhoneDataMgr.Instance.State = PhoneState.C4Breaking;
        PhoneDataMgr.Instance.NewMessage = true;
        C4.Raise('ReceivePhoneMsg');
        this.HoldInput(BrightTime, () => GuidanceStart({ Id: GuidanceDefine.LING_ROOM_PHONE }));
    }
}

export const C4LingRoom_W3Painting = DefineView(UIKeys.C4LingRoom_W3Painting, C4LingRoom_W3PaintingCtrl);
