import type { CommonMaskViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { DefineView } from '../view/DefineView';
import { SceneKeys } from '../view/SceneKeys';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/**
 * Keeps fingers away from `MASK_SHOW` until as many `MASK_HIDE`, and can report their taps. A screen that only plays
 * something by itself has `HoldInput` for it.
 */
export class CommonMaskViewCtrl extends UIBaseCtrl<CommonMaskViewModel> {
    private _count = 0;

    OnShow() {
        this.OnClick('UIButton', () => EventSingle.Instance.Dispatch(EventDefine.MASK_CLICK));
        this.Listen(EventDefine.MASK_SHOW, this.OnMaskShow);
        this.Listen(EventDefine.MASK_HIDE, this.OnMaskHide);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_SWITCH, this, this.OnSceneSwitch);
    }

    OnHide() {
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.SCENE_SWITCH, this, this.OnSceneSwitch);
    }

    private OnMaskShow(reportTaps = false) {
        this.SetCount(Math.max(this._count, 0) + 1);
        this.ViewModel.UIButton.Node.Active = reportTaps;
    }

    private OnMaskHide() {
        this.SetCount(this._count - 1);
    }

    /** A game that was left in the middle of something must not block the title. */
    private OnSceneSwitch(entered: string, left?: string) {
        if (entered === SceneKeys.LoginScene && left && left !== SceneKeys.UpdateScene) this.SetCount(0);
    }

    private SetCount(count: number) {
        this._count = count;
        this.ViewModel.BlockInputNode.Active = count > 0;
    }
}

export const CommonMaskView = DefineView(UIKeys.CommonMaskView, CommonMaskViewCtrl);
