import { host } from '../../src/engine/Engine';
import type { PhonePort } from '../../src/engine/PhonePort';
import { PhoneDisk } from './PlatformDisk';

/** A result that native code still owes: an error when it is one, a cancel when there is nothing. */
export class Owed {
    constructor(readonly value: unknown) {}
}

/** An error of the native SDK. */
export function Failure(code: string, sub_code: string) {
    return Object.assign(new Error('native'), { code, sub_code, trace_id: 'a' });
}

type Service = Readonly<Record<string, (...values: never[]) => unknown>>;

/** A phone of a few lines. Its native SDK speaks over the same bridge as a real one. */
export class PhonePlatform implements PhonePort {
    readonly files: PhoneDisk;
    readonly glass = { width: 840, height: 378, top: 0, bottom: 12, left: 44, right: 0 };
    readonly pictures: { path: string; pixels: Uint8ClampedArray }[] = [];
    readonly asked: string[] = [];
    /** What becomes of the next ads; later ones are watched. */
    readonly ads: unknown[] = [];
    /** The player's answers to the question whether they may be tracked; 0 is none. */
    readonly decisions: number[] = [];
    store = '12';
    /** What becomes of the next starts of the SDK; later ones succeed. */
    readonly starts: unknown[] = [];
    /** What the player says to the agreement. */
    agrees = true;
    /** Whether the store's own picture is still shown. */
    isSplashing = false;
    EndSplash = () => {};
    /** Somebody signs out, by the store's own ways. */
    SignOut = (_code: number) => {};
    /** Whether the phone knows how to open an address. */
    opens: (url: string) => boolean = () => true;
    readonly cloud = new Map<string, string>();
    private readonly _lent: unknown[] = [];
    private readonly _services: Readonly<Record<string, Service>> = {
        PackageService: {
            getPackageConfig: () => {
                const config = Object.keys(this._services).map((name) => [`I${name}`, []]);
                return JSON.stringify({ ...Object.fromEntries(config), IAdManagerService: ['huawei'] });
            },
            initializeSDK: () => new Owed(this.starts.length ? this.starts.shift() : true),
            getRetailId: () => this.store,
        },
        DeviceService: {
            getBwDeviceId: () => 'this phone',
            getDeviceType: () => 'iPhone',
            getNetworkType: () => 'NETWORK_WIFI',
            saveImageToPhoto: () => new Owed(true),
            getTrackingAuthorizationStatus: () => 0,
            showAuthorizeIDFAView: ({ __ref }: { __ref: number }) => this.Call(__ref, 'call', this.decisions.shift()),
        },
        LoginService: {
            login: () => new Owed({ uid: 'a player', token: 'secret' }),
            registerUserStateListener: ({ __ref }: { __ref: number }) => {
                this.SignOut = (code) => this.Call(__ref, 'onLogout', code);
                return { call: () => undefined };
            },
        },
        ProtocolService: {
            showHomePage: () => new Owed({ isAccept: this.agrees }),
            showOpenBidding: () => new Owed(Failure('1', '2')),
        },
        CloudStorageService: {
            saveData: (key: string, text: string) => new Owed(this.cloud.set(key, text).size),
            getData: (key: string) => new Owed(this.cloud.get(key) ?? ''),
        },
        AuthenticateService: { queryAuthenticateState: () => new Owed({ realNameType: 2 }) },
        AdManagerService: { setRegulationsStatus: () => undefined },
        AdService: {
            preloadGroup: () => undefined,
            showGroup: () => new Owed(this.ads.length ? this.ads.shift() : true),
        },
        SplashService: {
            isShowing: () => this.isSplashing,
            setSplashEndCallback: ({ __ref }: { __ref: number }) => {
                this.EndSplash = () => this.Call(__ref, 'call', null);
            },
        },
        EventService: { sendRoleEvent: () => undefined },
        UtilityService: {
            gotoURL: (url: string, { __ref }: { __ref: number }) => this.Call(__ref, 'call', this.opens(url)),
        },
        UpdateService: { jumpToUpdateGame: () => undefined },
        BigDataMonitorService: { doMonitor: () => undefined },
    };

    constructor(folder: string) {
        this.files = new PhoneDisk(folder);
    }

    Vibrate() {}

    WritePicture(
        path: string,
        _width: number,
        _height: number,
        pixels: Uint8ClampedArray,
        done: (error: Error | null) => void,
    ) {
        this.pictures.push({ path, pixels });
        host.clock.After(0, () => done(null));
    }

    /** [result, error], each as JSON within JSON. */
    CallNative(className: string, entry: string, ...values: (string | number)[]) {
        if (!entry.startsWith('invoke')) return undefined;
        const [handle, method, texts] = className.includes('/') ? values.slice(1) : values;
        const given = JSON.parse(String(texts)).map((text: string) => JSON.parse(text));
        const result =
            Number(handle) < 0 ? this._services[given[0]] : this.Invoke(this._lent[Number(handle)], `${method}`, given);
        return JSON.stringify([this.Write(result), null]);
    }

    private Invoke(object: unknown, method: string, values: unknown[]) {
        if (object instanceof Owed) return this.Settle(object.value, (values[0] as { __ref: number }).__ref);
        this.asked.push([method, ...values.map((value) => JSON.stringify(value))].join(' '));
        return (object as Service)[method](...(values as never[]));
    }

    private Settle(value: unknown, awaiter: number) {
        const outcome = value === undefined ? 'onCancel' : value instanceof Error ? 'onError' : 'onSuccess';
        host.clock.After(0, () => this.Call(awaiter, outcome, value ?? null));
    }

    /** Calls an object that the game has lent. */
    private Call(handle: number, method: string, value: unknown) {
        const { znq_android, znq_ios } = globalThis as unknown as Record<string, { invoke(...all: unknown[]): void }>;
        const game = host.system.name === 'ios' ? znq_ios : znq_android;
        game.invoke(handle, method, JSON.stringify([JSON.stringify(value)]));
    }

    /** What can be called stays here and goes by its number. */
    private Write(value: unknown) {
        const isObject = typeof value === 'object' && value !== null;
        return JSON.stringify(isObject ? { __ref: this._lent.push(value) - 1 } : value) ?? null;
    }
}
