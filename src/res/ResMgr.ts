import { Singleton } from '../core/Singleton';
import { AssetModule } from './AssetModule';

/**
 * Holds what the game keeps as long as it runs: tables, music, screens loaded ahead. What belongs to a scene,
 * a page or a single widget is loaded through its own `ResProxy`.
 *
 *     ResMgr.Instance.LoadAsync('Common/Images/btn_empty', 'picture').Then((frame) => { … });
 */
export class ResMgr extends AssetModule {
    static get Instance() {
        return Singleton.Of(ResMgr);
    }

    private readonly _proxies = new Map<AssetModule, number>();
    private _code = 0;

    /** Gives a new proxy its number. */
    Join(proxy: AssetModule) {
        this._proxies.set(proxy, this._code);
        return this._code++;
    }

    Leave(proxy: AssetModule) {
        this._proxies.delete(proxy);
    }

    /** At the end of the program: also what proxies still hold is given back. */
    override Dispose() {
        for (const [proxy, code] of this._proxies) {
            console.log(`relese assetmodule :${code}`);
            proxy.Dispose();
        }
        this._code = 0;
        super.Dispose();
    }
}
