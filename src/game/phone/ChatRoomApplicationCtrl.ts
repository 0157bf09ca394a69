import type { ChatRoomApplicationViewModel } from '#models';
import { AudioDefine, TargetDefine, TipDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { EventDefine } from '../../core/events/EventDefine';
import { Log } from '../../core/Log';
import { PhoneChatConfigTableRepository, PhoneChatTableRepository } from '../../data/tables/PhoneTables';
import { AppDataMgr } from '../../state/AppDataMgr';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { TIP } from '../../view/Tip';
import { UIKeys } from '../../view/UIKeys';
import { UIScrollView } from '../../widgets/lists/UIScrollView';
import { UISlider } from '../../widgets/sliders/UISlider';
import { GuidanceContinue } from '../systems/guidance/Guidance';
import { GuidanceStepDefine } from '../systems/guidance/GuidanceDefine';
import { ReadChatLine } from './chat/ChatLine';
import { ChatStream } from './chat/ChatStream';
import { PointAtLeak } from './chat/PointAtLeak';
import { PhoneMgr } from './PhoneMgr';
import type { PhoneSelectIntent } from './PhoneSelectItemView';

/** Seconds for which an answer stands there that nobody may read. */
const WithdrawPause = 0.5;
/** The headline's lines end before the preview of what has leaked. */
const HeadlineWidth = 1000;
const HeadlineWidthBesidePreview = 810;

/**
 * The live room, in which everybody talks about the group. It begins harmlessly; then something leaks, and the player
 * answers with what they have found. The chapter's `ChatRoomProxy` knows how far that has come.
 */
export class ChatRoomApplicationCtrl extends ApplicationCtrl<ChatRoomApplicationViewModel> {
    private _stream?: ChatStream;

    OnInit() {
        const { ScrollView, ChatItemTemplate } = this.ViewModel;
        this._stream = new ChatStream(ScrollView, ChatItemTemplate, this.Context.Res, () => this.OnSpoken());
    }

    OnShow() {
        const { ChatRoomView, ScrollView, ScrollBarSlider, WifiSwitch } = this.ViewModel;
        this.OnClick('BackBtn', this.OnBack);
        this.OnClick('ShowDetailBtn', this.OnDetail);
        this.OnClick('SkipScrollBtn', this.OnSkip);
        this.OnClick('ReplyBtn', this.OnReply);
        this.OnSignal(ChatRoomView.OnBreakingViewClosed, this.ShowDetailButton);
        this.OnNode(ScrollView.Node, UIScrollView.EventScrolling, this.ShowProgress);
        this.OnNode(ScrollBarSlider.Node, UISlider.EventSlide, () =>
            ScrollView.ScrollToPercentVertical(ScrollBarSlider.Progress),
        );
        this.Listen(EventDefine.PHONE_CHAT_RELEASE, this.OnReleased);

        const isOnline = PhoneDataMgr.Instance.State !== PhoneState.Disconnected;
        // Without a network there is nothing here: the way leads to the other apps.
        this.ShowButtons(!isOnline, false);
        const material = ChatRoomView.Setup(this.Context);
        this.ShowDetailButton();
        material.On(({ Error: error }) => {
            if (error) Log.Error(`chatroom setup error: ${error}`);
            this.ShowDetailButton();
        });
        WifiSwitch.State = isOnline;
        if (isOnline && this.Proxy.IsShowBreaking()) this.ShowLeak();
        else if (isOnline) this.ShowSmallTalk();
        this.Proxy.OnChatRoomShow();
        GuidanceContinue({ Step: GuidanceStepDefine.PHONE_CHATROOM });
    }

    OnHide() {
        PhoneMgr.Instance.InvitesToLeave = false;
        this.ViewModel.ChatRoomView.HideBreakingView();
        this._stream?.Clear();
        this.Context.UI.Close(UIKeys.PhoneSelectItemView);
        this.Proxy.OnChatRoomHide();
    }

    private get Proxy() {
        return this.ViewModel.ChatRoomView.Proxy;
    }

    private get Stream() {
        if (!this._stream) throw new Error('the chat room has not loaded');
        return this._stream;
    }

    /** Before anything has leaked. */
    private ShowSmallTalk() {
        const { TransitionMsg, TransitionVote, ShowTransitionMsgImmediately } = this.Proxy;
        this.ShowHeadline(TransitionMsg, HeadlineWidth);
        this.ShowVote(TransitionVote);
        this.Stream.Add(linesOf(TransitionMsg));
        this.Speak(ShowTransitionMsgImmediately);
    }

    private ShowLeak() {
        const phone = PhoneDataMgr.Instance;
        const { BreakingMsg, BreakingVote, ReleaseVote } = this.Proxy;
        const isNew = phone.NewMessage;
        phone.NewMessage = false;
        this.ShowHeadline(BreakingMsg, HeadlineWidthBesidePreview);
        this.Stream.Add(linesOf(BreakingMsg));
        if (this.Proxy.IsReleased()) {
            this.ShowButtons(true, false);
            this.Stream.SpeakAll();
            if (!this.Proxy.AllowShowReleaseMsg()) {
                this.ShowVote(ReleaseVote);
                this.Speak(true);
            } else {
                const isKnown = phone.ReleaseMsg;
                phone.ReleaseMsg = true;
                this.ShowAnswers(isKnown);
            }
        } else {
            // Nobody leaves before they have seen what it is about.
            const mustSee = isNew && this.ViewModel.ChatRoomView.NeedShowBreaking;
            if (mustSee) PhoneMgr.Instance.PreventQuitApp = true;
            this.ShowButtons(true, true);
            if (isNew) phone.NeedBreakingGuidance = mustSee;
            this.ShowVote(BreakingVote, isNew);
            this.Speak(!isNew);
        }
    }

    /** What the player has posted, and what is said to it. */
    private ShowAnswers(atOnce: boolean) {
        const { ReleaseMsg, ReleaseVote } = this.Proxy;
        this.ShowVote(ReleaseVote, !atOnce);
        this.Stream.Add([ownLineOf(ReleaseMsg), ...linesOf(ReleaseMsg)]);
        this.Speak(atOnce);
    }

    private ShowHeadline(set: number, width: number) {
        const { BreakingRichText } = this.ViewModel;
        const title = PhoneChatConfigTableRepository.Instance.GetByPk(set)?.Title ?? 0;
        BreakingRichText.MaxWidth = width;
        BreakingRichText.SetContent(PhoneChatTableRepository.Instance.GetByPk(title)?.Content ?? '');
    }

    private ShowButtons(hasBack: boolean, hasReply: boolean) {
        const { BackBtn, ReplyBtn } = this.ViewModel;
        BackBtn.Node.Active = hasBack;
        BackBtn.Node.Opacity = PhoneMgr.Instance.ExitOpacity;
        ReplyBtn.Node.Active = hasReply;
    }

    private ShowDetailButton() {
        const { ShowDetailBtn, ChatRoomView } = this.ViewModel;
        ShowDetailBtn.Node.Active = ChatRoomView.CanShowBreaking;
    }

    private ShowVote(share: number, isFought = false) {
        const { VieProgress } = this.ViewModel;
        const phone = PhoneDataMgr.Instance;
        if (isFought) VieProgress.Play(phone.LastVote, share);
        else VieProgress.Progress = share;
        phone.LastVote = share;
    }

    private Speak(atOnce: boolean) {
        if (atOnce) this.Stream.SpeakAll();
        else this.Stream.Speak();
        this.OnSpoken();
    }

    /** While lines arrive, the bar tells how much of the talk is over; then, where the player reads. */
    private ShowProgress() {
        const { ScrollBarSlider, ScrollView, SkipScrollBtn } = this.ViewModel;
        SkipScrollBtn.Node.Active = this.Stream.IsSpeaking;
        ScrollBarSlider.Progress = this.Stream.IsSpeaking ? 1 - this.Stream.Progress : ScrollView.PercentVertical;
    }

    private OnSpoken() {
        this.ShowProgress();
        if (this.Stream.IsSpeaking) return;
        PointAtLeak();
        this.Proxy.OnChatCompleted();
        this.ViewModel.VieProgress.OnChatCompleted();
        this.InviteToLeave();
    }

    /** All has been read, and there is nothing left to answer. */
    private InviteToLeave() {
        PhoneMgr.Instance.InvitesToLeave = !this.ViewModel.ReplyBtn.Node.Active;
    }

    private OnSkip() {
        this.ViewModel.VieProgress.Stop();
        this.Stream.SpeakAll(0.3);
        this.OnSpoken();
    }

    private OnBack() {
        if (PhoneMgr.Instance.PreventQuitApp) PointAtLeak();
        else this.Close();
    }

    private OnDetail() {
        this.ViewModel.ShowDetailBtn.Node.Active = false;
        this.ViewModel.ChatRoomView.ShowBreakingView();
        PhoneDataMgr.Instance.NeedBreakingGuidance = false;
        PhoneMgr.Instance.PreventQuitApp = false;
        this.ViewModel.BackBtn.Node.Opacity = PhoneMgr.Instance.ExitOpacity;
    }

    private OnReply() {
        GuidanceContinue({ Step: GuidanceStepDefine.PHONE_CHAT_REPLY });
        if (!this.Proxy.AllowReply()) {
            TIP(TipDefine.TIP_2264);
            return;
        }
        const intent: PhoneSelectIntent = {
            ReleaseMsgId: ownRowOf(this.Proxy.ReleaseMsg),
            SucceedCallback: () => {
                AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_0;
                PhoneDataMgr.Instance.NeedPlayStoryGroupId = this.Proxy.GetReleaseStory();
            },
        };
        this.Context.UI.OpenAsync(UIKeys.PhoneSelectItemView, intent);
    }

    private OnReleased() {
        const phone = PhoneDataMgr.Instance;
        this.ViewModel.ReplyBtn.Node.Active = false;
        if (phone.ReleaseMsg) return;
        phone.ReleaseMsg = true;
        this.Proxy.OnReleaseCompleted();
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_142);
        // Who answers does not wait for what others were still saying.
        this.Stream.SpeakAll();
        if (this.Proxy.AllowShowReleaseMsg()) this.ShowAnswers(false);
        else this.PostInVain();
    }

    /** The answer stands there for a moment, and is gone. */
    private PostInVain() {
        const before = this.Stream.Count;
        this.Stream.Add([ownLineOf(this.Proxy.ReleaseMsg)]);
        this.Stream.SpeakAll();
        this.ShowProgress();
        this.After(WithdrawPause, () => {
            this.Stream.Keep(before);
            this.InviteToLeave();
        });
    }
}

function linesOf(set: number) {
    return PhoneChatConfigTableRepository.Instance.getChatsRange(set).map(ReadChatLine);
}

/** The row of what the player says in a set. */
function ownRowOf(set: number) {
    return Number(PhoneChatConfigTableRepository.Instance.GetByPk(set)?.releaseMsg) || 0;
}

function ownLineOf(set: number) {
    const id = ownRowOf(set);
    const row = PhoneChatTableRepository.Instance.GetByPk(id);
    if (!row) throw new Error(`the chat has no line ${id}`);
    return ReadChatLine(row);
}
