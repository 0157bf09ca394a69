import type { CheatViewModel } from '#models';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { host } from '../../engine/Engine';
import { UserDataMgr } from '../../state/UserDataMgr';
import { DefineView } from '../../view/DefineView';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { UIMgr } from '../../view/UIMgr';
import { CheatItemAppCtrl } from './CheatItemApp';
import { CheatMenuAppCtrl } from './CheatMenuApp';
import { CheatProgressAppCtrl } from './CheatProgressApp';
import { CheatStoryAppCtrl } from './CheatStoryApp';

/** The panel's apps, by their places in the host. */
enum ECheatApp {
    NONE = -1,
    CheatMenu = 0,
    CheatItem = 1,
    CheatProgress = 2,
    CheatStory = 3,
}

const apps = {
    [ECheatApp.CheatMenu]: { path: 'Cheat/Prefabs/App/CheatMenuApp', ctrlType: CheatMenuAppCtrl },
    [ECheatApp.CheatItem]: { path: 'Cheat/Prefabs/App/CheatItemApp', ctrlType: CheatItemAppCtrl },
    [ECheatApp.CheatProgress]: { path: 'Cheat/Prefabs/App/CheatProgressApp', ctrlType: CheatProgressAppCtrl },
    [ECheatApp.CheatStory]: { path: 'Cheat/Prefabs/App/CheatStoryApp', ctrlType: CheatStoryAppCtrl },
};

/** The developer panel: jumps, items, the stored save and every turn of the story, each behind its tab. */
export class CheatViewCtrl extends UIBaseCtrl<CheatViewModel> {
    private _app = ECheatApp.NONE;

    OnShow() {
        const { App, Uid } = this.ViewModel;
        App.Setup(apps, this.Context);
        this.OnClick('GameMenu', () => this.OpenApp(ECheatApp.CheatMenu));
        this.OnClick('ItemMenu', () => this.OpenApp(ECheatApp.CheatItem));
        this.OnClick('ProgressMenu', () => this.OpenApp(ECheatApp.CheatProgress));
        this.OnClick('StoryMenu', () => this.OpenApp(ECheatApp.CheatStory));
        this.OnClick('AppClose', this.Close);
        this.OpenApp(ECheatApp.CheatMenu);
        const { UserId } = UserDataMgr.Instance;
        const owner = ArchiveDataMgr.Instance.UserId;
        Uid.Text = `本地登录的UID：${UserId}\n存档的UID：${owner}\n当前平台：${host.system.name};\n        `;
        this.RefreshUIStack();
    }

    /** The host hides its app together with the panel. */
    OnHide() {
        this._app = ECheatApp.NONE;
    }

    private OpenApp(app: ECheatApp) {
        // Refused while another one loads.
        if (app !== this._app && this.ViewModel.App.OpenApp(app)) this._app = app;
    }

    /** What stands on which layer. */
    private RefreshUIStack() {
        const lines = UIMgr.Instance.Root.Children.flatMap((layer) => [
            layer.Name,
            ...layer.Children.map(({ Active, Name }) => `   ${Active ? '√' : '×'} ${Name}`),
        ]);
        console.log(lines.join('\n'));
    }
}

export const CheatView = DefineView(UIKeys.CheatView, CheatViewCtrl);
