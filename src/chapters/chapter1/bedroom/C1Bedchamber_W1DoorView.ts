import type { C1Bedchamber_W1DoorViewModel } from '#models';
import { AudioDefine } from '../../../audio/AudioDefine';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { ItemDefine } from '../../../data/ItemDefine';
import { StoryDefine } from '../../../data/StoryDefine';
import { TargetDefine } from '../../../data/TargetDefine';
import { OpenNear } from '../../../game/flow/Navigation';
import { GuidancePause, GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { ItemService } from '../../../game/systems/ItemService';
import { StoryDialogue } from '../../../game/systems/story/StoryDialogue';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { DefineView } from '../../../view/DefineView';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIAnimation } from '../../../widgets/UIAnimation';

/** The door from near: a latch outside, which a coat hanger lifts at the right moment. */
export class C1Bedchamber_W1DoorViewCtrl extends UIBaseCtrl<C1Bedchamber_W1DoorViewModel> {
    private _isMasked = false;

    OnShow() {
        const { ContentAni, MatchBtn, SliderAni } = this.ViewModel;
        this.OnClick('LockAreaBtn', this.OnLatch);
        this.OnClick('MatchBtn', this.OnStop);
        this.OnClick('DoorHandleBtn', this.OnHandle);
        // What counts is where the player saw the slider when the finger came down.
        this.OnNode(MatchBtn.Node, 'touch-start', () => SliderAni.Pause());
        this.OnNode(MatchBtn.Node, 'touch-end', () => SliderAni.Resume());
        this.OnNode(MatchBtn.Node, 'touch-cancel', () => SliderAni.Resume());
        this.OnNode(ContentAni.Node, UIAnimation.EventFinished, this.OnMoved);
        this.Listen(EventDefine.C1_PROGRESS_CHANGED, this.Refresh);
        this.Listen(EventDefine.ITEMS_CHANGED, this.Refresh);
        GuidancePause(GuidanceDefine.NEW_GAME);
        this.Refresh();
        this.Lead();
    }

    OnHide() {
        this.ViewModel.ContentAni.Stop();
        this.Mask(false);
    }

    private get IsOpen() {
        return C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE);
    }

    private Refresh() {
        const { LockAreaBtn, MiniGame, CoatHanger, ContentAni } = this.ViewModel;
        const isHooked = ItemService.Instance.HasUse(ItemDefine.ITEM_7);
        const isSolved = C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED);
        LockAreaBtn.Node.Active = !isHooked && !isSolved;
        MiniGame.Active = isHooked && !isSolved;
        CoatHanger.Active = (isHooked || isSolved) && !this.IsOpen;
        if (this.IsOpen) ContentAni.Pose('lift', ContentAni.Length('lift'));
        else if (isSolved && ContentAni.Current !== 'lift') ContentAni.Play('lift');
    }

    private OnStop() {
        const { GameHandle, SliderTransform } = this.ViewModel;
        const ratio = GameHandle.X / SliderTransform.Width;
        EventSingle.Instance.Dispatch(EventDefine.C1_W1_DOOR_MATCH_GAME_SLIDER, ratio);
    }

    private OnLatch() {
        EventSingle.Instance.Dispatch(EventDefine.C1_W1_DOOR_USED_HANGER);
    }

    private OnHandle() {
        if (this.IsOpen) this.GoOut();
        else this.OnLatch();
    }

    private OnMoved(clip: string) {
        if (clip === 'rattle') {
            this.OnRattled();
        } else {
            C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE);
            this.GoOut();
        }
    }

    private GoOut() {
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_133);
        const app = AppDataMgr.Instance;
        if (app.CurrentTargetId === TargetDefine.Target_1) app.CurrentTargetId = TargetDefine.Target_0;
        EventSingle.Instance.Dispatch(EventDefine.ACHIEVEMENT_ACHIEVED, AchievementDefine.ACHIEVEMENT_1);
        ShadyTransition({
            onReady: () => {
                OpenNear(UIKeys.C1Bedchamber_W1OutDoor);
            },
        });
    }

    /** The player's first try, and the way back from it. */
    private Lead() {
        const step = GuidanceDataMgr.Instance.NewGameStep;
        if (step === NewGameGuideStep.DOOR) {
            this.Mask(true);
            GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_134);
            this.ViewModel.ContentAni.Play('rattle');
        } else if (step === NewGameGuideStep.BACK) {
            GuidanceStart({ Id: GuidanceDefine.NEW_GAME, Step: GuidanceStepDefine.BACK });
        }
    }

    private OnRattled() {
        this.Mask(false);
        AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_1;
        StoryDialogue.Create(StoryDefine.STORY_1_3)
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => {
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.BACK);
                CommonBitMgr.Instance.UnLock(CommonBit.LEFT_GROUP).Clean();
                this.Lead();
            })
            .Show();
    }

    private Mask(isMasked: boolean) {
        if (isMasked === this._isMasked) return;
        this._isMasked = isMasked;
        EventSingle.Instance.Dispatch(isMasked ? EventDefine.MASK_SHOW : EventDefine.MASK_HIDE);
    }
}

export const C1Bedchamber_W1DoorView = DefineView(UIKeys.C1Bedchamber_W1DoorView, C1Bedchamber_W1DoorViewCtrl);
