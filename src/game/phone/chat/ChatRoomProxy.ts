import type { Context } from '../../../core/Context';
import type { UIChatRoomView } from './UIChatRoomView';

/**
 * How a chapter plays its chat room. The room asks; the chapter answers from its record. Sets are rows of
 * `PhoneChatConfigTable`, votes the share, 0 to 1, of those who trust the group.
 */
export abstract class ChatRoomProxy {
    constructor(
        readonly Context: Context,
        private readonly _view: UIChatRoomView,
    ) {}

    /** What is talked about before anything has leaked. */
    abstract readonly TransitionMsg: number;
    abstract readonly TransitionVote: number;
    /** False: line by line, as if it were said now. */
    readonly ShowTransitionMsgImmediately: boolean = true;
    /** What is said about the leak. */
    abstract readonly BreakingMsg: number;
    abstract readonly BreakingVote: number;
    /** The player's answer, and what is said to it. */
    abstract readonly ReleaseMsg: number;
    abstract readonly ReleaseVote: number;

    /** Whether the leak is out. */
    abstract IsShowBreaking(): boolean;
    /** Whether the player has something to answer with. */
    abstract AllowReply(): boolean;
    /** Whether the player has answered. */
    abstract IsReleased(): boolean;
    abstract OnReleaseCompleted(): void;

    /** The story that waits until the phone is put away, once the right things are chosen; 0 for none. */
    GetReleaseStory() {
        return 0;
    }

    /** False takes the player's answer back, half a second after it was posted. */
    AllowShowReleaseMsg() {
        return true;
    }

    OnChatRoomShow(): void {}
    /** All has been said. */
    OnChatCompleted(): void {}
    OnChatRoomHide(): void {}

    /** `view` and `preview`: the parts of the leaked material, in full and as it is seen beforehand. */
    OnInitBreakingView(_view: object | undefined, _preview: object | undefined): void {}
    OnShowBreakingView(): void {}
    OnHideBreakingView(): void {}

    protected CloseBreakingView() {
        this._view.HideBreakingView();
    }
}

export interface ChatRoomProxyOptions {
    readonly type: new (context: Context, view: UIChatRoomView) => ChatRoomProxy;
    /** Where the drawing of the leaked material lies, and that of its preview; the last chapter has none. */
    readonly breakingView?: string;
    readonly breakingPreview?: string;
}
