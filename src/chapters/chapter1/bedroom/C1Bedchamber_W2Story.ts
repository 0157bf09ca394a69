import type { C1Bedchamber_W2Model } from '#models';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { C1, C1Ctrl, UIKeys } from '../C1';

/** What the player lives through at this wall: the hanger that may be of use, and what the newspaper reveals. */
export class C1Bedchamber_W2StoryCtrl extends C1Ctrl<C1Bedchamber_W2Model> {
    OnShow() {
        this.OnEvent('NEAR_VIEW_CLOSED', this.TellOfBug);
        this.OnSeen('CrumpledNewspaper', () => C1.Raise('TargetExpand'));
        this.OnClick('ClothesHangerBtn', this.TellRules);
        // Who comes with the crank sees the hanger only now: it must still hang there.
        this.OnClick('JoystickSwitchOff', this.TellRules);
        // There are two ways round the room.
        GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.COAT_HANDLER);
        this.TellOfBug();
    }

    private TellRules() {
        if (GuidanceDataMgr.Instance.NewGameStep !== NewGameGuideStep.COAT_HANDLER) return;
        C1.Story('HouseRules')
            .OnCompleted(() => {
                GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.TASK);
                CommonBitMgr.Instance.UnLock(CommonBit.TASK).Clean();
            })
            .Show();
    }

    /** Also who did not look at the pictures to their end must know it: the room stays shut until then. */
    private TellOfBug() {
        const isReading = AppDataMgr.Instance.Nears.includes(UIKeys.C1Bedchamber_W2IronBoard.name);
        if (isReading || !C1.Has('IRB_IRONED_PAPER') || C1.Told('BuggedFlowers')) return;
        C1.Story('BuggedFlowers')
            .OnCompleted(() => {
                C1.FreeMap('Newspaper');
                C1.ShowTarget('DestroyBuggedGift');
            })
            .Show();
    }
}
