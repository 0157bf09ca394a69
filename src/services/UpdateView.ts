import type { UpdateViewModel } from '#models';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { ParseJson } from '../data/Kind';
import { type PackageConfig, PackageConfigMgr } from '../data/remote/PackageConfigMgr';
import { StringDefine } from '../data/StringDefine';
import { host } from '../engine/Engine';
import { DefineView } from '../view/DefineView';
import { SceneKeys } from '../view/SceneKeys';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/**
 * The first picture of a run. A page is as new as its server, so there is nothing to look for, and the title follows; at
 * most the page has been told where to ask for its configuration.
 */
class UpdateViewCtrl extends UIBaseCtrl<UpdateViewModel> {
    OnShow() {
        this.ViewModel.UpdateProgressLabel.Text = StringDefine.Update_Init_Tips.ToLocalString();
        this.Listen(EventDefine.UPDATE_NOT_SUPPORTED, this.OpenTitle);
        this.Listen(EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED, this.OpenTitle);
        const page = ParseJson(host.system.settings.packageConfig ?? '');
        if (page) PackageConfigMgr.Instance.Refresh(page as PackageConfig);
        const next = page ? EventDefine.REFRESH_REMOTE_CONFIG : EventDefine.UPDATE_NOT_SUPPORTED;
        this.Timer.AddDelayTimer(500, () => EventSingle.Instance.Dispatch(next));
    }

    private OpenTitle() {
        this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene);
    }
}

export const UpdateView = DefineView(UIKeys.UpdateView, UpdateViewCtrl);
