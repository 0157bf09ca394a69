import { SafeStore } from '../../data/save/SafeStore';
import { build } from '../Build';
import type { Settings } from '../ServiceConfig';
import { services } from '../Services';

export interface iPackageService {
    getAppKey(): string;
    getGameId(): string;
    getRetailId(): string;
    getSdkVersion(): string;
    /** Whether requests to the gateway carry the payload. */
    isEventPayloadHeader(): boolean;
    /** Facts that go with every request, the caller's besides the SDK's own. */
    getEventPayload(): Map<string, string>;
    setEventPayload(payload: ReadonlyMap<string, string>): void;
    getLogEnv(): string;
    setLogEnv(env: string): void;
    /** The rest can be had from phones alone: what the store has given along, and whether it asks before the end. */
    getPayload?(): string;
    provideExitUI?(): boolean;
}

const LOG_ENV = 'LOG_ENV';

export class DefaultPackageService implements iPackageService {
    private _own: readonly (readonly [string, string])[] | null = null;
    private _callers: ReadonlyMap<string, string> = new Map();

    constructor(private readonly _settings: Settings) {}

    getAppKey() {
        return this.Text('app_key');
    }

    getGameId() {
        return this.Text('@game_id');
    }

    getRetailId() {
        return this.Text('retail_id');
    }

    getSdkVersion() {
        return this.Text('sdk_version');
    }

    isEventPayloadHeader() {
        return this._settings.is_event_payload_header === true;
    }

    setEventPayload(payload: ReadonlyMap<string, string>) {
        this._callers = payload;
    }

    getEventPayload() {
        this._own ??= this.Describe();
        return new Map([...this._own, ...this._callers, ['log_env', this.getLogEnv()]]);
    }

    setLogEnv(env: string) {
        if (env) SafeStore.Instance.Set(LOG_ENV, env);
    }

    getLogEnv() {
        return SafeStore.Instance.Get(LOG_ENV) || 'PRO';
    }

    /** As it is at the first request. */
    private Describe(): [string, string][] {
        const { device } = services;
        return [
            ['device_id', device.getBwDeviceId()],
            ['app_key', this.getAppKey()],
            ['virtual_retail_id', this.getRetailId()],
            ['network_type', device.getNetworkType()],
            ['network_operator', ''],
            ['device_model', device.getDeviceType()],
            ['device_os', device.getDeviceOs()],
            ['device_os_version', build?.system.osVersion ?? ''],
            ['client_version', ''],
            ['is_emulator', ''],
            ['is_root', ''],
        ];
    }

    private Text(key: string) {
        return String(this._settings[key] ?? '');
    }
}
