import { bundles } from '#bundles';
import { type FileSource, PatientFiles } from '../engine/assets/PatientFiles';
import { Clock } from '../engine/Clock';
import type { Host, KeyStore, SystemPort } from '../engine/Host';
import { bridge } from '../platform/desktop/DesktopBridge';
import { AssetsPlace } from './AssetsPlace';
import { DesktopPage } from './DesktopPage';
import { FetchHttp } from './FetchHttp';
import { Overlay } from './Overlay';
import { Page, Prefix } from './Page';
import { PageFilms } from './PageFilms';
import { PageTyping } from './PageTyping';
import { Painter } from './Painter';
import { WebSockets } from './WebSockets';
import { WebSound } from './WebSound';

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
        fetch(`${AssetsPlace}/${path}`, { signal, cache: anew ? 'reload' : 'default' })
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

/** The game's place in a web page. */
export class BrowserHost implements Host {
    readonly clock = new Clock(Date.now());
    readonly store = new LocalStore();
    readonly http = new FetchHttp();
    readonly sockets = new WebSockets();
    readonly pictures = new Painter();
    readonly system: SystemPort = bridge ? new DesktopPage(bridge) : new Page();
    readonly overlay = new Overlay();
    readonly typing = new PageTyping(this.overlay);
    readonly films = new PageFilms(this.overlay, this.system.events);
    readonly files = new PatientFiles(this.clock, new ServedFiles(), this.system.missing, bundles);
    readonly sound = new WebSound(this.clock, this.system.events);

    constructor() {
        this.clock.Seed(crypto.getRandomValues(new Uint32Array(1))[0] ?? 1);
    }
}
