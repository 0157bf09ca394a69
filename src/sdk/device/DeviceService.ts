import { SafeStore } from '../../data/save/SafeStore';
import { build } from '../Build';
import { logger } from '../log/Logger';
import type { Settings } from '../ServiceConfig';
import type { Awaitable, createAction, SDKVoid } from '../Tasker';
import { uuid } from '../utils/RandomIds';
import { outside } from '../Vendors';

export interface iDeviceService {
    /** Lasts as long as what the device stores. */
    getBwDeviceId(): string;
    tryUseExternalDeviceId(id: string): void;
    getDeviceIdType(): string;
    getDeviceType(): string;
    getDeviceOs(): string;
    getNetworkType(): string;
    /** Whether the rules of play for minors hold here. */
    isChineseMainland(): boolean;
    /** Throws where the platform has no clipboard for us. */
    copyClipboard(text: string): void;
    /** Empty where nobody may look into it. */
    pasteClipboard(): string;
    /** The rest can be had from phones alone. */
    exit?(): void;
    saveImageToPhoto?(path: string): Awaitable<SDKVoid>;
    /** 0 until the player has decided whether they may be tracked. */
    getTrackingAuthorizationStatus?(): number;
    showAuthorizeIDFAView?(decided: ReturnType<typeof createAction<[status: number]>>): void;
}

const deviceIdKey = 'sdk-device-id';

export class DefaultDeviceService implements iDeviceService {
    constructor(private readonly _settings: Settings) {}

    getBwDeviceId() {
        const stored = SafeStore.Instance.Get(deviceIdKey);
        if (IsValid(stored)) return stored;
        const id = uuid();
        SafeStore.Instance.Set(deviceIdKey, id);
        return id;
    }

    tryUseExternalDeviceId(id: string) {
        if (IsValid(id) && !IsValid(SafeStore.Instance.Get(deviceIdKey))) SafeStore.Instance.Set(deviceIdKey, id);
    }

    getDeviceIdType() {
        return 'uuid';
    }

    getDeviceType() {
        return build?.system.browserType ?? '';
    }

    getDeviceOs() {
        return build?.system.os ?? '';
    }

    getNetworkType() {
        return build?.system.networkType ?? '';
    }

    isChineseMainland() {
        return this._settings.is_chinese_mainland === true;
    }

    copyClipboard(data: string) {
        const platform = outside.wx ?? outside.tt;
        const page = outside.navigator?.clipboard;
        if (platform) platform.setClipboardData({ data });
        else if (page) page.writeText(data).catch((error) => logger.e('copyClipboard: ', error));
        else throw new Error('no clipboard here');
    }

    /** Mini-games tell it later only. */
    pasteClipboard() {
        return '';
    }
}

/** Ids of a broken source of chance, which many devices may share, still lie on some. */
function IsValid(id: string | null): id is string {
    return !!id && !id.startsWith('nan-undefinedundefined');
}
