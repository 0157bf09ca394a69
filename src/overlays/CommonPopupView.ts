import type { CommonPopupViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { CloseNear } from '../game/flow/Navigation';
import { AppDataMgr } from '../state/AppDataMgr';
import type { CommonPopupIntent } from '../state/CommonPopupIntent';
import { DefineView } from '../view/DefineView';
import { TIP } from '../view/Tip';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { AlignType } from '../widgets/pictures/AlignType';
import { Exhibit } from '../widgets/pictures/Exhibit';

/** The room that a picture has below the hearts, and how far its frame reaches beyond it. */
const Room = { Width: 1060, Height: 600 };
const Middle = -14;
const FrameWidth = 5;

const Centred = AlignType.HorizontalCenter | AlignType.VerticalCenter;

/** A picture from a room, as large as the screen allows. */
export class CommonPopupViewCtrl extends UIBaseCtrl<CommonPopupViewModel> {
    private readonly _exhibit = new Exhibit(this.ViewModel.Sprite, this.Context.Res);
    private _intent?: CommonPopupIntent;

    /** Without an intent it shows what was looked at last: a saved game opens it like that. */
    OnShow(intent?: CommonPopupIntent) {
        const { PopupFrameNode, TipBtn } = this.ViewModel;
        this.OnClick('CloseBtn', () => CloseNear(UIKeys.CommonPopupView));
        this.OnClick('TipBtn', () => TIP(this._intent?.tipId ?? 0));
        if (intent) AppDataMgr.Instance.CurrentPopupSpriteIntent = intent;
        const shown = intent ?? AppDataMgr.Instance.CurrentPopupSpriteIntent;
        this._intent = shown;
        TipBtn.Node.Active = (shown?.tipId ?? 0) > 0;
        PopupFrameNode.Node.Active = false;
        if (shown) this._exhibit.Show(shown.path, Room, () => this.Lay(shown));
    }

    OnHide() {
        const intent = this._intent;
        this._intent = undefined;
        if (intent) EventSingle.Instance.Dispatch(EventDefine.ON_COMMON_POPUP_CLOSED, intent);
    }

    private Lay({ alignType = Centred, needFrame = false, frameColor = '#450410' }: CommonPopupIntent) {
        const { PopupFrameNode: frame, Sprite } = this.ViewModel;
        const { Node: node } = Sprite;
        const edge = (low: AlignType, high: AlignType) => (alignType & high ? 1 : 0) - (alignType & low ? 1 : 0);
        node.MoveTo(
            (edge(AlignType.Left, AlignType.Right) * (Room.Width - node.Width)) / 2,
            Middle + (edge(AlignType.Bottom, AlignType.Top) * (Room.Height - node.Height)) / 2,
        );
        frame.Node.Active = needFrame;
        frame.Color = frameColor;
        frame.Node.Resize(node.Width + 2 * FrameWidth, node.Height + 2 * FrameWidth);
        frame.Node.MoveTo(node.X, node.Y);
    }
}

export const CommonPopupView = DefineView(UIKeys.CommonPopupView, CommonPopupViewCtrl);
