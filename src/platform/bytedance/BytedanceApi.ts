import type { Answers, MiniGameApi, PlatformWindow } from '../minigame/MiniGameApi';

/** What ByteDance's platform offers besides, as far as the game uses it. */
export interface BytedanceApi extends MiniGameApi {
    canIUse(name: string): boolean;
    getSystemInfoSync(): PlatformWindow;
    showShareMenu(answers: Answers<unknown>): void;
    hideShareMenu(answers: Answers<unknown>): void;
    shareAppMessage(
        wish: {
            readonly title?: string;
            readonly imageUrl?: string;
            readonly channel?: string;
            readonly desc?: string;
            readonly extra?: { readonly videoPath: string; readonly withVideoId: boolean };
        } & Answers<unknown>,
    ): void;
    openAwemeUserProfile(answers: Answers<unknown>): void;
    createGridGamePanel(look: { readonly gridCount: string; readonly size: string }): void;
}
