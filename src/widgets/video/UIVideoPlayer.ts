import { Platform } from '../../core/Platform';
import { Component } from '../../engine/Component';
import { host } from '../../engine/Engine';
import type { Film, FilmNews } from '../../engine/Host';
import { DrawnFilm } from './DrawnFilm';
import { EMediaVideoState, type IMediaVideo } from './IMediaVideo';

const states: Readonly<Partial<Record<FilmNews, EMediaVideoState>>> = {
    'ready-to-play': EMediaVideoState.Ready,
    playing: EMediaVideoState.Playing,
    paused: EMediaVideoState.Pause,
    stopped: EMediaVideoState.Stop,
    completed: EMediaVideoState.Completed,
    error: EMediaVideoState.Error,
};

/** Shows a film on its node: a drawn one, or a file that ends in .webm or .mp4. */
export class UIVideoPlayer extends Component implements IMediaVideo {
    static readonly EventVideo = 'video';

    private _film: Film | null = null;
    private _url = '';
    private _state = EMediaVideoState.None;
    private _muted = false;
    private _volume = 1;

    get State() {
        return this._state;
    }

    get CurrentTime() {
        return this._film?.time ?? 0;
    }

    get Duration() {
        return this._film?.duration ?? 0;
    }

    get URL() {
        return this._url;
    }

    /** Begins to load, also when it is the same film again. */
    set URL(url: string) {
        this.Close();
        this._url = url;
        if (!url) return;
        const isFile = /\.(webm|mp4)([?#].*)?$/i.test(url);
        const tell = (news: FilmNews) => {
            const film = this._film;
            this.Tell(news);
            // An iPhone's player lets go of a film only when it is stopped.
            if (news === 'completed' && isFile && Platform.IsiOS && film === this._film) this.stop();
        };
        this._film = isFile ? host.films.Open(url, this.Node, tell) : new DrawnFilm(url, this.Node, tell);
        this.SetLoudness();
    }

    get Muted() {
        return this._muted;
    }

    set Muted(muted: boolean) {
        this._muted = muted;
        this.SetLoudness();
    }

    get Volume() {
        return this._volume;
    }

    set Volume(volume: number) {
        this._volume = volume;
        this.SetLoudness();
    }

    play() {
        this._film?.Play();
    }

    stop() {
        this._film?.Stop();
    }

    pause() {
        this._film?.Pause();
    }

    resume() {
        this._film?.Play();
    }

    override OnDestroy() {
        this.Close();
    }

    private Close() {
        this._film?.Close();
        this._film = null;
        this._state = EMediaVideoState.None;
    }

    private SetLoudness() {
        if (this._film) this._film.volume = this._muted ? 0 : this._volume;
    }

    private Tell(news: FilmNews) {
        this._state = states[news] ?? this._state;
        this.Node.Emit(UIVideoPlayer.EventVideo, news);
    }
}
