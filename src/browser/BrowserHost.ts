import { bundles } from '#bundles';
import { type FileSource, PatientFiles } from '../engine/assets/PatientFiles';
import { Clock } from '../engine/Clock';
import { Emitter } from '../engine/Emitter';
import type { Host, KeyStore, SystemEvents, SystemPort } from '../engine/Host';
import { Missing } from '../engine/Missing';
import { OpenClosedPage } from './ClosedPage';
import { FetchHttp } from './FetchHttp';
import { PageFilms } from './PageFilms';
import { PageTyping } from './PageTyping';
import { Painter } from './Painter';
import { SetTrouble } from './Trouble';
import { WebSockets } from './WebSockets';
import { WebSound } from './WebSound';

/** Begins the game's keys in the browser's storage, so that others on the same address keep theirs. */
const Prefix = 'evening/';

/** Throws at every question where the browser is told to keep nothing. */
class LocalStore implements KeyStore {
    Get(key: string) {
        return localStorage.getItem(Prefix + key);
    }

    Set(key: string, text: string) {
        localStorage.setItem(Prefix + key, text);
    }

    Remove(key: string) {
        localStorage.removeItem(Prefix + key);
    }
}

class ServedFiles implements FileSource {
    Fetch(path: string, done: (error: Error | null, text: string) => void, stirs: () => void, anew: boolean) {
        const control = new AbortController();
        const { signal } = control;
        const answer = (error: Error | null, text: string) => {
            if (!signal.aborted) done(error, text);
        };
        fetch(new URL(`assets/${path}`, document.baseURI), { signal, cache: anew ? 'reload' : 'default' })
            .then((reply) => ReadPieces(reply, stirs))
            .then(
                (text) => answer(null, text),
                (error) => answer(new Error(`${path}: ${error}`), ''),
            );
        return { Cancel: () => control.abort() };
    }
}

async function ReadPieces(reply: Response, stirs: () => void) {
    if (!reply.ok) throw new Error(`${reply.status}`);
    const reader = reply.body?.getReader();
    const decoder = new TextDecoder();
    let text = '';
    for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
        stirs();
        text += decoder.decode(piece.value, { stream: true });
    }
    return text + decoder.decode();
}

class Page implements SystemPort {
    readonly events = new Emitter<SystemEvents>();
    readonly missing = new Missing((isAny) => SetTrouble('network', isAny));
    readonly name = 'browser';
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

    constructor() {
        window.addEventListener('error', ({ error, message }) => {
            this.events.Emit('error', error instanceof Error ? error : new Error(message));
        });
        window.addEventListener('unhandledrejection', ({ reason }) => {
            this.events.Emit('error', reason instanceof Error ? reason : new Error(String(reason)));
        });
        window.addEventListener('keydown', (event) => {
            if (!event.repeat) this.events.Emit('key', event.key);
        });
        window.addEventListener('storage', ({ key }) => {
            if (key?.startsWith(Prefix)) this.events.Emit('stored', key.slice(Prefix.length));
        });
    }

    private readonly _calm = window.matchMedia('(prefers-reduced-motion: reduce)');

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

    OpenUrl(url: string) {
        if (new URL(url).protocol === 'https:') window.open(url, '_blank', 'noopener,noreferrer');
    }

    Restart() {
        location.reload();
    }

    Exit() {
        OpenClosedPage();
    }
}

/** The game's place in a web page. */
export class BrowserHost implements Host {
    readonly clock = new Clock(Date.now());
    readonly store = new LocalStore();
    readonly http = new FetchHttp();
    readonly sockets = new WebSockets();
    readonly pictures = new Painter();
    readonly system = new Page();
    readonly typing = new PageTyping();
    readonly films = new PageFilms(this.system.events);
    readonly files = new PatientFiles(this.clock, new ServedFiles(), this.system.missing, bundles);
    readonly sound = new WebSound(this.clock, this.system.events);

    constructor() {
        this.clock.Seed(crypto.getRandomValues(new Uint32Array(1))[0] ?? 1);
    }
}
