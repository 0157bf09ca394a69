import type { Async } from '../core/async/Async';
import type { Context } from '../core/Context';
import { Log } from '../core/Log';
import { ToError } from '../core/ToError';
import { ResResultAsync } from '../res/ResResultAsync';
import type { UIKey } from './UIKey';
import type { UIView } from './UIView';

/** Makes a screen as soon as its drawing and its code are there. */
export function LoadView(key: UIKey, guid: number, context: Context, code?: Async) {
    const load = new ResResultAsync<UIView>();
    context.Res.LoadPrefabAsync(key.key, code).On((prefab) => {
        const node = prefab.GetResult();
        try {
            if (!node) throw prefab.Error;
            if (!key.factory) throw new Error('nobody has defined what it does');
            node.Active = false;
            load.Finish(null, key.factory(guid, node, context));
        } catch (thrown) {
            if (node) context.Res.Recycle(node, true);
            // Why there is no drawing was said by who looked for it.
            if (node) Log.Error(`${key.name} cannot be opened: ${ToError(thrown).message}`);
            load.Finish(ToError(thrown), null);
        }
    });
    return load;
}
