import { Log } from '../../core/Log';
import { type BoundClip, Clips } from '../../engine/clips/Clips';
import { TrackLength } from '../../engine/clips/Pose';
import type { DisplayNode } from '../../engine/DisplayNode';
import { ResMgr } from '../../res/ResMgr';

/**
 * A drawn figure with movements of its own. A clip moves only the parts below the figure, so that all figures
 * of a screen can call theirs "animation".
 *
 *     this.ViewModel.CoinSpine.SetAnimation('kaishi', false, () => this.ShowCoin());
 */
export class UISpine<Clip extends string = string> extends Clips<Clip> {
    /** How long one run of an endless movement takes, in seconds. */
    private readonly _runs = new Map<string, number>();
    private _loop = false;
    private _onCompleted: (() => void) | null = null;
    private _end = Number.POSITIVE_INFINITY;
    private _loading: object | null = null;
    private _figure: DisplayNode | null = null;

    override Bind(clips: readonly BoundClip[]) {
        const own = clips.map((clip) => {
            const moved = clip.moved.filter(({ node }) => node.IsInside(this.Node));
            return { ...clip, moved, length: Math.max(0, ...moved.map(({ track }) => TrackLength(track))) };
        });
        super.Bind(own.filter((clip) => clip.moved.length > 0));
        for (const { name, length, moved } of own) {
            const run = Math.max(...moved.map(({ track }) => track.delay + track.duration));
            if (length === Number.POSITIVE_INFINITY) this._runs.set(name, run);
        }
    }

    /** `onCompleted` hears each time that the movement has run through, unless another has taken its place. */
    SetAnimation(name: Clip, loop = false, onCompleted?: () => void) {
        const figure = this._figure?.GetComponentInChildren(UISpine);
        if (figure) {
            figure.SetAnimation(name, loop, onCompleted);
            return;
        }
        if (!this.Play(name)) Log.Error(`${this.Node.Name} has no animation ${name}`);
        this._loop = loop;
        this._onCompleted = onCompleted ?? null;
        if (!loop) this._end = this._runs.get(name) ?? Number.POSITIVE_INFINITY;
    }

    override Play(name?: Clip) {
        this._loop = false;
        this._onCompleted = null;
        this._end = Number.POSITIVE_INFINITY;
        return super.Play(name);
    }

    /** Shows another drawing in this place, whose root is a `UISpine`; from then on its movements are played. */
    Load<Owner>(path: string, onLoaded?: (this: Owner, spine: UISpine) => void, owner?: Owner) {
        if (this._loading) {
            Log.Error('UISpine正在加载中...');
            return;
        }
        const load = ResMgr.Instance.LoadPrefabAsync(path);
        this._loading = load;
        load.Then((node) => {
            if (this._loading !== load) {
                ResMgr.Instance.Recycle(node, true);
                return;
            }
            this.RecycleSpineData();
            this._figure = node;
            this.Node.Add(node);
            onLoaded?.call(owner as Owner, this);
        }).On(() => {
            if (this._loading === load) this._loading = null;
        });
    }

    CancleLoad() {
        this._loading = null;
    }

    /** Gives back what `Load` has loaded. */
    RecycleSpineData() {
        if (this._figure) ResMgr.Instance.Recycle(this._figure, true);
        this._figure = null;
    }

    /** What was set before the figure is shown goes before its default. */
    override OnEnable() {
        if (!this.Current) super.OnEnable();
    }

    override Animate(seconds: number) {
        super.Animate(seconds);
        const name = this.Current;
        if (!name || this.Time < this._end) return;
        this.Stop();
        this.Finished(name);
    }

    protected override Finished(name: string) {
        const onCompleted = this._onCompleted;
        this._onCompleted = null;
        if (this._loop) this.SetAnimation(name as Clip, true, onCompleted ?? undefined);
        super.Finished(name);
        onCompleted?.();
    }

    override OnDestroy() {
        this.CancleLoad();
        this.RecycleSpineData();
    }
}
