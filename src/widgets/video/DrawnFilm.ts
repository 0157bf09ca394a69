import type { SoundAsset } from '../../engine/assets/Asset';
import type { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import type { Film, FilmNews, Voice } from '../../engine/Host';
import { AwaitPictures } from '../../res/AwaitPictures';
import { ResProxy } from '../../res/ResProxy';
import { UIAnimation } from '../movements/UIAnimation';

/** The movement that makes a drawing a film. */
const Clip = 'film';

/**
 * A film that is drawn like a screen: "Video/c2" is `assets/Video/c2.svg`, which plays its clip `film`, and beside it
 * `c2.sound`, which may be missing. "Video/ending#Item14,Item52" shows these parts in place of others of their kind.
 */
export class DrawnFilm implements Film {
    private readonly _res = new ResProxy();
    private _picture: UIAnimation | null = null;
    private _sound: SoundAsset | null = null;
    private _voice: Voice | null = null;
    private _volume = 1;
    private _isOpen = true;

    constructor(
        address: string,
        private readonly _screen: DisplayNode,
        private readonly _tell: (news: FilmNews) => void,
    ) {
        const [path = '', parts] = address.split('#');
        this._res.LoadPrefabAsync(path).On((load) => {
            const node = load.GetResult() ?? null;
            const take = () => {
                if (!this._isOpen) return;
                if (node && parts) Choose(node, parts.split(','));
                this.TakePicture(node, path);
            };
            // A film that was loaded ahead may have had to make room meanwhile.
            const painting = node && AwaitPictures(node);
            if (painting) painting.On(take);
            else take();
        });
    }

    get time() {
        return this._picture?.Time ?? 0;
    }

    get duration() {
        return this._picture?.Length(Clip) ?? 0;
    }

    get volume() {
        return this._volume;
    }

    set volume(volume: number) {
        this._volume = volume;
        if (this._voice) this._voice.volume = volume;
    }

    /** Goes on after a pause, and begins otherwise. Picture and sound start in the same call. */
    Play() {
        if (!this._picture) return;
        if (this._picture.Current) {
            this._picture.Resume();
            this._voice?.Resume();
        } else {
            this._picture.Play(Clip);
            if (this._sound) this._voice = host.sound.Play(this._sound.Clip, { volume: this._volume, loop: false });
        }
        this._tell('playing');
    }

    Pause() {
        this._picture?.Pause();
        this._voice?.Pause();
        this._tell('paused');
    }

    Stop() {
        this._picture?.Stop();
        this._voice?.Stop();
        this._voice = null;
        this._tell('stopped');
    }

    Close() {
        this._isOpen = false;
        this._voice?.Stop();
        this._voice = null;
        this._picture?.Node.Destroy();
        this._picture = null;
        this._res.Dispose();
    }

    private TakePicture(node: DisplayNode | null, path: string) {
        const picture = node?.GetComponent(UIAnimation);
        if (!node || !picture) {
            this._tell('error');
            return;
        }
        this._picture = picture;
        this._screen.Add(node);
        picture.Stop();
        // As it begins, not as it is drawn, until its sound is there too.
        picture.Pose(Clip, 0);
        node.On(UIAnimation.EventFinished, () => this._tell('completed'), this);
        this._tell('meta-loaded');
        this._res.LoadAsync(`${path}.sound`, 'sound', true).On((load) => {
            this._sound = load.GetResult() ?? null;
            const ready = () => {
                if (this._isOpen) this._tell('ready-to-play');
            };
            if (this._sound) host.sound.Await(this._sound.Clip, ready);
            else ready();
        });
    }
}

/** Of the parts whose names differ in their number only, those that are named are shown. */
function Choose(film: DisplayNode, parts: readonly string[]) {
    const kindOf = (name: string) => name.replace(/\d+$/, '');
    const kinds = new Set(parts.map(kindOf));
    for (const part of film.Children) if (kinds.has(kindOf(part.Name))) part.Active = parts.includes(part.Name);
}
