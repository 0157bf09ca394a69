import type { PlatformAd, PlatformError } from '../../sdk/Vendors';
import type { SDKWindowInfo } from '../ISDKDevice';

/** Ends a question to the platform. */
export interface Answers<T> {
    success(answer: T): void;
    fail(error: PlatformError): void;
}

export interface Profile {
    readonly userInfo: { readonly nickName: string; readonly avatarUrl: string };
}

/** Not every platform knows all of it. */
export type PlatformWindow = Omit<SDKWindowInfo, Unsure> & Partial<Pick<SDKWindowInfo, Unsure>>;
type Unsure = 'statusBarHeight' | 'screenTop';

export interface PlatformStat {
    readonly size: number;
    readonly lastAccessedTime: number;
    readonly lastModifiedTime: number;
    isDirectory(): boolean;
    isFile(): boolean;
}

/** One of many, with its path; the platforms do not agree on the name. */
export type FoundStat = { readonly path: string } & (
    | { readonly stats: PlatformStat }
    | { readonly stat: PlatformStat }
);

type Asks<Wish, Answer = unknown> = (wish: Wish & Answers<Answer>) => void;

export interface PlatformFiles {
    readonly access: Asks<{ path: string }>;
    accessSync(path: string): void;
    readonly rename: Asks<{ oldPath: string; newPath: string }>;
    readonly readFile: Asks<{ filePath: string; encoding?: string }, { data: string | ArrayBuffer }>;
    readFileSync(path: string, encoding?: string): string | ArrayBuffer;
    readonly writeFile: Asks<{ filePath: string; data: string | ArrayBuffer; encoding?: string }>;
    writeFileSync(path: string, data: string | ArrayBuffer, encoding?: string): void;
    readonly copyFile: Asks<{ srcPath: string; destPath: string }>;
    readonly getFileInfo: Asks<{ filePath: string }, { size: number }>;
    readonly stat: Asks<{ path: string; recursive: boolean }, { stats: PlatformStat | readonly FoundStat[] }>;
    readonly mkdir: Asks<{ dirPath: string; recursive: boolean }>;
    readonly readdir: Asks<{ dirPath: string }, { files: string[] }>;
    readonly rmdir: Asks<{ dirPath: string; recursive: boolean }>;
    readonly unzip: Asks<{ zipFilePath: string; targetPath: string }>;
    readonly unlink: Asks<{ filePath: string }>;
}

/** What both mini-game platforms offer, as far as the game uses it. */
export interface MiniGameApi {
    createRewardedVideoAd(place: { readonly adUnitId: string }): PlatformAd;
    createInterstitialAd(place: { readonly adUnitId: string }): PlatformAd;
    /** What the player has allowed and refused; nothing stands there for what they were never asked. */
    getSetting(answers: Answers<{ readonly authSetting: Readonly<Record<string, boolean>> }>): void;
    authorize(wish: { readonly scope: string } & Answers<unknown>): void;
    openSetting(answers: Answers<unknown>): void;
    getUserInfo(wish: { readonly lang: string; readonly withCredentials: boolean } & Answers<Profile>): void;
    saveImageToPhotosAlbum(wish: { readonly filePath: string } & Answers<unknown>): void;
    getNetworkType(answers: Answers<{ readonly networkType: string }>): void;
    setKeepScreenOn(wish: { readonly keepScreenOn: boolean }): void;
    /** Another program beside the game, to which it can only speak. */
    getOpenDataContext(): { postMessage(message: object): void };
    getFileSystemManager(): PlatformFiles;
}
