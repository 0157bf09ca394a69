import type { C1Bedchamber_W2Model } from '#models';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { ItemDefine } from '../../../data/ItemDefine';
import { StoryDefine } from '../../../data/StoryDefine';
import { TargetDefine } from '../../../data/TargetDefine';
import { GuidanceContinue, GuidancePause, GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { StoryDialogue } from '../../../game/systems/story/StoryDialogue';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';

const { STORY_1_4, STORY_9 } = StoryDefine;

/** What the player lives through at this wall: the rest of the tutorial, and what the newspaper reveals. */
export class C1Bedchamber_W2StoryCtrl extends UIBaseCtrl<C1Bedchamber_W2Model> {
    OnShow() {
        this.Listen(EventDefine.GUIDANCE_STEP_COMPLETED, this.OnStepCompleted);
        this.Listen(EventDefine.GUIDANCE_COMPLETED, this.OnTutorialCompleted);
        this.Listen(EventDefine.NEAR_VIEW_CLOSED, this.TellOfBug);
        this.Listen(EventDefine.ITEM_DETAIL_CLOSE, this.OnItemSeen);
        GuidanceContinue({ Step: GuidanceStepDefine.LEFT });
        this.Lead();
        this.TellOfBug();
    }

    /** The tutorial goes on where the player has come to; what it speaks of must be seen. */
    private Lead() {
        switch (GuidanceDataMgr.Instance.NewGameStep) {
            case NewGameGuideStep.COAT_HANDLER:
                this.PointAt(GuidanceStepDefine.COAT_HANGER);
                break;
            case NewGameGuideStep.TASK:
                this.Introduce(CommonBit.TASK);
                this.PointAt(GuidanceStepDefine.TASK);
                break;
            case NewGameGuideStep.TIP:
                this.PointAt(GuidanceStepDefine.TIP);
                break;
            case NewGameGuideStep.IDOL:
                this.Introduce(CommonBit.HEART);
                this.PointAt(GuidanceStepDefine.IDOL);
                break;
        }
    }

    private PointAt(step: GuidanceStepDefine) {
        GuidanceStart({ Id: GuidanceDefine.NEW_GAME, Step: step });
    }

    private Introduce(group: CommonBit) {
        CommonBitMgr.Instance.UnLock(group).Clean();
    }

    private OnStepCompleted(tutorial: number, step: number) {
        if (tutorial !== GuidanceDefine.NEW_GAME) return;
        switch (step) {
            case GuidanceStepDefine.COAT_HANGER:
                GuidancePause(GuidanceDefine.NEW_GAME);
                StoryDialogue.Create(STORY_1_4).OnCompleted(this.OnHangerTold).Bind(this).Show();
                break;
            case GuidanceStepDefine.TASK:
                EventSingle.Instance.Dispatch(EventDefine.TargetExpand, false);
                break;
            case GuidanceStepDefine.TASK_DETAILS:
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.TIP);
                EventSingle.Instance.Dispatch(EventDefine.TARGET_FOLD);
                break;
            case GuidanceStepDefine.TIP:
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.IDOL);
                this.Introduce(CommonBit.HEART);
                break;
        }
    }

    private OnHangerTold() {
        GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.TASK);
        this.Lead();
    }

    private OnTutorialCompleted(tutorial: number) {
        if (tutorial !== GuidanceDefine.NEW_GAME) return;
        GuidanceDataMgr.Instance.NewGameStepForceSetup(NewGameGuideStep.END);
    }

    private TellOfBug() {
        const hasRead = C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.HAS_FOCUS_PAPER);
        if (!hasRead || StoryDataMgr.Instance.HasWatch(STORY_9)) return;
        StoryDialogue.Create(STORY_9)
            .OnCompleted(() => {
                AppDataMgr.Instance.NeedFreezeMap = false;
                AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_6;
                EventSingle.Instance.Dispatch(EventDefine.TargetExpand);
            })
            .Show();
    }

    private OnItemSeen(item: number, isPicked: boolean) {
        if (item === ItemDefine.ITEM_8 && isPicked) EventSingle.Instance.Dispatch(EventDefine.TargetExpand);
    }
}
