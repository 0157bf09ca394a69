import type { DisplayNode, Point } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import type { FilmNews, FilmPort } from '../../engine/Host';
import { MiniGameFilm } from '../minigame/MiniGameFilm';
import type { WechatApi, WechatVideo } from './WechatApi';

/** Films on WeChat, whose player lies before the game. */
export class WechatFilms implements FilmPort {
    /** `toWindow` knows where the stage's places are in the window. */
    constructor(
        private readonly _wx: WechatApi,
        private readonly _toWindow: (place: Point) => Point,
    ) {}

    Open(src: string, over: DisplayNode, tell: (news: FilmNews) => void) {
        const { x, y, width, height } = over.Box;
        const start = this._toWindow(over.ToWorld({ x, y: y + height }));
        const end = this._toWindow(over.ToWorld({ x: x + width, y }));
        const place = { x: start.x, y: start.y, width: end.x - start.x, height: end.y - start.y };
        const look = { objectFit: 'contain', controls: false, showCenterPlayBtn: false, enableProgressGesture: false };
        return new WechatMediaVideo(this._wx.createVideo({ src, ...place, ...look }), over, tell);
    }
}

class WechatMediaVideo extends MiniGameFilm {
    time = 0;
    duration = 0;
    private readonly _size: readonly [width: number, height: number];

    constructor(
        private readonly _player: WechatVideo,
        private readonly _over: DisplayNode,
        tell: (news: FilmNews) => void,
    ) {
        super(_player, tell);
        this._size = [_player.width, _player.height];
        _player.onTimeUpdate(({ position, duration }) => Object.assign(this, { time: position, duration }));
        _over.On('active-changed', this.Follow, this);
        // It never says that it is ready: it loads when it is told to play.
        host.clock.After(0, () => this.Tell('ready-to-play'));
    }

    override Close() {
        this._over.OffOwner(this);
        super.Close();
    }

    /** It has no other way to be away while the player is asked something. */
    private Follow() {
        const [width, height] = this._over.IsShown ? this._size : [0, 0];
        Object.assign(this._player, { width, height });
    }
}
