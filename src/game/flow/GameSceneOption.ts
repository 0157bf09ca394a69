import type { Context } from '../../core/Context';
import { Log } from '../../core/Log';
import { AppDataMgr } from '../../state/AppDataMgr';
import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import { UIKeys } from '../../view/UIKeys';

/** The heads-up display. */
const common = [UIKeys.CommonLeftView, UIKeys.CommonRightView, UIKeys.CommonTopView, UIKeys.CommonLeftRightView];

/** The running scene: the pages that it has, and the display that it carries in front of them. */
export class GameSceneOption {
    constructor(
        readonly Key: SceneKeys,
        private readonly _context: Context,
        private readonly _pages: readonly PageKeys[],
    ) {}

    HasPage(page: PageKeys) {
        return this._pages.includes(page);
    }

    RunPage(page: PageKeys, data?: unknown) {
        return this._context.Page.OpenPageAsync(page, data);
    }

    /** Shows the display and the saved page, or the scene's first one. */
    RunDefaultPage() {
        const { Page: saved, UnLockPage: known } = AppDataMgr.Instance;
        // Out of a room that is no more one comes to the last that the map knows: the first may have no way out.
        const newest = saved && this._pages.findLast((one) => known.includes(one));
        const page = this._pages.find((one) => one === saved) ?? (newest || this._pages[0]);
        if (saved && page !== saved) Log.Error(`${this.Key} has no page ${saved}; ${page} takes its place`);
        AppDataMgr.Instance.Page = page;
        for (const view of common) this._context.UI.OpenAsync(view);
        return page && this.RunPage(page);
    }

    CloseCommon() {
        for (const view of common) this._context.UI.Close(view);
    }
}
