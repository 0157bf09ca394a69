import type { C1RecordingStudio_W2Model } from '#models';
import { Tips } from '#names';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { ApplicationDefine, type PhoneMainIntent } from '../../../game/phone/PhoneMainIntent';
import { PhoneMgr } from '../../../game/phone/PhoneMgr';
import { GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../../../state/PhoneDataMgr';
import { C4 } from '../../chapter4/C4';
import { C1Ctrl, UIKeys } from '../C1';

/** The row at which the picture closes in on the console. */
const FocusRow = 3711;

/** The end of chapter 4, which returns to this wall with the mended recording. */
export class C1RecordingStudio_W2Chapter4Ctrl extends C1Ctrl<C1RecordingStudio_W2Model> {
    /** The call comes once, however often the phone is put away. */
    private _hasIncomingCall = false;

    OnShow() {
        this.ViewModel.FocusSpine.Node.Active = false;
        this.OnEvent('PHONE_ANSWER_CALL', this.Answer);
        if (AppDataMgr.Instance.CurrentChapter !== ChapterType.Chapter4) return;
        this.OnEvent('NEAR_VIEW_CLOSED', this.GoOn);
        this.OnEvent('PHONE_CLOSE', this.OnPhoneClosed);
        this.Draw(this.Refresh);
        this.GoOn();
    }

    private Refresh() {
        if (C4.Told('FifthMicrophone')) this.ViewModel.FifthMicrophone.Remark = Tips.FifthMicWasAwake;
    }

    /** Before the leak there is nothing that the mended recording could answer. */
    private get HasAnswer() {
        return C4.Picked('RestoredRecording') && PhoneDataMgr.Instance.State === PhoneState.C4Breaking;
    }

    /** Whoever still sits at the computer may first listen to it. */
    private GoOn() {
        if (!this.HasAnswer || AppDataMgr.Instance.Nears.length) return;
        if (!C4.Told('WhatLingReallySaid')) {
            C4.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_12);
            C4.Story('WhatLingReallySaid')
                .OnCompleted(() => {
                    C4.FreeMap('WholeSentence');
                    this.AskForRecording(true);
                })
                .Show();
        } else if (C4.Used('RestoredRecording')) {
            this.GoOnAfterRelease();
        } else {
            this.AskForRecording(true);
        }
    }

    private OnPhoneClosed() {
        if (!this.HasAnswer) return;
        if (!C4.Used('RestoredRecording')) this.AskForRecording(false);
        else if (!this._hasIncomingCall) this.GoOnAfterRelease();
    }

    /** The tutorial leads to the chat room, where the recording belongs. */
    private AskForRecording(closesOthers: boolean) {
        GuidanceStart({
            Id: GuidanceDefine.COMMON_SUBMITE_ITEM,
            Step: GuidanceStepDefine.PHONE_ENTRY,
            CloseKeys: closesOthers ? [UIKeys.PhoneMainView, UIKeys.MapView] : [],
        });
    }

    private GoOnAfterRelease() {
        if (C4.Told('WarningNotThreat')) {
            if (C4.Told('CallFromMeng')) this.TellEnd();
            else this.Ring();
        } else if (C4.Has('HAS_SHOW_FOLD_GUIDANCE')) {
            C4.Story('WarningNotThreat')
                .SetNotResetBGMOnCompleted(true)
                .OnCompleted(() => this.Ring())
                .Show();
        } else {
            this.HoldPhone(ApplicationDefine.ChatRoom);
        }
    }

    private Ring() {
        this._hasIncomingCall = true;
        this.HoldPhone(ApplicationDefine.IncomingCall);
    }

    /** Opens the phone on an app that the player cannot leave. */
    private HoldPhone(app: ApplicationDefine) {
        PhoneMgr.Instance.PreventQuitApp = true;
        const intent: PhoneMainIntent = { app };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
    }

    private Answer() {
        C4.Story('CallFromMeng')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => {
                this.Context.UI.Close(UIKeys.PhoneMainView);
                this.TellEnd();
            })
            .Show();
    }

    private TellEnd() {
        if (C4.Told('FifthMicrophone')) return;
        C4.Story('FifthMicrophone')
            .SetStepEvent(FocusRow, { onStart: () => this.Focus() })
            .OnCompleted(() => {
                C4.Raise('ReceivePhoneMsg');
                PhoneDataMgr.Instance.NeedPopupHacker = true;
            })
            .Show();
    }

    private Focus() {
        const { FocusSpine } = this.ViewModel;
        FocusSpine.Node.Active = true;
        C4.Sound('ThoughtStrikes');
        FocusSpine.SetAnimation('animation', false, () => {
            FocusSpine.Node.Active = false;
        });
    }
}
