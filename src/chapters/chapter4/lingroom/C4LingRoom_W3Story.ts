import type { C4LingRoom_W3Model } from '#models';
import { Dialogues } from '#names';
import { Nudge } from '../../../engine/Guise';
import { ApplicationDefine, type PhoneMainIntent } from '../../../game/phone/PhoneMainIntent';
import { GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { C4, C4Ctrl, UIKeys } from '../C4';

const KnockTime = 1;
/** The door is seen from near when it has swung open so far. */
const OpenPart = 0.95;

/** What happens at this wall: a knock in the dark, and a recording that 绫花 never spoke. */
export class C4LingRoom_W3StoryCtrl extends C4Ctrl<C4LingRoom_W3Model> {
    OnShow() {
        this.ViewModel.FocusSpine.Node.Active = false;
        this.OnEvent('NEAR_VIEW_CLOSED', this.ShutDoor);
        this.ShutDoor();
        this.OnEvent('PHONE_CLOSE', this.TellOfLeak);
        this.TellOfLeak();
    }

    OnTransitionEnd() {
        const isAlone = AppDataMgr.Instance.Nears.length === 0;
        if (!isAlone || !C4.Told('LightsGoOut') || C4.Told('ManagerWithTorch')) return;
        if (C4.Told('StepsToDoor')) this.OpenDoor();
        else this.Knock();
    }

    private Knock() {
        const { FocusSpine, DoorClosed } = this.ViewModel;
        C4.Sound('SomebodyKnocks');
        Nudge(DoorClosed.Node, { X: 6 });
        FocusSpine.Node.Active = true;
        this.HoldInput(KnockTime, () => {
            FocusSpine.Node.Active = false;
            C4.Story('StepsToDoor')
                .SetNotResetBGMOnCompleted(true)
                .OnCompleted(() => this.OpenDoor())
                .Show();
        });
    }

    private OpenDoor() {
        const { Animation } = this.ViewModel;
        Animation.Play('open');
        this.HoldInput(Animation.Length('open') * OpenPart, () => C4.OpenNear('C4LingRoom_W3OpenDoor'));
    }

    /** The clip leaves it open. */
    private ShutDoor() {
        const { Animation } = this.ViewModel;
        Animation.Stop();
        Animation.Pose('open', 0);
    }

    /** Once the phone has brought the recording, and the player has heard it. */
    private TellOfLeak() {
        if (!C4.Has('LINGROOM_POWER_CONNECTED') || C4.Told('SplicedRecording')) return;
        const phone = PhoneDataMgr.Instance;
        if (phone.NewMessage) GuidanceStart({ Id: GuidanceDefine.LING_ROOM_PHONE });
        else if (phone.NeedBreakingGuidance) {
            const intent: PhoneMainIntent = { app: ApplicationDefine.ChatRoom };
            // Who hears that the phone is put away hears it before that is done.
            this.After(0, () => this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent));
        } else {
            if (phone.NeedPlayStoryGroupId === Dialogues.SplicedRecording) phone.NeedPlayStoryGroupId = 0;
            C4.Target = 'None';
            C4.Story('SplicedRecording')
                .OnCompleted(() => C4.ShowTarget('FindCat'))
                .Show();
        }
    }
}
