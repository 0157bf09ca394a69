import { AudioMgr } from './AudioMgr';

/** One piece of music goes and another comes, each from as loud as it is now; either may be missing. */
export class BgmFade {
    static readonly FADE_TIME = 1;

    private _time = 0;
    private readonly _fromLevel: number;
    private readonly _toLevel: number;

    constructor(
        readonly From: number | undefined,
        readonly To: number | undefined,
    ) {
        // Music that is still loading must not begin when it should go.
        if (From !== undefined && !AudioMgr.Instance.IsPlaying(From)) AudioMgr.Instance.Stop(From);
        this._fromLevel = this.LevelOf(From);
        if (To !== undefined && !AudioMgr.Instance.IsPlaying(To)) AudioMgr.Instance.Play(To, false, 0);
        this._toLevel = this.LevelOf(To);
    }

    /** False when it is over. */
    Update(seconds: number) {
        this._time += seconds;
        const part = Math.min(1, this._time / BgmFade.FADE_TIME);
        this.SetLevel(this.From, this._fromLevel * (1 - part));
        this.SetLevel(this.To, this._toLevel + (1 - this._toLevel) * part);
        if (part < 1) return true;
        if (this.From !== undefined) AudioMgr.Instance.Stop(this.From);
        return false;
    }

    private LevelOf(id: number | undefined) {
        return (id !== undefined && AudioMgr.Instance.GetAudioSoruce(id)?.Level) || 0;
    }

    private SetLevel(id: number | undefined, level: number) {
        const source = id !== undefined && AudioMgr.Instance.GetAudioSoruce(id);
        if (source) source.Level = level;
    }
}
