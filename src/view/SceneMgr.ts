import { Async } from '../core/async/Async';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import type { Node } from '../core/Node';
import { Singleton } from '../core/Singleton';
import { LoadCode } from './LoadCode';
import { NodeContext } from './NodeContext';
import { NodeRunner, type NodeType, type Step } from './NodeRunner';
import type { PageKeys } from './PageKeys';
import type { SceneKeys } from './SceneKeys';
import { UIMgr } from './UIMgr';

/** Under this name the application is asked for the scenes that the title does without. */
export const ScenesCode = 'Scenes';

/** Which classes there are; only the application knows them all. */
export interface Places {
    readonly scenes: Readonly<Record<SceneKeys, NodeType>>;
    readonly pages: Readonly<Record<PageKeys, NodeType>>;
}

/** Runs the scenes: the title, the chapters, the ending. Each step is told on the framework's bus. */
export class SceneMgr extends NodeRunner<SceneKeys> {
    static get Instance() {
        return Singleton.Of(SceneMgr);
    }

    /** The scenes that are there from the start. */
    Title: Partial<Places['scenes']> = {};
    private _places?: Places;

    Init(places: Places) {
        this._places = places;
    }

    get Places() {
        if (!this._places) throw new Error('no scene can run before Init');
        return this._places;
    }

    /** Names the old scene until the next one is enabled. */
    get FocusScene() {
        return this.Focus;
    }

    /** Runs a scene in place of the present one. Finishes when it has loaded, 30 ms before it is enabled. */
    RunSceneAsync(key: SceneKeys, data?: unknown) {
        const code = this.Title[key] ? undefined : this.LoadCode();
        if (!code) return this.Run(key, data);
        const run = new Async();
        code.On(() =>
            this.Run(key, data).On((load) => {
                run.Error = load.Error;
                run.Completed();
            }),
        );
        return run;
    }

    /** Brings the scenes that the title does without; there is nothing to wait for once they have come. */
    LoadCode() {
        return this._places ? undefined : LoadCode(ScenesCode, () => UIMgr.Instance.LoadBundleCode(ScenesCode));
    }

    /** Runs a scene beside those that run. */
    AddSceneAsync(key: SceneKeys) {
        return this.Run(key, undefined, true);
    }

    RemoveSceneAsync(key: SceneKeys) {
        return this.Remove(key);
    }

    PreloadSceneAsync(key: SceneKeys) {
        return this.Preload(key);
    }

    OnUpdate(dt: number) {
        for (const scene of this.Running) scene.OnUpdate(dt);
    }

    OnLateUpdate(dt: number) {
        for (const scene of this.Running) scene.OnLateUpdate(dt);
    }

    protected override Make(key: SceneKeys) {
        const Scene = (this._places?.scenes ?? this.Title)[key];
        if (!Scene) throw new Error(`the code of ${key} has not come`);
        return new Scene(new NodeContext());
    }

    protected override Tell(step: Step, key: SceneKeys) {
        FrameworkEventSingle.Instance.Dispatch(step, key);
    }

    protected override Replaced(key: SceneKeys, old: SceneKeys) {
        FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.SCENE_SWITCH, key, old);
    }

    protected override Entered(scene: Node) {
        scene.Context.Page.Begin();
    }
}
