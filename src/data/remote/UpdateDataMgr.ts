import { Singleton } from '../../core/Singleton';

export enum EUpdateType {
    NONE = 0,
    /** The store has a newer app. */
    JUMP_UPDATE = 3,
    /** Newer files can be downloaded over those of the app. */
    HOT_UPDATE = 4,
}

/** The service's answer to the question for a newer version. */
export interface VersionCheckResponseData {
    readonly update_type: EUpdateType;
    /** The player cannot decline. */
    readonly must_update: boolean;
    /** Whether it concerns this device. */
    readonly need_apply: boolean;
    readonly notice: string;
    readonly jump_update_data?: { readonly new_app_version: string; readonly jump_url: string };
    readonly hot_update_data?: { readonly new_res_version: string };
}

/** How far a download has come. */
export interface UpdateProgressionInfo {
    /** From 0 to 1. */
    readonly Percent: number;
    readonly DownloadedBytes: number;
    readonly TotalBytes: number;
}

/** What is known about a newer version. */
export class UpdateDataMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(UpdateDataMgr);
    }

    private _data?: VersionCheckResponseData;

    get UpdateType() {
        if (!this._data) return 'unknown';
        const { need_apply, update_type } = this._data;
        if (!need_apply || update_type === EUpdateType.NONE) return 'none';
        if (update_type === EUpdateType.HOT_UPDATE) return 'hot-update';
        return update_type === EUpdateType.JUMP_UPDATE ? 'jump-update' : 'unknown';
    }

    get MustUpdate() {
        return this._data?.must_update ?? false;
    }

    get Notice() {
        return this._data?.notice ?? '';
    }

    get NewVersion() {
        if (this.UpdateType === 'hot-update') return this._data?.hot_update_data?.new_res_version;
        return this.UpdateType === 'jump-update' ? this._data?.jump_update_data?.new_app_version : undefined;
    }

    get JumpUrl() {
        return this.UpdateType === 'jump-update' ? this._data?.jump_update_data?.jump_url : undefined;
    }

    SetUpdateData(data: VersionCheckResponseData) {
        this._data = data;
    }

    Clean() {
        this._data = undefined;
    }
}
