import { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import { Log } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { AudioTableRepository } from '../data/tables/AudioTables';
import { host } from '../engine/Engine';
import { ResMgr } from '../res/ResMgr';
import { AudioProxy } from './AudioProxy';
import { AudioType } from './AudioType';

export class AudioDurationAsync extends Async {
    /** Seconds; 0 until then, and when it failed. */
    Duration = 0;

    constructor(readonly Clip: string) {
        super();
    }
}

/**
 * Plays the rows of the audio table by id. Screens use `GameAudioMgr`, which also knows the rules of the game;
 * this is for those who need a sound's length, its pause, or many sounds at once.
 */
export class AudioMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(AudioMgr);
    }

    /** All that was played and not stopped, also while it loads and after it has ended. */
    private readonly _proxies = new Map<number, AudioProxy>();
    private readonly _volumes = new Map<AudioType, number>();
    private readonly _muted = new Set<AudioType>();

    /**
     * With `isOneShot` a sound that doesn't loop is heard over its earlier ones; otherwise on the id's own voice,
     * for which `IsPlaying`, `Pause` and `Resume` speak. `level` is for music that fades in.
     */
    Play(id: number, isOneShot = true, level = 1) {
        const row = AudioTableRepository.Instance.GetByPk(id);
        if (!row) {
            Log.Warning(`Can't found ${id} from audio table`);
            return;
        }
        const isMuted = this._muted.has(row.Type);
        if (isMuted && row.Type !== AudioType.MUSIC) return;
        const known = this._proxies.get(id);
        if (known) {
            known.Play(isOneShot);
            return;
        }
        const proxy = new AudioProxy(row, this.GetVolume(row.Type), isMuted, level);
        this._proxies.set(id, proxy);
        ResMgr.Instance.LoadAsync(row.Clip, 'sound').On((load) => {
            // Stopped meanwhile, and perhaps played again.
            if (this._proxies.get(id) !== proxy) return;
            const sound = load.GetResult();
            if (sound) proxy.Begin(sound.Clip, isOneShot);
            else this._proxies.delete(id);
        });
    }

    /** Ends all that sounds of the id, and what is still loading. */
    Stop(id: number) {
        this._proxies.get(id)?.Stop();
        this._proxies.delete(id);
    }

    Pause(id: number) {
        const proxy = this._proxies.get(id);
        if (proxy) proxy.Pause();
        else Log.Warning(`Pause audio failed, cause ${id} didn't playing`);
    }

    Resume(id: number) {
        const proxy = this._proxies.get(id);
        if (proxy) proxy.Resume();
        else Log.Warning(`Resume audio failed, cause ${id} didn't pause`);
    }

    IsPlaying(id: number) {
        return this._proxies.get(id)?.IsPlaying ?? false;
    }

    /** What plays the id, until it is stopped. */
    GetAudioSoruce(id: number): AudioProxy | undefined {
        return this._proxies.get(id);
    }

    GetVolume(type: AudioType) {
        return this._volumes.get(type) ?? 1;
    }

    /** From 0 to 1; each row's own volume comes on top. */
    SetVolume(type: AudioType, volume: number) {
        if (!(volume >= 0 && volume <= 1)) {
            Log.Error(`Out of range, audioType: ${type}, volume: ${volume}`);
            return;
        }
        this._volumes.set(type, volume);
        for (const proxy of this.Of(type)) proxy.ChannelVolume = volume;
    }

    /** Music comes back when it is switched on again, sounds don't. */
    SetMute(type: AudioType, isMuted: boolean) {
        if (isMuted) this._muted.add(type);
        else this._muted.delete(type);
        for (const proxy of this.Of(type)) {
            if (type === AudioType.MUSIC) proxy.IsMuted = isMuted;
            else if (isMuted) this.Stop(proxy.Row.Id);
        }
    }

    /** Asks how long a row's clip is. */
    GetDuration(id: number): AudioDurationAsync {
        const row = AudioTableRepository.Instance.GetByPk(id);
        if (!row) throw new Error(`Cound not found Id: ${id} audio in table while call GetDuration method`);
        const query = new AudioDurationAsync(row.Clip);
        ResMgr.Instance.LoadAsync(row.Clip, 'sound').On((load) => {
            const sound = load.GetResult();
            if (sound) query.Duration = sound.Clip.duration;
            else query.Error = load.Error ?? new Error(`no clip ${row.Clip}`);
            ResMgr.Instance.Recycle(sound);
            query.Completed();
        });
        return query;
    }

    PreloadAll() {
        return this.Preload(...AudioTableRepository.Instance.GetAll().map((row) => row.Id));
    }

    /** Finishes when the clips can sound at once. */
    Preload(...ids: number[]): AsyncGroup {
        const group = new AsyncGroup();
        for (const id of ids) {
            const row = AudioTableRepository.Instance.GetByPk(id);
            if (row) group.AddAsync(Prepare(row.Clip));
        }
        group.End();
        return group;
    }

    Dispose() {
        for (const proxy of this._proxies.values()) proxy.Stop();
        this._proxies.clear();
        this._volumes.clear();
        this._muted.clear();
    }

    private Of(type: AudioType) {
        return [...this._proxies.values()].filter((proxy) => proxy.Row.Type === type);
    }
}

function Prepare(path: string) {
    const ready = new Async();
    ResMgr.Instance.LoadAsync(path, 'sound').On((load) => {
        ready.Error = load.Error;
        const sound = load.GetResult();
        if (sound) host.sound.Await(sound.Clip, () => ready.Completed());
        else ready.Completed();
    });
    return ready;
}
