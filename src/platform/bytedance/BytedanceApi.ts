import type { Answers, MiniGameApi, PlatformWindow } from '../minigame/MiniGameApi';
import type { PlatformVideo } from '../minigame/MiniGameFilm';

/** Films the game. */
export interface GameRecorder {
    start(wish: { readonly duration: number }): void;
    stop(): void;
    onStop(listener: (film: { readonly videoPath: string }) => void): void;
    onError(listener: (error: unknown) => void): void;
    onInterruptionBegin(listener: () => void): void;
    onInterruptionEnd(listener: () => void): void;
}

/** A player whose picture somebody else draws. */
export interface OffscreenVideo extends PlatformVideo {
    volume: number;
    readonly currentTime: number;
    readonly duration: number;
    onCanplay(listener: () => void): void;
    onCandraw(listener: () => void): void;
}

/** What ByteDance's platform offers besides, as far as the game uses it. */
export interface BytedanceApi extends MiniGameApi {
    canIUse(name: string): boolean;
    getSystemInfoSync(): PlatformWindow;
    showShareMenu(answers: Answers<unknown>): void;
    hideShareMenu(answers: Answers<unknown>): void;
    shareAppMessage(wish: {
        readonly title?: string;
        readonly imageUrl?: string;
        readonly channel?: string;
        readonly desc?: string;
        readonly extra?: { readonly videoPath: string; readonly withVideoId: boolean };
        success(answer: unknown): void;
        fail(error: { readonly errMsg?: string; readonly errNo?: number }): void;
    }): void;
    getGameRecorderManager(): GameRecorder;
    createOffscreenVideo(): OffscreenVideo;
    openAwemeUserProfile(answers: Answers<unknown>): void;
    createGridGamePanel(look: { readonly gridCount: string; readonly size: string }): void;
}
