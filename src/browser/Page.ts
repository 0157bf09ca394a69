import { ToError } from '../core/ToError';
import { Emitter } from '../engine/Emitter';
import type { SystemEvents, SystemPort } from '../engine/Host';
import { Missing } from '../engine/Missing';
import { OpenClosedPage } from './ClosedPage';
import { SetTrouble } from './Trouble';

/** Begins the game's keys in the browser's storage, so that others on the same address keep theirs. */
export const Prefix = 'evening/';

/** The window, as a browser's page sees it. */
export class Page implements SystemPort {
    readonly events = new Emitter<SystemEvents>();
    readonly missing = new Missing((isAny) => SetTrouble('network', isAny));
    readonly name: string = 'browser';
    readonly languages = navigator.languages;
    readonly url = location.href;
    readonly isDevelopment = import.meta.env.DEV || import.meta.env.VITE_PANEL !== undefined;
    readonly settings = {
        gatewayUrl: import.meta.env.VITE_GATEWAY_URL ?? '',
        gatewayProduct: import.meta.env.VITE_GATEWAY_PRODUCT ?? '',
        gatewayToken: import.meta.env.VITE_GATEWAY_TOKEN ?? '',
        timeServiceUrl: import.meta.env.VITE_TIME_SERVICE_URL,
        endingFilmsUrl: import.meta.env.VITE_ENDING_FILMS_URL,
        packageConfig: import.meta.env.VITE_PACKAGE_CONFIG,
        testLeaderboard: import.meta.env.VITE_TEST_LEADERBOARD,
    };

    private readonly _calm = window.matchMedia('(prefers-reduced-motion: reduce)');

    constructor() {
        window.addEventListener('error', ({ error, message }) => {
            this.events.Emit('error', error instanceof Error ? error : new Error(message));
        });
        window.addEventListener('unhandledrejection', ({ reason }) => {
            this.events.Emit('error', ToError(reason));
        });
        window.addEventListener('keydown', (event) => {
            if (!event.repeat) this.events.Emit('key', event.key);
        });
        window.addEventListener('storage', ({ key }) => {
            if (key?.startsWith(Prefix)) this.events.Emit('stored', key.slice(Prefix.length));
        });
    }

    get calm() {
        return this._calm.matches;
    }

    get fullScreen() {
        return document.fullscreenElement !== null;
    }

    set fullScreen(isOn: boolean) {
        const change = isOn ? document.documentElement.requestFullscreen() : document.exitFullscreen();
        change.catch((error) => console.warn('full screen:', error));
    }

    SavePicture(width: number, height: number, pixels: Uint8ClampedArray<ArrayBuffer>) {
        const canvas = document.createElement('canvas');
        canvas.width = width;
        canvas.height = height;
        canvas.getContext('2d')?.putImageData(new ImageData(pixels, width, height), 0, 0);
        const link = document.createElement('a');
        link.download = `${document.title}.png`;
        link.href = canvas.toDataURL('image/png');
        link.click();
    }

    Restart() {
        location.reload();
    }

    Exit() {
        OpenClosedPage();
    }
}
