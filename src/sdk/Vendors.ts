/** WeChat's API, as far as we use it. */
export interface WeChat {
    getUserCryptoManager(): {
        getRandomValues(wish: { length: number; success(answer: { randomValues: ArrayBuffer }): void }): void;
    };
}

/** What others have put into the place we run in; each of it is there on its own platform only. */
export const outside = globalThis as unknown as {
    readonly crypto?: { getRandomValues(bytes: Uint8Array): void };
    readonly wx?: WeChat;
};
