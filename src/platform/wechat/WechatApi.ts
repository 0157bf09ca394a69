import type { Answers, MiniGameApi, PlatformWindow } from '../minigame/MiniGameApi';
import type { PlatformVideo } from '../minigame/MiniGameFilm';

interface Launch {
    readonly query: Readonly<Record<string, string>>;
}

interface Menus {
    readonly menus: readonly string[];
}

type KeyboardListener = (event: { readonly value: string }) => void;

/** A player before the game. */
export interface WechatVideo extends PlatformVideo {
    onTimeUpdate(listener: (now: { readonly position: number; readonly duration: number }) => void): void;
}

/** What WeChat offers besides, as far as the game uses it. */
export interface WechatApi extends MiniGameApi {
    readonly env: { readonly USER_DATA_PATH: string };
    getUserProfile(wish: { readonly desc: string } & Answers<unknown>): void;
    onShareAppMessage(describe: () => { readonly title: string; readonly imageUrl: string }): void;
    showShareMenu(wish: { readonly withShareTicket: boolean } & Menus & Answers<unknown>): void;
    hideShareMenu(wish: Menus & Answers<unknown>): void;
    shareAppMessage(what: { readonly title?: string; readonly imageUrl?: string; readonly query?: string }): void;
    navigateToMiniProgram(
        where: { readonly appId?: string; readonly path?: string; readonly shortLink?: string } & Answers<unknown>,
    ): void;
    getLaunchOptionsSync(): Launch;
    onShow(listener: (launch: Launch) => void): void;
    onHide(listener: () => void): void;
    getWindowInfo(): PlatformWindow;
    vibrateShort(wish: { readonly type?: string; fail(): void }): void;
    vibrateLong(): void;
    showKeyboard(
        wish: {
            readonly defaultValue?: string;
            readonly maxLength?: number;
            readonly multiple?: boolean;
            readonly confirmType?: string;
        } & Answers<unknown>,
    ): void;
    hideKeyboard(): void;
    onKeyboardConfirm(listener: KeyboardListener): void;
    offKeyboardConfirm(listener: KeyboardListener): void;
    onKeyboardComplete(listener: KeyboardListener): void;
    offKeyboardComplete(listener: KeyboardListener): void;
    onTouchStart(listener: () => void): void;
    offTouchStart(listener: () => void): void;
    /** Places are in the window's units. */
    createVideo(wish: {
        readonly src: string;
        readonly x: number;
        readonly y: number;
        readonly width: number;
        readonly height: number;
        readonly objectFit: string;
        readonly controls: boolean;
        readonly showCenterPlayBtn: boolean;
        readonly enableProgressGesture: boolean;
    }): WechatVideo;
}
