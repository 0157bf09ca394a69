import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { LogError } from '../../core/Log';
import { Platform } from '../../core/Platform';
import { I18nMgr } from '../../data/i18n/I18nMgr';
import { PackageConfigMgr } from '../../data/remote/PackageConfigMgr';
import { EParamKeys } from '../../data/remote/RemoteConfigKeys';
import { EGatewayType, type GetPhaseConfigResponseData, RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { EUpdateType, UpdateDataMgr } from '../../data/remote/UpdateDataMgr';
import { StringDefine } from '../../data/StringDefine';
import { LikeSample } from '../../data/save/LikeSample';
import { host } from '../../engine/Engine';
import { AnySDK } from '../../platform/AnySDK';
import { AskAgain } from './AskAgain';
import { AskRemoteConfig, RemoteConfigError, UnreachableError } from './RemoteConfigAsync';

/** Milliseconds that a page waits for an answer, however many servers there are. */
const PagePatience = 2500;

/**
 * Fetches what the studio has decided since the game was built, and asks for a newer version. A package that names no
 * service keeps its defaults, and nobody hears of it.
 */
export class RemoteConfigBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.REFRESH_REMOTE_CONFIG, this.RefreshConfig);
        this.Listen(EventDefine.UPDATE_VERSION_CHECK, this.CheckVersion);
    }

    private RefreshConfig() {
        const { ResVersionCode } = PackageConfigMgr.Instance;
        const about = { version_code: ResVersionCode, service_type: EGatewayType.ALL };
        this.Ask('GetPhaseConfig', about, EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED, (data) => {
            const config = RemoteConfigMgr.Instance;
            config.Refresh(LikeSample<GetPhaseConfigResponseData>(data, phaseSample) ?? {});
            const key = config.GetParamValue(EParamKeys.GW_KEY);
            if (key) config.SetParamValue(EParamKeys.GW_HEADER, JSON.stringify({ 'Gw-Key': key }));
        });
    }

    private CheckVersion() {
        UpdateDataMgr.Instance.Clean();
        const { AppVersionCode, ResVersionCode } = PackageConfigMgr.Instance;
        const about = {
            app_version: AppVersionCode,
            res_version: ResVersionCode,
            sdk_version: AppVersionCode,
            langue_code: I18nMgr.Instance.LangFlag,
        };
        this.Ask('VersionCheck', about, EventDefine.UPDATE_VERSION_CHECK_COMPLETED, (data) => {
            const version = LikeSample(data, versionSample);
            if (version) UpdateDataMgr.Instance.SetUpdateData(version);
        });
    }

    /**
     * Goes on to `completed` only with an answer; until then the player may try again. A page can always be played as it
     * was built, and reads an answer that comes later all the same.
     */
    private Ask(
        question: 'GetPhaseConfig' | 'VersionCheck',
        about: Readonly<Record<string, unknown>>,
        completed: EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED | EventDefine.UPDATE_VERSION_CHECK_COMPLETED,
        read: (data: object) => void,
    ) {
        const { RemoteConfigSettings: service, ProjectId, PackageId } = PackageConfigMgr.Instance;
        if (!service) {
            EventSingle.Instance.Dispatch(completed);
            return;
        }
        let isAwaited = true;
        const goOn = () => {
            if (isAwaited) EventSingle.Instance.Dispatch(completed);
            isAwaited = false;
        };
        if (Platform.IsBrowser) host.clock.After(PagePatience, goOn);
        const whose = { device_number: DeviceId(), project_id: ProjectId, package_id: PackageId };
        AskRemoteConfig(service, question, { ...whose, ...about }).On((answer) => {
            if (answer.Result) {
                read(answer.Result);
                goOn();
                return;
            }
            LogError(question, answer.Error);
            if (Platform.IsBrowser) {
                goOn();
                return;
            }
            AskAgain(Explain(answer.Error), () => this.Ask(question, about, completed, read));
        });
    }
}

function DeviceId() {
    return AnySDK.Instance.Enable ? AnySDK.Instance.SDKDevice.GetDeviceId() : '';
}

function Explain(error: unknown) {
    if (error instanceof UnreachableError) return StringDefine.Net_Error.ToLocalString();
    if (error instanceof RemoteConfigError) {
        return StringDefine.Get_Remote_Config_Error_Tips.ToLocalString(String(error.code));
    }
    return StringDefine.Unknown_Error_Tips.ToLocalString(DeviceId());
}

/** What the service sends comes from outside: only what is like this is believed. */
const phaseSample = {
    phase_flag: 0,
    module_infos: [{ name: '', enable: false }],
    param_infos: [{ name: '', value: '' }],
    gateways: [{ type: 0, protocol: 0, address: '', port: 0, priority: 0 }],
};
const versionSample = {
    update_type: EUpdateType.NONE,
    must_update: false,
    need_apply: false,
    notice: '',
    jump_update_data: { new_app_version: '', jump_url: '' },
    hot_update_data: { new_res_version: '' },
};
