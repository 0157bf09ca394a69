import type { UpdateViewModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { LogError } from '../../core/Log';
import { Platform } from '../../core/Platform';
import { type PackageConfig, PackageConfigMgr } from '../../data/remote/PackageConfigMgr';
import { StringDefine } from '../../data/StringDefine';
import { ParseJson } from '../../data/save/Kind';
import { host } from '../../engine/Engine';
import { DefineView } from '../../view/DefineView';
import { SceneKeys } from '../../view/SceneKeys';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import type { UpdateDialogueIntent } from './UpdateDialogue';

/**
 * The first picture of a run. A phone looks for a newer version of the game. A page is as new as its server, so the title
 * follows; at most it has been told where to ask for its configuration.
 */
class UpdateViewCtrl extends UIBaseCtrl<UpdateViewModel> {
    OnShow() {
        this.Tell(StringDefine.Update_Init_Tips.ToLocalString());
        if (Platform.IsNative) {
            this.ViewModel.Evening.SetSprite(this.Context.Res, 'InnerRes/Images/evening/spriteFrame');
            import('./PhoneStart')
                .then(({ StartOnPhone }) => StartOnPhone(this))
                .catch((error) => {
                    // Whatever is wrong with updates, the game that is here can be played.
                    LogError('PhoneStart', error);
                    this.OpenTitle();
                });
            return;
        }
        // It is painted meanwhile, so that the title is there as soon as it may be.
        this.Context.UI.DrawAhead(UIKeys.LoginView);
        this.Listen(EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED, this.OpenTitle);
        const page = ParseJson(host.system.settings.packageConfig ?? '');
        if (page) PackageConfigMgr.Instance.Refresh(page as PackageConfig);
        this.Timer.AddDelayTimer(500, () => {
            if (page) EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
            else this.OpenTitle();
        });
    }

    Tell(text: string) {
        this.ViewModel.UpdateProgressLabel.Text = text;
    }

    ShowVersion(text: string) {
        this.ViewModel.VersionLabel.Text = text;
    }

    Offer(intent: UpdateDialogueIntent) {
        this.Context.UI.OpenAsync(UIKeys.UpdateDialogue, intent);
    }

    OpenTitle() {
        this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene);
    }
}

export const UpdateView = DefineView(UIKeys.UpdateView, UpdateViewCtrl);
