import { Done } from '../../core/async/Answers';
import type { Async } from '../../core/async/Async';
import type { Context } from '../../core/Context';
import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import { ItemNearViewTableRepository } from '../../data/tables/ItemTables';
import { AppDataMgr } from '../../state/AppDataMgr';
import { CommonBitMgr } from '../../state/CommonBitMgr';
import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import { SceneMgr } from '../../view/SceneMgr';
import { TIP } from '../../view/Tip';
import type { UIKey } from '../../view/UIKey';
import { ItemService } from '../systems/items/ItemService';
import { GamePageOption } from './GamePageOption';
import { GameSceneOption } from './GameSceneOption';

/**
 * Knows where the player is and moves them: a scene, in it a page, on that a wall, over it close-ups. Every step is
 * saved. Content moves the player with the functions of `Navigation`.
 */
export class GameSceneSwitchMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(GameSceneSwitchMgr);
    }

    private _scene?: GameSceneOption;
    private _page?: GamePageOption;

    /** How many walls the player can turn to. */
    get FarsCount() {
        return this._page?.FarsCount ?? 0;
    }

    /** Goes to another scene. The one that was saved goes on where the player left it. */
    RunScene(scene: SceneKeys, page?: PageKeys, far?: UIKey, data?: unknown): Async | undefined {
        if (this._scene?.Key === scene) return undefined;
        const place = AppDataMgr.Instance;
        if (place.Scene !== scene) {
            place.Scene = scene;
            place.Page = page;
            place.Far = far?.name;
        }
        return SceneMgr.Instance.RunSceneAsync(scene, data);
    }

    /** Goes to another page of the scene, at once to a close-up of the wall if one is given. */
    RunPage(page: PageKeys, far: UIKey, near?: UIKey, data?: unknown): Async | undefined {
        if (this._page?.Key === page) return undefined;
        if (!this._scene?.HasPage(page)) {
            Log.Error(`${this._scene?.Key} has no page ${page}`);
            return undefined;
        }
        const place = AppDataMgr.Instance;
        if (place.Page !== page) {
            CommonBitMgr.Instance.Clean();
            place.Page = page;
            place.Far = far.name;
            place.Nears = near ? [near.name] : [];
        }
        return this._scene.RunPage(page, data);
    }

    /** A close-up stays shut when nothing is left in it. */
    OpenNear(near: UIKey, data?: unknown) {
        if (!ItemService.Instance.HasPickNearItem(near.name)) this._page?.OpenNear(near, data);
        else TIP(ItemNearViewTableRepository.Instance.GetByPk(near.name)?.remark ?? 0);
    }

    CloseNear(near: UIKey) {
        this._page?.CloseNear(near);
    }

    CloseLastNear() {
        this._page?.CloseLastNear();
    }

    StepBack() {
        this._page?.StepBack();
    }

    OpenOver(screen: UIKey) {
        this._page?.OpenOver(screen);
    }

    CloseAllNear() {
        this._page?.CloseAllNear();
    }

    /** Finishes when the wall to the left can be shown at once. */
    PreloadLeftFar() {
        return this._page?.PreloadLeftFar() ?? Done();
    }

    LeftFar(data?: unknown) {
        this._page?.LeftFar(data);
    }

    RightFar(data?: unknown) {
        this._page?.RightFar(data);
    }

    OpenFar(far: UIKey, data?: unknown) {
        return this._page?.OpenFar(far, data) ?? Done();
    }

    TransitionFar(far: UIKey) {
        this._page?.TransitionFar(far);
    }

    /** Called by a scene while it loads; the result is the load of the saved page. */
    OpenScene(scene: SceneKeys, context: Context, pages: readonly PageKeys[]) {
        this._scene?.CloseCommon();
        this._scene = new GameSceneOption(scene, context, pages);
        return this._scene.RunDefaultPage();
    }

    /** Called by a scene when it ends. The next one may be there already. */
    ReleaseSceneStatue(scene: SceneKeys) {
        if (this._scene?.Key !== scene) return;
        this._scene.CloseCommon();
        this._scene = undefined;
    }

    /** Called by a page while it loads, with its walls as the player sees them when turning to the right. */
    PreloadPage(page: PageKeys, context: Context, fars: readonly UIKey[]) {
        this._page?.Release();
        this._page = new GamePageOption(page, context, fars);
        return this._page.PreloadDefaultFar();
    }

    /** Called by a page when it is enabled. */
    OpenDefaultPage() {
        return this._page?.RunDefaultFar() ?? Done();
    }

    /** Called by a page when it ends. The next one may be there already. */
    ReleasePageStatue(page: PageKeys) {
        if (this._page?.Key !== page) return;
        this._page.Release();
        this._page = undefined;
    }
}
