import type { C1Bedchamber_W2Model } from '#models';
import { Items } from '#names';
import { GuidanceContinue, GuidancePause } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { C1, UIKeys } from '../C1';
import { LeadCtrl } from './LeadCtrl';
import { PointAt } from './PointAt';

/** What the player lives through at this wall: the rest of the tutorial, and what the newspaper reveals. */
export class C1Bedchamber_W2StoryCtrl extends LeadCtrl<C1Bedchamber_W2Model> {
    private _isTelling = false;

    OnShow() {
        this._isTelling = false;
        this.OnEvent('GUIDANCE_STEP_COMPLETED', this.OnStepCompleted);
        this.OnEvent('GUIDANCE_COMPLETED', this.OnTutorialCompleted);
        this.OnEvent('NEAR_VIEW_CLOSED', this.TellOfBug);
        this.OnEvent('ITEM_DETAIL_CLOSE', this.OnItemSeen);
        this.OnClick('ClothesHangerBtn', () => {
            if (this.IsLookingForHanger) this.TellRules();
        });
        GuidanceContinue({ Step: GuidanceStepDefine.LEFT });
        // There are two ways round the room.
        GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.COAT_HANDLER);
        this.Lead();
        this.TellOfBug();
    }

    /** The tutorial goes on where the player has come to; what it speaks of must be seen. */
    private Lead() {
        switch (GuidanceDataMgr.Instance.NewGameStep) {
            case NewGameGuideStep.COAT_HANDLER:
                this.PointSoon('COAT_HANGER', () => this.IsLookingForHanger);
                break;
            case NewGameGuideStep.TASK:
                this.Introduce(CommonBit.TASK);
                PointAt('TASK');
                break;
            case NewGameGuideStep.TIP:
                PointAt('TIP');
                break;
            case NewGameGuideStep.IDOL:
                this.Introduce(CommonBit.HEART);
                PointAt('IDOL');
                break;
        }
    }

    private Introduce(group: CommonBit) {
        CommonBitMgr.Instance.UnLock(group).Clean();
    }

    private OnStepCompleted(tutorial: number, step: number) {
        if (tutorial !== GuidanceDefine.NEW_GAME) return;
        switch (step) {
            case GuidanceStepDefine.COAT_HANGER:
                this.TellRules();
                break;
            case GuidanceStepDefine.TASK:
                C1.Raise('TargetExpand', false);
                break;
            case GuidanceStepDefine.TASK_DETAILS:
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.TIP);
                C1.Raise('TARGET_FOLD');
                break;
            case GuidanceStepDefine.TIP:
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.IDOL);
                this.Introduce(CommonBit.HEART);
                break;
        }
    }

    private get IsLookingForHanger() {
        return GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.COAT_HANDLER && !this._isTelling;
    }

    private TellRules() {
        this._isTelling = true;
        GuidancePause(GuidanceDefine.NEW_GAME);
        C1.Story('HouseRules').OnCompleted(this.OnHangerTold).Bind(this).Show();
    }

    private OnHangerTold() {
        this._isTelling = false;
        GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.TASK);
        this.Lead();
    }

    private OnTutorialCompleted(tutorial: number) {
        if (tutorial !== GuidanceDefine.NEW_GAME) return;
        GuidanceDataMgr.Instance.NewGameStepForceSetup(NewGameGuideStep.END);
    }

    /** Also who did not look at the pictures to their end must know it: the room stays shut until then. */
    private TellOfBug() {
        const isReading = AppDataMgr.Instance.Nears.includes(UIKeys.C1Bedchamber_W2IronBoard.name);
        if (isReading || !C1.Has('IRB_IRONED_PAPER') || C1.Told('BuggedFlowers')) return;
        C1.Story('BuggedFlowers')
            .OnCompleted(() => {
                C1.FreeMap('Newspaper');
                C1.Target = 'DestroyBuggedGift';
                C1.Raise('TargetExpand');
            })
            .Show();
    }

    private OnItemSeen(item: number, isPicked: boolean) {
        if (item === Items.CrumpledNewspaper && isPicked) C1.Raise('TargetExpand');
    }
}
