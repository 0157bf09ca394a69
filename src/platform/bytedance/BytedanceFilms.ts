import type { DisplayNode } from '../../engine/DisplayNode';
import type { FilmNews, FilmPort } from '../../engine/Host';
import { MiniGameFilm } from '../minigame/MiniGameFilm';
import type { BytedanceApi, OffscreenVideo } from './BytedanceApi';

/** Draws a player's picture over a node, anew in each frame; the result takes it away. */
export type DrawVideo = (video: OffscreenVideo, over: DisplayNode) => () => void;

/** Films on ByteDance, whose player shows nothing itself. */
export class BytedanceFilms implements FilmPort {
    constructor(
        private readonly _tt: BytedanceApi,
        private readonly _draw: DrawVideo,
    ) {}

    Open(src: string, over: DisplayNode, tell: (news: FilmNews) => void) {
        const video = this._tt.createOffscreenVideo();
        const film = new BytedanceMediaVideo(video, tell, () => this._draw(video, over));
        Object.assign(video, { width: over.Width, height: over.Height, src });
        return film;
    }
}

class BytedanceMediaVideo extends MiniGameFilm {
    private _remove?: () => void;

    constructor(
        private readonly _player: OffscreenVideo,
        tell: (news: FilmNews) => void,
        draw: () => () => void,
    ) {
        super(_player, tell);
        _player.onCanplay(() => this.Tell('ready-to-play'));
        _player.onCandraw(() => {
            if (this.IsOpen) this._remove ??= draw();
        });
    }

    get time() {
        return this._player.currentTime;
    }

    get duration() {
        return this._player.duration;
    }

    override get volume() {
        return this._player.volume;
    }

    override set volume(volume: number) {
        this._player.volume = volume;
    }

    override Close() {
        this._remove?.();
        super.Close();
    }
}
