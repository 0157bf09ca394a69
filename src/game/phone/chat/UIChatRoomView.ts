import { AsyncGroup } from '../../../core/async/AsyncGroup';
import type { Context } from '../../../core/Context';
import { InstanceOf } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { AwaitPictures } from '../../../res/AwaitPictures';
import { AppDataMgr } from '../../../state/AppDataMgr';
import type { ChapterType } from '../../../state/ChapterType';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { Chapters } from '../../flow/Chapters';
import { GuidanceContinue } from '../../systems/guidance/Guidance';
import { GuidanceStepDefine } from '../../systems/guidance/GuidanceDefine';
import type { ChatRoomProxy } from './ChatRoomProxy';

/** The chapter's part of the chat room: its rules, and the leaked material, small and in full. */
export class UIChatRoomView extends Component {
    protected _breakingViewRoot: DisplayNode | null = null;
    protected _breakingPreviewRoot: DisplayNode | null = null;
    readonly OnBreakingViewClosed = new KGUIEvent();

    private _chapter?: ChapterType;
    private _proxy?: ChatRoomProxy;
    private _hasBreaking = false;
    private _view?: DisplayNode;
    private _preview?: DisplayNode;

    get Proxy(): ChatRoomProxy {
        if (!this._proxy) throw new Error('the chat room has no chapter yet');
        return this._proxy;
    }

    /** Whether there is something to look at closely. */
    get NeedShowBreaking() {
        return this._hasBreaking && this.Proxy.IsShowBreaking();
    }

    /** It may still be on its way. */
    get CanShowBreaking() {
        return this.NeedShowBreaking && this._view !== undefined;
    }

    /** Gets the present chapter's rules ready; the result finishes when its material has loaded. */
    Setup(context: Context) {
        const group = new AsyncGroup();
        const chapter = AppDataMgr.Instance.CurrentChapter;
        if (chapter !== this._chapter) this.Enter(chapter, context, group);
        else if (this._preview) this._preview.Active = this.Proxy.IsShowBreaking();
        group.End();
        return group;
    }

    ShowBreakingView() {
        const view = this._view;
        if (!view || view.Active) return;
        // Texts are there before the paint beneath them, and would lie over the chat.
        const pictures = AwaitPictures(view);
        if (pictures) this.Proxy.Context.UI.BlockWhile(pictures);
        if (pictures) pictures.On(() => this.Uncover(view));
        else this.Uncover(view);
    }

    private Uncover(view: DisplayNode) {
        if (this._view !== view || !this.Node.IsShown) return;
        view.Active = true;
        GuidanceContinue({ Step: GuidanceStepDefine.PHONE_CHAT_BREAKING });
        this.Proxy.OnShowBreakingView();
    }

    HideBreakingView() {
        if (!this._view?.Active) return;
        this._view.Active = false;
        this.Proxy.OnHideBreakingView();
        this.OnBreakingViewClosed.dispatch();
    }

    private Enter(chapter: ChapterType, context: Context, group: AsyncGroup) {
        const chat = Chapters.Instance.Of(chapter)?.chat;
        if (!chat) throw new Error(`Not supported chapter: ${chapter}`);
        const { type, breakingView, breakingPreview } = chat;
        for (const node of [this._view, this._preview]) if (node) context.Res.Recycle(node, true);
        this._view = undefined;
        this._preview = undefined;
        const proxy = new type(context, this);
        this._chapter = chapter;
        this._proxy = proxy;
        this._hasBreaking = breakingView !== undefined && breakingPreview !== undefined;

        const load = (path: string | undefined, place: (node: DisplayNode) => void) => {
            const request = path ? context.Res.LoadPrefabAsync(path) : undefined;
            group.AddAsync(
                request?.Then((node) => {
                    if (this._proxy === proxy) place(node);
                    else context.Res.Recycle(node, true);
                }),
            );
        };
        load(breakingView, (node) => {
            node.Active = false;
            node.Parent = this._breakingViewRoot;
            this._view = node;
        });
        load(breakingPreview, (node) => {
            node.Active = proxy.IsShowBreaking();
            node.Parent = this._breakingPreviewRoot;
            this._preview = node;
        });
        group.On(() => {
            if (this._proxy === proxy) proxy.OnInitBreakingView(partsOf(this._view), partsOf(this._preview));
        });
    }
}

function partsOf(node: DisplayNode | undefined) {
    return node && InstanceOf(node)?.Fields;
}
