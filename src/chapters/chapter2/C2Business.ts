import { Dialogues } from '#names';
import { AchievementDefine } from '../../data/AchievementDefine';
import { ApplicationDefine, type PhoneMainIntent } from '../../game/phone/PhoneMainIntent';
import { GuidanceStart } from '../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../game/systems/guidance/GuidanceDefine';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { C2, ChapterBusiness, UIKeys } from './C2';

/** The row at which the phone hears of the rumour. */
const RumourRow = 1402;

/** The threads that no single close-up owns: the rumour about 安婕, and what disproves it. */
export class C2Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('ITEM_DETAIL_CLOSE', this.OnItemDetailClosed);
        this.OnEvent('PHONE_CLOSE', () => {
            if (C2.Told('UnlabelledBottles')) this.PlayBreakingStory2();
        });
        this.OnItemDetailClosed();
    }

    private OnItemDetailClosed() {
        if (!this.PlayBreakingStory()) this.PlayReleaseGuidance();
    }

    /** Whether it has something to tell. */
    private PlayBreakingStory() {
        if (!C2.Has('HAD_UNLOCK_ANJIE_RUMOR')) return false;
        if (C2.Told('UnlabelledBottles')) return this.PlayBreakingStory2();
        const ring = () => {
            PhoneDataMgr.Instance.State = PhoneState.Drug;
            C2.Raise('ReceivePhoneMsg');
        };
        C2.Story('UnlabelledBottles')
            .SetNotResetBGMOnCompleted(true)
            .SetStepEvent(RumourRow, { onStart: ring })
            .OnCompleted(() => {
                PhoneDataMgr.Instance.NewMessage = true;
                C2.Raise('MarkReadPhoneMsg');
                this.OpenChat();
            })
            .Show();
        return true;
    }

    /** Whether it has something to tell, or to show first. */
    private PlayBreakingStory2() {
        if (C2.Told('CutFilm')) return false;
        if (PhoneDataMgr.Instance.NeedBreakingGuidance) {
            this.OpenChat();
            return true;
        }
        C2.Story('CutFilm')
            .OnCompleted(() => {
                if (!C2.Told('PictureLeaflet')) return;
                C2.FreeMap('Medicine');
                C2.Target = 'None';
            })
            .Show();
        return true;
    }

    private OpenChat() {
        const intent: PhoneMainIntent = { app: ApplicationDefine.ChatRoom };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
    }

    /** Record and report together prove what 安婕 really takes. */
    private PlayReleaseGuidance() {
        if (!C2.Picked('ClockInRecord', 'MedicalReport')) return;
        if (C2.Used('ClockInRecord', 'MedicalReport')) this.TellEnd();
        else if (C2.Told('ProofIsComplete')) this.AskForProof();
        else {
            C2.Target = 'None';
            C2.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_6);
            C2.Story('ProofIsComplete')
                .OnCompleted(() => this.AskForProof())
                .Show();
        }
    }

    /** The phone tells it when it is put away; who left before that hears it here. */
    private TellEnd() {
        if (C2.Told('SecondSlice')) return;
        const phone = PhoneDataMgr.Instance;
        if (phone.NeedPlayStoryGroupId === Dialogues.SecondSlice) phone.NeedPlayStoryGroupId = 0;
        C2.Story('SecondSlice')
            .OnCompleted(() => {
                C2.Raise('ReceivePhoneMsg');
                phone.NeedPopupHacker = true;
            })
            .Show();
    }

    private AskForProof() {
        GuidanceStart({
            Id: GuidanceDefine.COMMON_SUBMITE_ITEM,
            Step: GuidanceStepDefine.PHONE_ENTRY,
            CloseKeys: [UIKeys.PhoneMainView, UIKeys.MapView],
        });
    }
}
