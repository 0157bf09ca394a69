import { host } from '../../engine/Engine';
import type { Film, FilmNews } from '../../engine/Host';

/** A player of a mini-game platform, as far as both are alike. */
export interface PlatformVideo {
    src: string;
    muted: boolean;
    width: number;
    height: number;
    play(): unknown;
    pause(): unknown;
    stop(): unknown;
    destroy(): void;
    onPlay(listener: () => void): void;
    onPause(listener: () => void): void;
    onEnded(listener: () => void): void;
    onError(listener: () => void): void;
}

/** One film in a platform's player. */
export abstract class MiniGameFilm implements Film {
    private _isOpen = true;
    /** Whether the player wants to see it: a platform pauses by itself while the game is out of sight. */
    private _isWanted = false;

    protected constructor(
        private readonly _video: PlatformVideo,
        private readonly _tell: (news: FilmNews) => void,
    ) {
        _video.onPlay(() => this.Tell('playing'));
        _video.onPause(() => this.Tell('paused'));
        _video.onEnded(() => {
            this._isWanted = false;
            this.Tell('completed');
        });
        _video.onError(() => this.Tell('error'));
        host.system.events.On('show', this.GoOn, this);
    }

    protected get IsOpen() {
        return this._isOpen;
    }

    abstract readonly time: number;
    abstract readonly duration: number;

    /** Either it sounds or it does not. */
    get volume() {
        return this._video.muted ? 0 : 1;
    }

    set volume(volume: number) {
        this._video.muted = volume === 0;
    }

    Play() {
        this._isWanted = true;
        this._video.play();
    }

    Pause() {
        this._isWanted = false;
        this._video.pause();
    }

    Stop() {
        this._isWanted = false;
        this._video.stop();
        this.Tell('stopped');
    }

    Close() {
        this._isOpen = false;
        host.system.events.OffOwner(this);
        this._video.destroy();
    }

    /** What a closed player still says concerns nobody. */
    protected Tell(news: FilmNews) {
        if (this._isOpen) this._tell(news);
    }

    private GoOn() {
        if (this._isWanted) this._video.play();
    }
}
