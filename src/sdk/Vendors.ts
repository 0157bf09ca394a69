/** Ends a call to a mini-game platform. */
interface Answers<T> {
    success(answer: T): void;
    fail(error: { readonly code?: unknown }): void;
}

/** What a mini-game platform says when something has failed. */
export interface PlatformError {
    readonly errCode?: number | string;
    /** WeChat's video ads write it so. */
    readonly err_code?: number | string;
    readonly errMsg?: string;
}

/** An ad that covers the game. */
export interface PlatformAd {
    load(): Promise<unknown>;
    show(): Promise<unknown>;
    destroy(): void;
    /** `isEnded` tells whether somebody has watched it to its end. */
    onClose(listener: (how?: { readonly isEnded: boolean }) => void): void;
    onError(listener: (error: PlatformError) => void): void;
}

/** An ad that lies upon the game as a card. */
export interface CustomAd {
    isShow(): boolean;
    show(): Promise<unknown>;
    hide(): Promise<unknown>;
    destroy(): void;
    onLoad(listener: () => void): void;
    onError(listener: (error: PlatformError) => void): void;
}

/** What WeChat and ByteDance offer under the same names. */
export interface MiniGamePlatform {
    createRewardedVideoAd(place: { readonly adUnitId: string; readonly multiton?: true }): PlatformAd;
    createInterstitialAd(place: { readonly adUnitId: string }): PlatformAd;
    setClipboardData(wish: { readonly data: string }): void;
}

/** WeChat's API, as far as we use it. */
export interface WeChat extends MiniGamePlatform {
    /** Older ones have none. */
    createCustomAd?(place: {
        readonly adUnitId: string;
        readonly adIntervals?: number;
        readonly style: { readonly left: number; readonly top: number };
    }): CustomAd;
    login(wish: Answers<{ readonly code: string }>): void;
    getSystemInfoSync(): { readonly SDKVersion: string };
    /** Older ones have none. */
    getUserCryptoManager?(): {
        getRandomValues(wish: { length: number } & Answers<{ readonly randomValues: ArrayBuffer }>): void;
    };
}

/** ByteDance's, likewise. */
export interface ByteDance extends MiniGamePlatform {
    login(wish: { force: true } & Answers<{ readonly code?: string; readonly anonymousCode: string }>): void;
}

export interface FacebookAnswer {
    /** "connected" is success. */
    readonly status: string;
    readonly authResponse: { readonly userID: string; readonly accessToken: string };
}

/** Facebook's script for web pages. */
export interface Facebook {
    init(settings: { appId: string; autoLogAppEvents: true; xfbml: true; version: string }): void;
    getLoginStatus(done: (answer: FacebookAnswer) => void): void;
    login(done: (answer: FacebookAnswer) => void, options: { scope: string }): void;
}

/** What became of Google's question whether to sign in. */
export interface PromptNews {
    isNotDisplayed(): boolean;
    getNotDisplayedReason(): string;
    isSkippedMoment(): boolean;
    getSkippedReason(): string;
    isDismissedMoment(): boolean;
    getDismissedReason(): string;
}

/** Google's script for web pages. */
export interface Google {
    readonly accounts: {
        readonly id: {
            initialize(settings: {
                client_id: string;
                auto_select: true;
                callback(answer: { readonly credential: string }): void;
            }): void;
            prompt(listener: (news: PromptNews) => void): void;
        };
        readonly oauth2: {
            initCodeClient(settings: {
                client_id: string;
                scope: string;
                redirect_uri: string;
                callback(answer: { readonly code?: string }): void;
                error_callback(error: { readonly type: string }): void;
            }): { requestCode(): void };
        };
    };
}

/** The tracker that a mini-game may contain. */
export interface TrackingTool {
    init(appkey: string, _: '', __: ''): void;
    register(id: string, _: ''): void;
    loggedin(id: string, _: ''): void;
    event(name: string, _: ''): void;
}

/** What others have put into the place we run in; each of it is there on its own platform only. */
export const outside = globalThis as unknown as {
    readonly crypto?: { getRandomValues(bytes: Uint8Array): void };
    readonly navigator?: { readonly clipboard?: { writeText(text: string): Promise<void> } };
    readonly wx?: WeChat;
    readonly tt?: ByteDance;
    /** These two once their scripts have loaded. */
    readonly FB?: Facebook;
    readonly google?: Google;
    readonly AF?: (...call: unknown[]) => void;
    readonly TKIO?: TrackingTool;
};
