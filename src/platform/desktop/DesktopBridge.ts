import type { PhoneFiles } from '../../engine/PhonePort';

/** What the desktop shell does for the page in its window. It is there before the game's first script. */
export interface DesktopBridge {
    isFullScreen(): boolean;
    setFullScreen(isOn: boolean): void;
    /** The account that the player has signed in with at the store. */
    getAccountId(): string;
    getAchievement(name: string, onSuccess: (isAchieved: boolean) => void, onError: Refused): void;
    activateAchievement(name: string, onSuccess: () => void, onError: Refused): void;
    /** Files lie in a folder that the store takes from device to device. */
    saveTextToFile(name: string, text: string, onSuccess: () => void, onError: Refused): void;
    readTextFromFile(name: string, onSuccess: (text: string) => void, onError: Refused): void;
    deleteFile(name: string, onSuccess: () => void, onError: Refused): void;
    getFileCount(): number;
    getFileNameAndSize(index: number): { readonly name: string; readonly size: number };
    /** The player closes the window, which waits a few seconds for `closeWindow`. */
    onClosing(listener: () => void): void;
    closeWindow(): void;
    /** The game's own files, and a folder to write in; nothing else of the disk. */
    readonly files: PhoneFiles;
}

type Refused = (reason: string) => void;

/** Absent in a browser's tab. */
export const { desktopBridge: bridge } = globalThis as { readonly desktopBridge?: DesktopBridge };
