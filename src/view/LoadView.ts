import { Async } from '../core/Async';
import { AsyncGroup } from '../core/AsyncGroup';
import type { Context } from '../core/Context';
import { Log } from '../core/Log';
import { ToError } from '../core/ToError';
import { ResResultAsync } from '../res/ResResultAsync';
import type { UIKey } from './UIKey';
import { UIMgr } from './UIMgr';
import type { UIView } from './UIView';

/** Loads a screen's drawing and its code side by side, and makes the view from them. */
export function LoadView(key: UIKey, guid: number, context: Context) {
    const load = new ResResultAsync<UIView>();
    const prefab = context.Res.LoadPrefabAsync(key.key);
    const parts = new AsyncGroup();
    parts.AddAsync(prefab);
    parts.AddAsync(LoadCode(key));
    parts.On(() => {
        const node = prefab.GetResult();
        try {
            if (!node || parts.Error) throw parts.Error;
            if (!key.factory) throw new Error('nobody has defined what it does');
            node.Active = false;
            load.Finish(null, key.factory(guid, node, context));
        } catch (thrown) {
            if (node) context.Res.Recycle(node, true);
            Log.Error(`${key.name} cannot be opened: ${ToError(thrown).message}`);
            load.Finish(ToError(thrown), null);
        }
    });
    parts.End();
    return load;
}

/** Brings in the code of the screen's bundle, once. */
export function LoadCode(key: UIKey) {
    const code = key.factory ? undefined : UIMgr.Instance.Code(key.Bundle);
    if (!code) return undefined;
    const load = new Async();
    code.catch((thrown) => {
        load.Error = ToError(thrown);
    }).finally(() => load.Completed());
    return load;
}
