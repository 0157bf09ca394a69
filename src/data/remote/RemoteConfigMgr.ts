import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import type { GatewayInfo } from './LinkSelector';
import type { EModuleKeys, EParamKeys } from './RemoteConfigKeys';

export enum EPhaseFlag {
    UNKNOWN = 0,
    TEST = 1,
    AUDIT = 2,
    PRE_RELEASE = 3,
    RELEASE = 5,
}

export enum EGatewayType {
    ALL = -1,
    REMOTE_CONFIG = 0,
    BUSINESS = 1,
    LOG = 2,
    CDN = 3,
}

/** The service's answer. A list that it leaves out stays as it was; an empty one empties. */
export interface GetPhaseConfigResponseData {
    readonly phase_flag?: EPhaseFlag;
    readonly module_infos?: readonly { readonly name: string; readonly enable: boolean }[];
    readonly param_infos?: readonly { readonly name: string; readonly value: string }[];
    readonly gateways?: readonly RemoteConfigGatewayInfo[];
}

export interface RemoteConfigGatewayInfo {
    readonly type: EGatewayType;
    readonly protocol: number;
    readonly address: string;
    readonly port: number;
    readonly priority: number;
}

/**
 * What the studio decides while the game is out. It is never saved and may never arrive, so whoever asks brings
 * a default along:
 *
 *     RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.NO_AD, false);
 */
export class RemoteConfigMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(RemoteConfigMgr);
    }

    private _phaseFlag?: EPhaseFlag;
    private _modules = new Map<string, boolean>();
    private _params = new Map<string, string>();
    private _gateways: readonly RemoteConfigGatewayInfo[] = [];

    /** Absent until the first answer. */
    get PhaseFlag() {
        return this._phaseFlag;
    }

    IsModuleEnable(name: EModuleKeys, fallback = true) {
        return this._modules.get(name) ?? fallback;
    }

    SetModuleEnable(name: EModuleKeys, isEnabled: boolean) {
        this._modules.set(name, isEnabled);
    }

    GetParamValue(name: EParamKeys) {
        return this._params.get(name) ?? null;
    }

    /** Throws when the text is no JSON. */
    GetParsedParamValue(name: EParamKeys): unknown {
        const text = this.GetParamValue(name);
        return text ? JSON.parse(text) : null;
    }

    SetParamValue(name: EParamKeys, value: string) {
        this._params.set(name, value);
        Log.Debug(`SetParamValue ${name}`);
    }

    /** Where updates can be downloaded. */
    GetCDNs() {
        return this.GatewaysOf(EGatewayType.CDN);
    }

    Refresh({ phase_flag, module_infos, param_infos, gateways }: GetPhaseConfigResponseData) {
        this._phaseFlag = phase_flag;
        if (module_infos) this._modules = new Map(module_infos.map(({ name, enable }) => [name, enable]));
        if (param_infos) this._params = new Map(param_infos.map(({ name, value }) => [name, value]));
        if (gateways) this._gateways = gateways;
    }

    private GatewaysOf(wanted: EGatewayType): GatewayInfo[] {
        return this._gateways
            .filter(({ type }) => type === wanted)
            .map(({ protocol, address, port, priority }) => ({
                ProtocolType: protocol,
                Address: address,
                Port: port,
                Priority: priority,
            }));
    }
}
