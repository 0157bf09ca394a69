import type { UpdateViewModel } from '#models';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { StringDefine } from '../data/StringDefine';
import { DefineView } from '../view/DefineView';
import { SceneKeys } from '../view/SceneKeys';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** The first picture of a run. A page is as new as its server, so there is nothing to look for, and the title follows. */
class UpdateViewCtrl extends UIBaseCtrl<UpdateViewModel> {
    OnShow() {
        this.ViewModel.UpdateProgressLabel.Text = StringDefine.Update_Init_Tips.ToLocalString();
        this.Listen(EventDefine.UPDATE_NOT_SUPPORTED, this.OpenTitle);
        this.Timer.AddDelayTimer(500, () => EventSingle.Instance.Dispatch(EventDefine.UPDATE_NOT_SUPPORTED));
    }

    private OpenTitle() {
        this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene);
    }
}

export const UpdateView = DefineView(UIKeys.UpdateView, UpdateViewCtrl);
