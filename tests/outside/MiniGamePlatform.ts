import type { Pending } from '../../src/engine/Clock';
import { host } from '../../src/engine/Engine';
import type { Answers, PlatformFiles } from '../../src/platform/minigame/MiniGameApi';
import type { PlatformAd, PlatformError } from '../../src/sdk/Vendors';
import { DiskManager } from './PlatformDisk';

/** What becomes of an ad. */
export type Fate = 'watched' | 'left early' | 'never shown' | 'breaks off';

type Listener = (event?: never) => void;

/** A player of films, each of three seconds; a film whose address says "lost" cannot be had. */
export class FakeVideo {
    src = '';
    muted = false;
    volume = 1;
    width = 0;
    height = 0;
    currentTime = 0;
    duration = 3;
    isGone = false;
    private readonly _listeners: Record<string, (event?: never) => void> = {};
    private _end?: Pending;

    /** What happens to it by itself. */
    Emit(name: string) {
        this._listeners[name]?.();
    }

    play() {
        if (this.src.includes('lost')) return this.Emit('error');
        this._end = host.clock.After(3000, () => this.Emit('ended'));
        return this.Emit('play');
    }

    pause() {
        this._end?.Cancel();
        this.Emit('pause');
    }

    stop() {
        this._end?.Cancel();
    }

    destroy() {
        this.stop();
        this.isGone = true;
    }

    onPlay = this.Hear('play');
    onPause = this.Hear('pause');
    onEnded = this.Hear('ended');
    onError = this.Hear('error');
    onTimeUpdate = this.Hear('time');
    onCanplay = this.Hear('canplay');
    onCandraw = this.Hear('candraw');

    private Hear(name: string) {
        return (listener: (event?: never) => void) => {
            this._listeners[name] = listener;
        };
    }
}

/** A mini-game platform of a few lines, as the game sees it: under "wx" or "tt" a test may put it in the way. */
export class MiniGamePlatform {
    /** Of the next ads, in this order. */
    readonly fates: Fate[] = [];
    readonly ads: string[] = [];
    readonly granted: Record<string, boolean> = {};
    readonly shared: object[] = [];
    readonly saved: string[] = [];
    readonly keyboards: string[] = [];
    readonly filmed: string[] = [];
    readonly videos: FakeVideo[] = [];
    /** What becomes of what is shared; nothing is success. */
    shareError?: { readonly errNo: number };
    version = '3.0.0';
    /** What the player does when they are asked for a permission. */
    agrees = true;
    network = 'wifi';
    private readonly _listeners = new Map<string, Listener[]>();

    readonly Api = {
        env: { USER_DATA_PATH: 'wxfile://usr' },
        getSystemInfoSync: () => ({ ...this.Api.getWindowInfo(), SDKVersion: this.version }),
        getWindowInfo: () => ({
            pixelRatio: 2,
            screenWidth: 800,
            screenHeight: 360,
            windowWidth: 800,
            windowHeight: 360,
            safeArea: { left: 40, right: 780, top: 0, bottom: 350, width: 740, height: 350 },
        }),
        login: ({ success }: Answers<object>) => success({ code: 'of the player' }),
        canIUse: (name: string) => name in this.Api,
        createRewardedVideoAd: ({ adUnitId }: { adUnitId: string }) => this.MakeAd(adUnitId),
        createInterstitialAd: ({ adUnitId }: { adUnitId: string }) => this.MakeAd(adUnitId),
        getSetting: ({ success }: Answers<object>) => success({ authSetting: this.granted }),
        authorize: ({ scope, success, fail }: { scope: string } & Answers<object>) => {
            this.granted[scope] = this.agrees;
            if (this.agrees) success({});
            else fail({ errMsg: 'refused' });
        },
        openSetting: ({ success }: Answers<object>) => success({}),
        saveImageToPhotosAlbum: ({ filePath, success, fail }: { filePath: string } & Answers<object>) => {
            this.saved.push(filePath);
            if (filePath) success({});
            else fail({ errMsg: 'no file' });
        },
        getNetworkType: ({ success }: Answers<object>) => success({ networkType: this.network }),
        setKeepScreenOn: () => {},
        showShareMenu: ({ success }: Answers<object>) => success({}),
        showKeyboard: ({ defaultValue = '', success }: { defaultValue?: string } & Answers<object>) => {
            this.keyboards.push(defaultValue);
            success({});
        },
        hideKeyboard: () => this.Emit('complete', { value: '' }),
        onKeyboardConfirm: (listener: Listener) => this.Listen('confirm', listener),
        offKeyboardConfirm: () => this._listeners.delete('confirm'),
        onKeyboardComplete: (listener: Listener) => this.Listen('complete', listener),
        offKeyboardComplete: () => this._listeners.delete('complete'),
        onTouchStart: (listener: Listener) => this.Listen('touch', listener),
        offTouchStart: () => this._listeners.delete('touch'),
        getGameRecorderManager: () => ({
            start: ({ duration }: { duration: number }) => this.filmed.push(`${duration} s`),
            stop: () => host.clock.After(0, () => this.Emit('filmed', { videoPath: 'clip.mp4' })),
            onStop: (listener: Listener) => this.Listen('filmed', listener),
            onError: () => {},
            onInterruptionBegin: (listener: Listener) => this.Listen('interrupted', listener),
            onInterruptionEnd: () => {},
        }),
        shareAppMessage: (what: Partial<Answers<object>>) => {
            this.shared.push(what);
            if (this.shareError) what.fail?.(this.shareError as PlatformError);
            else what.success?.({});
        },
        onShow: (listener: Listener) => this.Listen('show', listener),
        onHide: (listener: Listener) => this.Listen('hide', listener),
        getFileSystemManager: (): PlatformFiles => new DiskManager(),
        setClipboardData: () => {},
        createVideo: (look: Partial<FakeVideo>) => this.MakeVideo(look),
        createOffscreenVideo: () => {
            const video = this.MakeVideo({});
            host.clock.After(0, () => {
                video.Emit('canplay');
                video.Emit('candraw');
            });
            return video;
        },
    };

    Emit(name: string, event: object = {}) {
        for (const listener of this._listeners.get(name) ?? []) listener(event as never);
    }

    private MakeVideo(look: Partial<FakeVideo>) {
        const video = Object.assign(new FakeVideo(), look);
        this.videos.push(video);
        return video;
    }

    private Listen(name: string, listener: Listener) {
        this._listeners.set(name, [...(this._listeners.get(name) ?? []), listener]);
    }

    private MakeAd(place: string): PlatformAd {
        let closed: (how: { isEnded: boolean }) => void = () => {};
        let failed: (error: PlatformError) => void = () => {};
        this.ads.push(place);
        return {
            load: async () => {},
            show: async () => {
                const [fate = 'watched'] = this.fates;
                if (fate === 'never shown') throw { errCode: 1004, errMsg: 'nothing to show' };
                this.fates.shift();
                host.clock.After(1000, () => {
                    if (fate === 'breaks off') failed({ errCode: 1003, errMsg: 'broken' });
                    else closed({ isEnded: fate === 'watched' });
                });
            },
            destroy: () => this.ads.push(`${place} is gone`),
            onClose: (listener) => {
                closed = listener;
            },
            onError: (listener) => {
                failed = listener;
            },
        };
    }
}
