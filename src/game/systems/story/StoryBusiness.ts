import type { AsyncGroup } from '../../../core/async/AsyncGroup';
import { BaseBusiness } from '../../../core/BaseBusiness';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { UIKeys } from '../../../view/UIKeys';
import type { DialogueIntent } from './DialogueIntent';

interface Wish {
    readonly request: DialogueIntent;
    readonly layer?: string;
}

/** Opens the dialogue for whoever asks. Every scene in which somebody speaks has this business. */
export class StoryBusiness extends BaseBusiness {
    private _isOpening = false;
    /** Came while the dialogue was still loading. */
    private _next?: Wish;

    /** Whoever asks for a dialogue may hold the room still until it has been told: it must not fail to come. */
    override OnLoadAsync(group: AsyncGroup) {
        group.AddAsync(this.Context.UI.PreloadAsync(UIKeys.DialogueView));
    }

    override OnEnable() {
        this.Listen(EventDefine.PLAY_DIALOGUE_STORY, this.OnPlay);
        this.Listen(EventDefine.STORY_DIALOGUE_CLOSE, this.OnClose);
    }

    override OnDisable() {
        this._next = undefined;
    }

    override OnUpdate() {
        const next = this._next;
        if (!next || this._isOpening) return;
        this._next = undefined;
        this.OnPlay(next.request, next.layer);
    }

    /** An open dialogue changes over to the new request, where it stands. */
    private OnPlay(request: DialogueIntent, layer?: string) {
        const { UI } = this.Context;
        if (this._isOpening) {
            this._next = { request, layer };
        } else if (UI.IsOpened(UIKeys.DialogueView)) {
            EventSingle.Instance.Dispatch(EventDefine.STORY_DIALOGUE_RESET, request);
        } else {
            this._isOpening = true;
            UI.OpenAsync(UIKeys.DialogueView, request, layer)?.On(() => {
                this._isOpening = false;
            });
        }
    }

    private OnClose() {
        this._next = undefined;
        this.Context.UI.Close(UIKeys.DialogueView);
    }
}
