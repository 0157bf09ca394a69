import type { C1Bedchamber_W1OutDoorModel } from '#models';
import { GuidancePause, GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, CorridorGuideStep as Step } from '../../../state/GuidanceDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** The corridor outside the bedroom, where the player finds a phone and is given a map. There is no way back. */
export class C1Bedchamber_W1OutDoorCtrl extends C1Ctrl<C1Bedchamber_W1OutDoorModel> {
    OnShow() {
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_GROUP);
        this.OnEvent('PHONE_CLOSE', this.OnPhoneClosed);
        this.OnSeen('UsbStick', this.MeetManager);
        this.OnEvent('GUIDANCE_STEP_COMPLETED', this.OnTaught);
        GuidanceDataMgr.Instance.CorridorStepSetup(Step.PHONE_PRE);
        this.ShowPlant();
        this.GoOn();
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
    }

    /** The pot rings until the player has taken the phone out of it. */
    private ShowPlant() {
        const { Phone, Plant } = this.ViewModel;
        const isRinging = GuidanceDataMgr.Instance.CorridorStep < Step.PHONE;
        Phone.Active = isRinging;
        Plant.SetAnimation(isRinging ? 'ring' : 'sleep', true);
    }

    /** Who was here before takes up where they left. */
    private GoOn() {
        switch (GuidanceDataMgr.Instance.CorridorStep) {
            case Step.PHONE_PRE:
                this.Tell('PhoneInFlowerPot', this.TakePhone);
                break;
            case Step.PHONE:
                this.ShowPhone();
                break;
            case Step.USB_ITEM:
                this.FindStick();
                break;
            case Step.MAP_PRE:
                this.MeetManager();
                break;
            case Step.MAP:
                this.ShowMap();
                break;
        }
    }

    private Tell(story: 'PhoneInFlowerPot' | 'StickInFlowerPot' | 'NewAssistant', then: (this: this) => void) {
        C1.Story(story).SetNotResetBGMOnCompleted(true).OnCompleted(then).Bind(this).Show();
    }

    private TakePhone() {
        GuidanceDataMgr.Instance.CorridorStepSetup(Step.PHONE);
        this.ShowPlant();
        this.ShowPhone();
    }

    private ShowPhone() {
        this.Teach(CommonBit.PHONE, GuidanceStepDefine.PHONE_ENTRY, () => C1.Raise('ReceivePhoneMsg'));
    }

    private OnPhoneClosed() {
        GuidanceDataMgr.Instance.CorridorStepSetup(Step.USB_ITEM);
        if (GuidanceDataMgr.Instance.CorridorStep === Step.USB_ITEM) this.FindStick();
    }

    private FindStick() {
        this.Tell('StickInFlowerPot', () => {
            C1.Pick('UsbStick');
            GuidanceDataMgr.Instance.CorridorStepSetup(Step.MAP_PRE);
        });
    }

    private MeetManager() {
        this.Tell('NewAssistant', () => {
            GuidanceDataMgr.Instance.CorridorStepSetup(Step.MAP);
            this.ShowMap();
        });
    }

    private ShowMap() {
        this.Teach(CommonBit.MAP, GuidanceStepDefine.MAP_ENTRY, () => C1.Raise('SCENE_UNLOCK', PageKeys.RecordingRoom));
    }

    /** Adds a button to the display. It is pointed at when the player does not find it. */
    private Teach(button: CommonBit, step: GuidanceStepDefine, news: () => void) {
        CommonBitMgr.Instance.UnLock(button);
        news();
        GuidanceStart({ Id: GuidanceDefine.CORRIDOR, Step: step });
        GuidancePause(GuidanceDefine.CORRIDOR);
    }

    private OnTaught(tutorial: number, step: number) {
        if (tutorial !== GuidanceDefine.CORRIDOR) return;
        if (step === GuidanceStepDefine.PHONE_CHATROOM) GuidancePause(GuidanceDefine.CORRIDOR);
        if (step === GuidanceStepDefine.MAP_RECORD_ROOM_ENTRY) {
            GuidanceDataMgr.Instance.CorridorStepForceSetup(Step.END);
        }
    }
}

export const C1Bedchamber_W1OutDoor = DefineView(UIKeys.C1Bedchamber_W1OutDoor, C1Bedchamber_W1OutDoorCtrl);
