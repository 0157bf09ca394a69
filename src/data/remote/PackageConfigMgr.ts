import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import type { GatewayInfo } from './LinkSelector';

/** Where the remote configuration is asked for, and the key that the service wants to see. */
export interface RemoteConfigSettings {
    readonly AccessKey: string;
    readonly Gateways: readonly GatewayInfo[];
}

/** What a package of the game says about itself. */
export interface PackageConfig {
    readonly ProjectId: string;
    readonly PackageId: string;
    readonly AccessKey?: string;
    readonly DefaultLanguage?: string;
    readonly VersionCode: number;
    readonly VersionName: string;
    readonly SdkVersionName?: string;
    readonly RemoteConfig?: RemoteConfigSettings;
}

/** Which package runs: the one that was installed, and perhaps a newer one that was downloaded over it. */
export class PackageConfigMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(PackageConfigMgr);
    }

    private _installed?: PackageConfig;
    private _newest?: PackageConfig;

    get ProjectId() {
        return this._installed?.ProjectId ?? '';
    }

    get PackageId() {
        return this._installed?.PackageId ?? '';
    }

    get AppVersionCode() {
        return this._installed?.VersionCode ?? 0;
    }

    get AppVersionName() {
        return this._installed?.VersionName ?? '';
    }

    get ResVersionCode() {
        return this._newest?.VersionCode ?? 0;
    }

    get ResVersionName() {
        return this._newest?.VersionName ?? '';
    }

    /** Absent where the game asks for no remote configuration. */
    get RemoteConfigSettings() {
        return this._newest?.RemoteConfig;
    }

    Refresh(installed: PackageConfig, downloaded?: PackageConfig) {
        this._installed = installed;
        this._newest = downloaded && downloaded.VersionCode > installed.VersionCode ? downloaded : installed;
        for (const { PackageId, VersionCode, VersionName } of new Set([installed, this._newest]))
            Log.Info(`Package ${PackageId}: ${VersionName} (${VersionCode})`);
    }
}
