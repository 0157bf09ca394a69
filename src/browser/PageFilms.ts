import type { DisplayNode } from '../engine/DisplayNode';
import type { Emitter } from '../engine/Emitter';
import type { Film, FilmNews, FilmPort, SystemEvents } from '../engine/Host';
import type { Overlay } from './Overlay';

/** What the browser's player tells, and what the game calls it. */
const news: Readonly<Record<string, FilmNews>> = {
    playing: 'playing',
    waiting: 'waiting',
    ended: 'completed',
    error: 'error',
};

/** Shows films from files with the browser's own player, laid over the stage. */
export class PageFilms implements FilmPort {
    constructor(
        private readonly _overlay: Overlay,
        private readonly _system: Emitter<SystemEvents>,
    ) {}

    Open(url: string, over: DisplayNode, tell: (news: FilmNews) => void) {
        const film = new PageFilm(over, tell, this._system);
        film.Begin(url, this._overlay);
        return film;
    }
}

class PageFilm implements Film {
    private readonly _video = document.createElement('video');
    private readonly _open = new AbortController();
    /** Whether it goes on as soon as the page is seen again. */
    private _isHeld = false;
    /** Whether the game wants it to play. */
    private _isWanted = false;

    constructor(
        private readonly _over: DisplayNode,
        private readonly _tell: (news: FilmNews) => void,
        private readonly _system: Emitter<SystemEvents>,
    ) {}

    Begin(url: string, overlay: Overlay) {
        const video = this._video;
        const { signal } = this._open;
        video.playsInline = true;
        video.preload = 'auto';
        video.style.objectFit = 'contain';
        video.style.pointerEvents = 'none';
        for (const [event, what] of Object.entries(news)) {
            video.addEventListener(event, () => this._tell(what), { signal });
        }
        video.addEventListener(
            'loadedmetadata',
            () => {
                this._tell('meta-loaded');
                // Safari fetches the rest only when it is told to play.
                this._tell('ready-to-play');
            },
            { signal },
        );
        video.addEventListener('pause', () => this.OnPaused(), { signal });
        this._over.On('active-changed', this.Follow, this);
        // A hidden page stands still, and its films with it.
        this._system.On('hide', this.Hold, this);
        this._system.On('show', this.GoOn, this);
        video.src = url;
        signal.addEventListener('abort', overlay.Lay(video, this._over));
    }

    get time() {
        return this._video.currentTime;
    }

    get duration() {
        return this._video.duration || 0;
    }

    get volume() {
        return this._video.volume;
    }

    set volume(volume: number) {
        this._video.volume = volume;
    }

    Play() {
        this._isWanted = true;
        this._video.play().catch((error) => {
            // Whoever pauses or closes a film that is about to play does so on purpose.
            if (error.name === 'AbortError') return;
            // An iPhone begins a film that can be heard only within a touch: the one that answers the question.
            this._tell(error.name === 'NotAllowedError' ? 'paused' : 'error');
        });
    }

    Pause() {
        this._isWanted = false;
        this._video.pause();
        this._tell('paused');
    }

    Stop() {
        this._isWanted = false;
        this._video.pause();
        this._video.currentTime = 0;
        this._tell('stopped');
    }

    Close() {
        this._open.abort();
        this._system.OffOwner(this);
        this._over.OffOwner(this);
        this._video.pause();
        this._video.removeAttribute('src');
    }

    private Follow() {
        this._video.hidden = !this._over.IsShown;
    }

    /** A media key, a call or the system has done it: every film also pauses at its end. */
    private OnPaused() {
        if (this._isWanted && !this._isHeld && !this._video.ended) this._tell('paused');
    }

    private Hold() {
        this._isHeld = !this._video.paused;
        this._video.pause();
    }

    private GoOn() {
        if (this._isHeld) this.Play();
        this._isHeld = false;
    }
}
