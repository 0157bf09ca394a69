import type { C1Bedchamber_W1Model } from '#models';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { StoryDefine, type StoryRange } from '../../../data/StoryDefine';
import { GuidanceContinue, GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { StoryDialogue } from '../../../game/systems/story/StoryDialogue';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIAnimation } from '../../../widgets/UIAnimation';

const { STORY_1_1, STORY_1_2, STORY_5, STORY_6, STORY_10 } = StoryDefine;

/** What the player lives through at this wall: waking up, the tutorial's first steps, and the end of the chapter. */
export class C1Bedchamber_W1StoryCtrl extends UIBaseCtrl<C1Bedchamber_W1Model> {
    OnShow() {
        const { BeginAnimation } = this.ViewModel;
        BeginAnimation.Node.Active = false;
        this.OnNode(BeginAnimation.Node, UIAnimation.EventFinished, this.OnAwakened);
        this.Listen(EventDefine.NEAR_VIEW_CLOSED, this.OnNearClosed);
        this.GoOn();
        this.TellEnd();
    }

    OnHide() {
        this.ViewModel.BeginAnimation.Stop();
    }

    private GoOn() {
        const stories = StoryDataMgr.Instance;
        const step = GuidanceDataMgr.Instance.NewGameStep;
        if (step === NewGameGuideStep.BEGIN) this.WakeUp();
        else if (step === NewGameGuideStep.LEFT_FAR) this.PointAt(GuidanceStepDefine.LEFT);
        else if (stories.HasWatch(STORY_5) && !stories.HasWatch(STORY_6)) StoryDialogue.Create(STORY_6).Show();
    }

    /** Who left in the middle wakes up once more, but hears nothing twice. */
    private WakeUp() {
        const stories = StoryDataMgr.Instance;
        if (!stories.HasWatch(STORY_1_1.Key)) this.Play('begining');
        else if (!stories.HasWatch(STORY_1_2.Key)) this.Play('look_around');
        else this.PointAt(GuidanceStepDefine.DOOR);
    }

    /** Nothing can be touched until the player is awake. */
    private Play(clip: string) {
        this.ViewModel.BeginAnimation.Node.Active = true;
        this.ViewModel.BeginAnimation.Play(clip);
    }

    private OnAwakened(clip: string) {
        if (clip === 'begining') this.Tell(STORY_1_1, () => this.Play('look_around'));
        else this.Tell(STORY_1_2, () => this.GetUp());
    }

    private Tell(story: StoryRange, then: () => void) {
        StoryDialogue.Create(story).SetNotResetBGMOnCompleted(true).OnCompleted(then).Show();
    }

    private GetUp() {
        this.ViewModel.BeginAnimation.Node.Active = false;
        this.PointAt(GuidanceStepDefine.DOOR);
    }

    private PointAt(step: GuidanceStepDefine) {
        GuidanceStart({ Id: GuidanceDefine.NEW_GAME, Step: step });
    }

    private OnNearClosed() {
        if (GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.LEFT_FAR) {
            CommonBitMgr.Instance.UnLock(CommonBit.LEFT_RIGHT).Clean();
            GuidanceContinue({ Step: GuidanceStepDefine.BACK });
        }
        this.TellEnd();
    }

    /** The bug is smashed, and the hacker answers. */
    private TellEnd() {
        const isDue = C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.GIFT_HIT_FLOWER);
        if (!isDue || StoryDataMgr.Instance.HasWatch(STORY_10)) return;
        StoryDialogue.Create(STORY_10)
            .OnCompleted(() => {
                PhoneDataMgr.Instance.NeedPopupHacker = true;
                EventSingle.Instance.Dispatch(EventDefine.ReceivePhoneMsg);
            })
            .Show();
    }
}
