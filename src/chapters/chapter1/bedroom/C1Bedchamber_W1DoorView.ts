import type { C1Bedchamber_W1DoorViewModel } from '#models';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { stage } from '../../../engine/Engine';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { PointAt } from './PointAt';

/** Whether the slider stands in the bright notch of its track, of which it has gone that part. */
export function LiftsLatch(part: number) {
    return part >= 0.78 && part <= 0.86;
}

/** For how many seconds the slider catches in the notch after as many misses: in the end anybody has the time. */
const Catches = [1, 1.5, 2.2, 3, 3.9, 5.3];

/** As long as the clip itself takes through the notch. */
const CatchOfClip = 0.55;

/** The door from near: a latch outside, which a coat hanger lifts at the right moment. */
export class C1Bedchamber_W1DoorViewCtrl extends C1Ctrl<C1Bedchamber_W1DoorViewModel> {
    /** A missed slider stays where it was stopped until the player has paid for it. */
    private _isMissed = false;
    private _misses = 0;
    /** The player has seen the notch light up. */
    private _wasLit = false;

    OnShow() {
        const { ContentAni, MatchBtn, SliderAni } = this.ViewModel;
        this.OnClick('LockAreaBtn', this.OnLatch);
        this.OnClick('MatchBtn', this.OnStop);
        this.OnClick('DoorHandleBtn', this.OnHandle);
        // What counts is where the player saw the slider when the finger came down.
        this.OnNode(MatchBtn.Node, 'touch-start', () => SliderAni.Pause());
        this.OnEvent('ReduceHeartCompleted', () => this.CheckSoon(this.TryAgain));
        this.OnEvent('HeartChanged', this.OnHeartLost);
        this.OnNode(ContentAni.Node, UIAnimation.EventFinished, this.OnMoved);
        this.TryAgain();
        this.Draw(this.Refresh);
        if (GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.DOOR) this.Rattle();
    }

    /** It slides only while the player sees it well and could stop it. */
    override OnLateUpdate() {
        super.OnLateUpdate();
        const { SliderAni, MatchBtn, MiniGame, Lit } = this.ViewModel;
        if (!MiniGame.Active) return;
        Lit.Active = this.IsInNotch;
        this._wasLit ||= Lit.Active;
        SliderAni.Speed = this.IsInNotch ? CatchOfClip / (Catches[this._misses] ?? Math.max(...Catches)) : 1;
        const isFree = stage.Pointer.Reaches(MatchBtn.Node) && !this.Context.UI.IsOpened(UIKeys.CommonStickerView);
        if (isFree && !this._isMissed && !stage.Pointer.Fingers.length) SliderAni.Resume();
        else SliderAni.Pause();
    }

    OnHide() {
        this.ViewModel.ContentAni.Stop();
    }

    private Refresh() {
        const { LockAreaBtn, MiniGame, CoatHanger, ContentAni } = this.ViewModel;
        const isHooked = C1.Used('WireHanger');
        const isOpen = C1.Has('BEDCHAMBER_DOOR_ENABLE');
        const isSolved = C1.Has('BEDCHAMBER_DOOR_MINIGAME_COMPLETED');
        LockAreaBtn.Node.Active = !isHooked && !isSolved;
        MiniGame.Active = isHooked && !isSolved;
        if (MiniGame.Active) this.ShowHearts();
        CoatHanger.Active = (isHooked || isSolved) && !isOpen;
        if (isOpen) ContentAni.Pose('lift', ContentAni.Length('lift'));
        else if (isSolved && ContentAni.Current !== 'lift') ContentAni.Play('lift');
    }

    private OnStop() {
        if (this._isMissed) {
            this.TryAgain();
            return;
        }
        // Nobody pays before they have seen what they wait for.
        if (!this._wasLit) {
            C1.Tip('NotchIsDark');
            return;
        }
        if (this.IsInNotch) {
            C1.Sound('SpringLockOpens');
            C1.Add('BEDCHAMBER_DOOR_MINIGAME_COMPLETED');
            return;
        }
        this._isMissed = true;
        this._misses++;
        C1.LoseHeart('MissedLatch');
    }

    private get IsInNotch() {
        const { GameHandle, SliderTransform } = this.ViewModel;
        return LiftsLatch(GameHandle.X / SliderTransform.Width);
    }

    private TryAgain() {
        this._isMissed = false;
    }

    /** Here is the first mistake that can cost one. */
    private ShowHearts() {
        const guidance = GuidanceDataMgr.Instance;
        if (guidance.NewGameStep === NewGameGuideStep.END || CommonBitMgr.Instance.Has(CommonBit.HEART)) return;
        CommonBitMgr.Instance.UnLock(CommonBit.TOP).Clean();
        guidance.NewGameStepForceSetup(NewGameGuideStep.IDOL);
        PointAt('IDOL');
    }

    private OnHeartLost(isPaid = false) {
        if (isPaid && GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.IDOL) PointAt('IDOL_ADD');
    }

    private OnLatch() {
        if (!C1.Used('WireHanger') && !C1.UseSelected('WireHanger')) C1.Tip('DoorIsBolted');
    }

    private OnHandle() {
        if (C1.Has('BEDCHAMBER_DOOR_ENABLE')) this.GoOut();
        else this.OnLatch();
    }

    private OnMoved(clip: string) {
        if (clip === 'rattle') {
            this.OnRattled();
        } else {
            C1.Add('BEDCHAMBER_DOOR_ENABLE');
            this.GoOut();
        }
    }

    private GoOut() {
        C1.Sound('BedroomDoorOpens');
        if (C1.Target === 'OpenDoor') C1.Target = 'None';
        GuidanceDataMgr.Instance.NewGameStepForceSetup(NewGameGuideStep.END);
        C1.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_1);
        C1.Fade(() => C1.OpenNear('C1Bedchamber_W1OutDoor'));
    }

    /** The player's first try. */
    private Rattle() {
        const { ContentAni } = this.ViewModel;
        C1.Sound('BedroomDoorIsLocked');
        ContentAni.Play('rattle');
        this.HoldInput(ContentAni.Length('rattle'));
    }

    private OnRattled() {
        C1.Target = 'OpenDoor';
        C1.Story('LockedIn')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => {
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.BACK);
                CommonBitMgr.Instance.UnLock(CommonBit.LEFT_GROUP).Clean();
            })
            .Show();
    }
}

export const C1Bedchamber_W1DoorView = DefineView(UIKeys.C1Bedchamber_W1DoorView, C1Bedchamber_W1DoorViewCtrl);
