import type { AsyncGroup } from '../core/async/AsyncGroup';
import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { Log } from '../core/Log';
import { Platform } from '../core/Platform';
import { assets } from '../engine/Engine';
import { Chapters } from '../game/flow/Chapters';
import { UIKeys } from '../view/UIKeys';

/** What a game needs from its first minute on. */
const base = 'Common Login Opening Audio ChapterTransition Items Guidance Chapter1 Phone Map Npc Story'.split(' ');

/**
 * Fetches bundles before they are needed, one at a time, on phones and mini-game platforms. A page fetches nothing ahead,
 * unless it is asked to by `PRELOAD_BUNDLES`.
 */
export class PreloadBusiness extends BaseBusiness {
    private _pendingBundles: string[] = [];
    private _isBusy = false;

    override OnLoadAsync(group: AsyncGroup) {
        if (Platform.IsMiniGame) group.AddAsync(this.Context.UI.PreloadAsync(UIKeys.LoginView));
    }

    override OnEnable() {
        this.Listen(EventDefine.PRELOAD_BUNDLES, this.EnqueueBundles);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_ADD_END, this, this.OnSceneAdded);
        if (this.LooksAhead) this.EnqueueBundles(...base);
    }

    override OnDisable() {
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.SCENE_ADD_END, this, this.OnSceneAdded);
        this._pendingBundles = [];
    }

    EnqueueBundles(...names: string[]) {
        this._pendingBundles.push(...names.filter((name) => name !== ''));
    }

    override OnUpdate() {
        if (this._isBusy) return;
        const name = this._pendingBundles.shift();
        if (!name || assets.HasBundle(name)) return;
        this._isBusy = true;
        assets.LoadBundle(name, (error, bundle) => {
            if (!bundle) return this.OnEnd(name, error);
            // What it depends on comes next, before anything else that waits.
            this._pendingBundles.unshift(...bundle.dependencies);
            assets.Fetch(name, (failure) => this.OnEnd(name, failure));
        });
    }

    /** The game itself will ask again for what has failed here. */
    private OnEnd(name: string, error: Error | null) {
        if (error) Log.Warning(`preload ${name} error: ${error}`);
        this._isBusy = false;
    }

    private get LooksAhead() {
        return Platform.IsNative || Platform.IsMiniGame;
    }

    /** During a chapter comes what the next one needs; during the first, also what lies between them. */
    private OnSceneAdded(scene: string) {
        const place = Chapters.Instance.All.findIndex((chapter) => chapter.scene === scene);
        if (place < 0 || !this.LooksAhead) return;
        // Mini-game platforms play films by their own means.
        if (place === 0) this.EnqueueBundles(...(Platform.IsNative ? ['Video', 'MusicGame'] : ['MusicGame']));
        const next = Chapters.Instance.All[place + 1];
        this.EnqueueBundles(next?.rooms[0].walls[0].Bundle ?? 'Ending');
    }
}
