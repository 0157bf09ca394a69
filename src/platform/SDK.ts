import type { Async } from '../core/async/Async';
import type { AsyncResult } from '../core/async/AsyncResult';
import type { LogLevel } from '../core/Log';
import type { Photo } from '../engine/Host';
import type { IFileSystem } from './files/IFileSystem';
import type { ISDKAd } from './ISDKAd';
import type { ISDKChannel } from './ISDKChannel';
import type { ISDKDevice } from './ISDKDevice';
import type { ISDKRecorder } from './ISDKRecorder';

/** All that a platform does for the game. Each platform makes them in this order. */
export interface SDK {
    readonly SDKChannel: ISDKChannel;
    readonly SDKAd: ISDKAd;
    /** Phones have none. */
    readonly SDKRanklist?: ISDKRanklist;
    /** Phones have none. */
    readonly SDKShare?: ISDKShare;
    readonly SDKAuthorize: ISDKAuthorize;
    readonly SDKAlbum: ISDKAlbum;
    readonly SDKDevice: ISDKDevice;
    readonly SDKAppSystem: ISDKAppSystem;
    readonly SDKLog: ISDKLog;
    readonly SDKNavigate: ISDKNavigate;
    readonly SDKStorage: ISDKStorage;
    readonly SDKSplash: ISDKSplash;
    readonly SDKScreen: ISDKScreen;
    readonly SDKNotify: ISDKNotify;
    readonly SDKGateway: ISDKGateway;
    /** One platform has one. */
    readonly SDKRecorder?: ISDKRecorder;
    /** Browsers have none. */
    readonly FileSystem?: IFileSystem;
}

export enum SDKAuthorizeState {
    Success = 1,
    /** Not granted; the settings page may help. */
    Fail = 2,
    /** Refused just now. */
    Reject = 3,
}

export interface ISDKRanklist {
    GetFriendRank(key: string, context: { readonly openid: string; readonly version: string }): void;
    AuthorizeFriendRank?(): AsyncResult<SDKAuthorizeState>;
}

export interface SDKShareParam {
    readonly title?: string;
    readonly imageUrl?: string;
    readonly channel?: string;
    readonly desc?: string;
    readonly query?: string;
}

export interface ISDKShare {
    OnShareMenu(title: string, imageUrl: string): void;
    EnableShareMenu(...menus: string[]): Async;
    DisableShareMenu(...menus: string[]): Async;
    Share(options: SDKShareParam): Async;
}

/** What the player allows. */
export interface ISDKAuthorize {
    Authenticate(): AsyncResult<SDKAuthorizeState>;
    AuthorizeUserInfo(): AsyncResult<SDKAuthorizeState>;
    AuthorizeFriendRank(): AsyncResult<SDKAuthorizeState>;
    AuthorizeWritePhotosAlbum(): AsyncResult<SDKAuthorizeState>;
    OpenAuthorizeSetting(): Async;
}

export interface SDKAlbumResult {
    readonly Success: boolean;
    readonly state?: unknown;
}

export interface ISDKAlbum {
    /** `state` comes back with the result. */
    SaveImage(image: Photo, state?: unknown): AsyncResult<SDKAlbumResult>;
}

/** How the game was opened. */
export interface SDKLaunchOption {
    readonly query: Readonly<Record<string, string>>;
}

/** Raises `APP_SHOW` and `APP_HIDE` from when it is made. */
export interface ISDKAppSystem {
    GetLaunchOptionsSync(): SDKLaunchOption;
}

export interface ISDKLog {
    LogException(text: string): void;
    LogWithLevel(text: string, level: LogLevel): void;
}

export interface SDKNavigateParam {
    readonly appId?: string;
    readonly path?: string;
    readonly shortLink?: string;
}

export interface ISDKNavigate {
    NavigateToApp(target: SDKNavigateParam): void;
    NavigateToFollow(target: SDKNavigateParam): void;
    /** Whether the link was opened. */
    NavigateToUrl(url: string): AsyncResult<boolean>;
    NavigateToAppUpdate(): void;
}

/** Texts that follow the player from device to device. */
export interface ISDKStorage {
    SaveData(key: string, text: string): Async;
    /** Empty when nothing is stored. */
    GetData(key: string): AsyncResult<string>;
    DeleteData(key: string): Async;
}

export interface ISDKSplash {
    /** Calls back when the platform's own splash screen is gone, at once where there is none. */
    SetEndCallback(ended: () => void, caller?: unknown): void;
}

export interface ISDKScreen {
    KeepScreenOn(isOn: boolean): void;
}

export interface ISDKNotify {
    Observe(listener: (message: string) => void): string;
    Remove(id: string): void;
}

export interface SDKGatewayParam {
    readonly servicePath: string;
    readonly httpPath: string;
    /** JSON */
    readonly data: string;
}

export interface ISDKGateway {
    /** Whether there is a gateway to ask. */
    readonly Enable: boolean;
    /** The reply's body. */
    Distribute(request: SDKGatewayParam): AsyncResult<string>;
}
