import type { DisplayNode } from '../engine/DisplayNode';
import type { Emitter } from '../engine/Emitter';
import type { Film, FilmNews, FilmPort, SystemEvents } from '../engine/Host';
import { Lay, type Window } from './Lay';

/** Shows films from files with the browser's own player, laid over the stage. */
export class PageFilms implements FilmPort {
    private _place: HTMLElement | null = null;
    private _window: Window | null = null;

    constructor(private readonly _system: Emitter<SystemEvents>) {}

    /** `place` holds the picture. */
    Over(place: HTMLElement, window: Window) {
        this._place = place;
        this._window = window;
    }

    Open(url: string, over: DisplayNode, tell: (news: FilmNews) => void): Film {
        const video = document.createElement('video');
        video.playsInline = true;
        video.preload = 'auto';
        Object.assign(video.style, {
            position: 'fixed',
            left: '0',
            top: '0',
            width: `${over.Width}px`,
            height: `${over.Height}px`,
            objectFit: 'contain',
            transformOrigin: '0 0',
            pointerEvents: 'none',
        });
        const events = new AbortController();
        const on = (event: string, news: FilmNews) =>
            video.addEventListener(event, () => tell(news), { signal: events.signal });
        on('loadedmetadata', 'meta-loaded');
        on('canplay', 'ready-to-play');
        on('playing', 'playing');
        on('ended', 'completed');
        on('error', 'error');
        const lay = () => this._window && Lay(video, over, this._window);
        const resized = new ResizeObserver(lay);
        if (this._place) resized.observe(this._place);
        over.On(
            'active-changed',
            () => {
                video.hidden = !over.IsShown;
            },
            video,
        );
        // A hidden page stands still, and its films with it.
        const system = this._system;
        let isHeld = false;
        system.On(
            'hide',
            () => {
                isHeld = !video.paused;
                video.pause();
            },
            video,
        );
        system.On(
            'show',
            () => {
                if (isHeld) play();
            },
            video,
        );
        const play = () => {
            video.play().catch(() => tell('error'));
        };
        video.src = url;
        lay();
        this._place?.append(video);
        return {
            get time() {
                return video.currentTime;
            },
            get duration() {
                return video.duration || 0;
            },
            get volume() {
                return video.volume;
            },
            set volume(volume) {
                video.volume = volume;
            },
            Play: play,
            Pause: () => {
                video.pause();
                tell('paused');
            },
            Stop: () => {
                video.pause();
                video.currentTime = 0;
                tell('stopped');
            },
            Close: () => {
                events.abort();
                system.OffOwner(video);
                over.OffOwner(video);
                resized.disconnect();
                video.pause();
                video.removeAttribute('src');
                video.remove();
            },
        };
    }
}
