import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { BaseBusiness } from '../../core/BaseBusiness';
import { TableRegisters } from '../../data/tables/TableRegisters';
import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import { GameSceneSwitchMgr } from './GameSceneSwitchMgr';

/**
 * Lets the player into a scene's pages and shows the heads-up display. Every game scene has one; the class of a scene
 * that has more to do derives from it.
 *
 *     group.AddBusiness(new ScenePagesBusiness(SceneKeys.Chapter1Scene, PageKeys.Bedroom, PageKeys.RecordingRoom));
 */
export class ScenePagesBusiness extends BaseBusiness {
    private readonly _pages: readonly PageKeys[];

    constructor(
        private readonly _scene: SceneKeys,
        ...pages: readonly PageKeys[]
    ) {
        super();
        this._pages = pages;
    }

    /** Somebody may speak as soon as a wall is seen. */
    override OnLoadAsync(group: AsyncGroup) {
        const open = () => GameSceneSwitchMgr.Instance.OpenScene(this._scene, this.Context, this._pages);
        group.AddAsync(TableRegisters.LoadWords().On(() => group.AddAsync(open())));
    }

    override OnDisable() {
        GameSceneSwitchMgr.Instance.ReleaseSceneStatue(this._scene);
    }
}
