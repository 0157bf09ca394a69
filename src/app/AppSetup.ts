import { AudioMgr } from '../audio/AudioMgr';
import { AsyncGroup } from '../core/async/AsyncGroup';
import { EventSingle } from '../core/events/EventSingle';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { Log } from '../core/Log';
import { Platform } from '../core/Platform';
import { TimerMgr } from '../core/time/TimerMgr';
import { I18nMgr } from '../data/i18n/I18nMgr';
import { Database } from '../data/tables/Database';
import { stage } from '../engine/Engine';
import { NetModule } from '../net/NetModule';
import { ProtoMsgGenerator } from '../net/ProtoMsgGenerator';
import { SessionSetting } from '../net/SessionDefine';
import { AnySDK } from '../platform/AnySDK';
import { ResMgr } from '../res/ResMgr';
import { ResRegistry } from '../res/ResRegistry';
import { LoginScene } from '../services/login/LoginScene';
import { UpdateScene } from '../services/update/UpdateScene';
import { SceneMgr } from '../view/SceneMgr';
import { UIMgr } from '../view/UIMgr';
import { LoadScreenCode, OpenKnownPlaces } from './ScreenCode';

/** The services of the whole run, each in its turn: at the start, in every frame and at the end. */
export class AppSetup {
    /** Finishes when the asset manifest and the platform's services are there, or are known to be missing. */
    Init() {
        SceneMgr.Instance.Title = { LoginScene, UpdateScene };
        UIMgr.Instance.LoadBundleCode = LoadScreenCode;
        OpenKnownPlaces();
        const setting = new SessionSetting();
        setting.Debug = Platform.IsEditorPage;
        NetModule.Instance.Init(new ProtoMsgGenerator(), setting);
        stage.Root.Add(UIMgr.Instance.Root, UIMgr.Instance.BlockInput.Node);
        Log.Info(`Current Platform: ${Platform.Current}`);
        const ready = new AsyncGroup();
        ready.AddAsync(ResRegistry.Instance.Initialize(this));
        ready.AddAsync(AnySDK.Instance.LoadAsync());
        ready.End();
        return ready;
    }

    /** Some assets lie in a bundle for each language. */
    GetVariantKey() {
        return I18nMgr.Instance.LangFlag;
    }

    OnUpdate(dt: number) {
        TimerMgr.Instance.OnUpdate(dt);
        NetModule.Instance.OnUpdate();
        SceneMgr.Instance.OnUpdate(dt);
        UIMgr.Instance.OnUpdate(dt);
    }

    OnLateUpdate(dt: number) {
        SceneMgr.Instance.OnLateUpdate(dt);
        UIMgr.Instance.OnLateUpdate(dt);
    }

    Dispose() {
        SceneMgr.Instance.Dispose();
        TimerMgr.Instance.Dispose();
        UIMgr.Instance.Dispose();
        AudioMgr.Instance.Dispose();
        NetModule.Instance.Dispose();
        Database.Instance.Dispose();
        EventSingle.Instance.Dispose();
        FrameworkEventSingle.Instance.Dispose();
        ResMgr.Instance.Dispose();
    }
}
