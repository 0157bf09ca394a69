import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { DesktopBridge } from '../../src/platform/desktop/DesktopBridge';

type Listener = (event: { returnValue?: unknown }, ...given: unknown[]) => void;

/** What `desktop/main.ts` and `preload.ts` have done with this stand-in for the desktop's runtime. */
export const desk = {
    folder: mkdtempSync(join(tmpdir(), 'desk-')),
    menus: [] as unknown[],
    pages: [] as string[],
    bridge: undefined as DesktopBridge | undefined,
};

const listeners = new Map<string, Listener>();
const Nothing = () => undefined;

export const app = {
    getPath: () => desk.folder,
    on: Nothing,
    quit: Nothing,
    requestSingleInstanceLock: () => true,
    whenReady: () => Promise.resolve(),
};

export class BrowserWindow {
    readonly webContents = { on: Nothing, setWindowOpenHandler: Nothing, send: Nothing };
    private _fillsScreen = false;

    on() {}

    loadURL(page: string) {
        desk.pages.push(page);
    }

    isFullScreen() {
        return this._fillsScreen;
    }

    setFullScreen(isOn: boolean) {
        this._fillsScreen = isOn;
    }
}

export const Menu = { setApplicationMenu: (menu: unknown) => desk.menus.push(menu) };
export const ipcMain = { on: (name: string, listener: Listener) => listeners.set(name, listener) };
export const ipcRenderer = {
    on: Nothing,
    sendSync: (name: string, ...given: unknown[]) => {
        const event: { returnValue?: unknown } = {};
        listeners.get(name)?.(event, ...structuredClone(given));
        return structuredClone(event.returnValue);
    },
};
export const contextBridge = {
    exposeInMainWorld: (_name: string, bridge: DesktopBridge) => {
        desk.bridge = bridge;
    },
};
export const protocol = { registerSchemesAsPrivileged: Nothing, handle: Nothing };
export const net = {};
export const shell = {};
