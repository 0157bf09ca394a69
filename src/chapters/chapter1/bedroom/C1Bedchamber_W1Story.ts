import type { C1Bedchamber_W1Model } from '#models';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C1, C1Ctrl, UIKeys } from '../C1';

/** What the player lives through at this wall: waking up, and the end of the chapter. */
export class C1Bedchamber_W1StoryCtrl extends C1Ctrl<C1Bedchamber_W1Model> {
    OnShow() {
        const { BeginAnimation } = this.ViewModel;
        BeginAnimation.Node.Active = false;
        this.OnNode(BeginAnimation.Node, UIAnimation.EventFinished, this.OnAwakened);
        this.OnEvent('NEAR_VIEW_CLOSED', this.OnNearClosed);
        this.GoOn();
        this.TellEnd();
    }

    OnHide() {
        this.ViewModel.BeginAnimation.Stop();
    }

    private GoOn() {
        if (GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.BEGIN) this.WakeUp();
        else if (C1.Told('CroppedPhotos') && !C1.Told('WatchfulDoll')) C1.Story('WatchfulDoll').Show();
    }

    /** Who left in the middle wakes up once more, but hears nothing twice. */
    private WakeUp() {
        if (!C1.Told('StrangeRoom')) this.Play('begining');
        else if (!C1.Told('WhoseRoom')) this.Play('look_around');
        else this.GetUp();
    }

    /** Nothing can be touched until the player is awake. */
    private Play(clip: 'begining' | 'look_around') {
        this.ViewModel.BeginAnimation.Node.Active = true;
        this.ViewModel.BeginAnimation.Play(clip);
    }

    private OnAwakened(clip: string) {
        if (clip === 'begining') this.Tell('StrangeRoom', () => this.Play('look_around'));
        else this.Tell('WhoseRoom', () => this.GetUp());
    }

    private Tell(story: 'StrangeRoom' | 'WhoseRoom', then: () => void) {
        C1.Story(story).SetNotResetBGMOnCompleted(true).OnCompleted(then).Show();
    }

    private GetUp() {
        this.ViewModel.BeginAnimation.Node.Active = false;
    }

    private OnNearClosed() {
        if (GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.LEFT_FAR) {
            CommonBitMgr.Instance.UnLock(CommonBit.LEFT_RIGHT).Clean();
        }
        this.TellEnd();
    }

    /** The bug is smashed, and the hacker answers, as soon as the player has turned from the gifts. */
    private TellEnd() {
        const isAtGifts = AppDataMgr.Instance.Nears.includes(UIKeys.C1Bedchamber_W1GiftView.name);
        if (isAtGifts || !C1.Has('GIFT_HIT_FLOWER') || C1.Told('VoiceFromFlower')) return;
        C1.Story('VoiceFromFlower')
            .OnCompleted(() => {
                PhoneDataMgr.Instance.NeedPopupHacker = true;
                C1.Raise('ReceivePhoneMsg');
            })
            .Show();
    }
}
