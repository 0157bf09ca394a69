import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { BaseBusiness } from '../../core/BaseBusiness';
import type { PageKeys } from '../../view/PageKeys';
import type { UIKey } from '../../view/UIKey';
import { GameSceneSwitchMgr } from './GameSceneSwitchMgr';

/**
 * Shows a page's walls, named as the player sees them when turning to the right. Every page has one; the class of a
 * page that has more to do derives from it.
 *
 *     group.AddBusiness(new PageWallsBusiness(PageKeys.Opening, UIKeys.OpeningViewNew));
 */
export class PageWallsBusiness extends BaseBusiness {
    private readonly _fars: readonly UIKey[];

    constructor(
        private readonly _page: PageKeys,
        ...fars: readonly UIKey[]
    ) {
        super();
        this._fars = fars;
    }

    override OnLoadAsync(group: AsyncGroup) {
        group.AddAsync(GameSceneSwitchMgr.Instance.PreloadPage(this._page, this.Context, this._fars));
    }

    override OnEnable(_data?: unknown) {
        GameSceneSwitchMgr.Instance.OpenDefaultPage();
    }

    override OnDisable() {
        GameSceneSwitchMgr.Instance.ReleasePageStatue(this._page);
    }
}
