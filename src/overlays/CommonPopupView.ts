import type { CommonPopupViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { DrawingAsset } from '../engine/assets/Asset';
import type { DisplayNode } from '../engine/DisplayNode';
import { CloseNear } from '../game/flow/Navigation';
import type { PhoneMainIntent } from '../game/phone/PhoneMainIntent';
import { AppDataMgr } from '../state/AppDataMgr';
import type { CommonPopupIntent } from '../state/CommonPopupIntent';
import { DefineView } from '../view/DefineView';
import { TIP } from '../view/Tip';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { AlignType } from '../widgets/pictures/AlignType';

/** The room that a picture has below the hearts, and how far its frame reaches beyond it. */
const Room = { width: 1060, height: 600, middle: -14 };
const FrameWidth = 10;

const Centred = AlignType.HorizontalCenter | AlignType.VerticalCenter;

/** A picture from a room, as large as the screen allows. */
export class CommonPopupViewCtrl extends UIBaseCtrl<CommonPopupViewModel> {
    private _intent?: CommonPopupIntent;
    /** What is shown in place of a picture. */
    private _sheet?: DisplayNode;

    /** Without an intent it shows what was looked at last: a saved game opens it like that. */
    OnShow(intent?: CommonPopupIntent) {
        const { PopupFrameNode, Sprite, TipBtn, AppBtn } = this.ViewModel;
        this.OnClick('CloseBtn', () => CloseNear(UIKeys.CommonPopupView));
        this.OnClick('TipBtn', () => TIP(this._intent?.tipId ?? 0));
        this.OnClick('AppBtn', this.OpenApp);
        if (intent) AppDataMgr.Instance.CurrentPopupSpriteIntent = intent;
        this._intent = intent ?? AppDataMgr.Instance.CurrentPopupSpriteIntent;
        TipBtn.Node.Active = (this._intent?.tipId ?? 0) > 0;
        AppBtn.Node.Active = (this._intent?.app ?? 0) > 0;
        this.Forget();
        Sprite.Node.Active = false;
        PopupFrameNode.Node.Active = false;
        if (this._intent) this.Load(this._intent.path);
    }

    OnHide() {
        const intent = this._intent;
        this._intent = undefined;
        if (intent) EventSingle.Instance.Dispatch(EventDefine.ON_COMMON_POPUP_CLOSED, intent);
    }

    /** Only when the next one comes: the picture is still seen while the screen leaves. */
    private Forget() {
        this.ViewModel.Sprite.Recycle(this.Context.Res);
        this.Context.Res.Recycle(this._sheet, true);
        this._sheet = undefined;
    }

    private OpenApp() {
        const intent: PhoneMainIntent = { app: this._intent?.app };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
    }

    /** A picture, or a drawing where there is something to read. */
    private Load(path: string) {
        const { Res } = this.Context;
        const intent = this._intent;
        Res.Preload(path).On((load) => {
            if (this._intent !== intent) return;
            if (load.GetResult() instanceof DrawingAsset) {
                Res.LoadPrefabAsync(path).On((prefab) => {
                    const sheet = prefab.GetResult();
                    if (this._intent !== intent || !sheet) return;
                    this._sheet = sheet;
                    this.ViewModel.Sprite.Node.Add(sheet);
                    this.Lay(sheet);
                });
            } else {
                this.ViewModel.Sprite.SetSprite(Res, path, () => {
                    const { Frame } = this.ViewModel.Sprite;
                    if (Frame) this.Lay(Frame);
                });
            }
        });
    }

    private Lay(picture: { readonly Width: number; readonly Height: number }) {
        const { PopupFrameNode: frame, Sprite } = this.ViewModel;
        if (!this._intent) return;
        const { alignType = Centred, needFrame = false, frameColor = '#450410' } = this._intent;
        const scale = Math.min(Room.width / picture.Width, Room.height / picture.Height);
        const { Node: node } = Sprite;
        node.Resize(picture.Width * scale, picture.Height * scale);
        if (this._sheet) this._sheet.ScaleX = this._sheet.ScaleY = scale;
        const edge = (low: AlignType, high: AlignType) => (alignType & high ? 1 : 0) - (alignType & low ? 1 : 0);
        node.MoveTo(
            (edge(AlignType.Left, AlignType.Right) * (Room.width - node.Width)) / 2,
            Room.middle + (edge(AlignType.Bottom, AlignType.Top) * (Room.height - node.Height)) / 2,
        );
        node.Active = true;
        frame.Node.Active = needFrame;
        frame.Color = frameColor;
        frame.Node.Resize(node.Width + 2 * FrameWidth, node.Height + 2 * FrameWidth);
        frame.Node.MoveTo(node.X, node.Y);
    }
}

export const CommonPopupView = DefineView(UIKeys.CommonPopupView, CommonPopupViewCtrl);
