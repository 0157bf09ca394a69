import type { WebImgViewModel } from '#models';
import { Dialogues } from '#names';
import { ChatRoomProxy, type ChatRoomProxyOptions } from '../../game/phone/chat/ChatRoomProxy';
import { ChapterTransitionType } from '../../state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { UIButton } from '../../widgets/buttons/UIButton';
import { C3 } from './C3';

/** Old posts make 方纺 a bully. The player answers with their other halves. */
export class C3ChatRoomProxy extends ChatRoomProxy {
    readonly TransitionMsg = ChapterTransitionType.Chapter3;
    readonly TransitionVote = 0.3;
    readonly BreakingMsg = ChapterTransitionType.Chapter3 + 1;
    readonly BreakingVote = 0.3;
    readonly ReleaseMsg = ChapterTransitionType.Chapter3 + 2;
    readonly ReleaseVote = 0.4;

    IsShowBreaking() {
        return PhoneDataMgr.Instance.State === PhoneState.Bullying;
    }

    AllowReply() {
        return C3.Picked('RestoredPosts') && !this.IsReleased();
    }

    IsReleased() {
        return C3.Has('PHONE_SUBMIT_RECORD');
    }

    OnReleaseCompleted() {
        C3.Add('PHONE_SUBMIT_RECORD');
    }

    /** In the corridor the news lead to the dressing room, later to 方纺. */
    override OnChatRoomHide() {
        const phone = PhoneDataMgr.Instance;
        const story = phone.State === PhoneState.C2Transition ? 'RainInDressingRoom' : 'CutPosts';
        if (!C3.Told(story)) phone.NeedPlayStoryGroupId = Dialogues[story];
    }

    override OnInitBreakingView(page: WebImgViewModel | undefined) {
        page?.CloseWebImgBtn.Node.On(UIButton.EventClick, this.CloseBreakingView, this);
        page?.TipBtn.Node.On(UIButton.EventClick, () => C3.Tip('ScreenshotIsCut'), this);
    }
}

export const C3Chat: ChatRoomProxyOptions = {
    type: C3ChatRoomProxy,
    breakingView: 'Phone/Prefabs/ChatRoom/Chapter3/WebImgView',
    breakingPreview: 'Phone/Prefabs/ChatRoom/Chapter3/WebImgPreview',
};
