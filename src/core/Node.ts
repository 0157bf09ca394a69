import { AsyncGroup } from './async/AsyncGroup';
import { BusinessGroup } from './BusinessGroup';
import type { Context } from './Context';
import { DataGroup } from './DataGroup';

enum NodeState {
    None,
    Loading,
    Loaded,
    Unloading,
    Unloaded,
}

/**
 * A part of the program that comes and goes as a whole: the application, a scene, a page. It loads, may be enabled and
 * disabled any number of times, and unloads, once; to come again, a scene is made anew.
 */
export abstract class Node {
    private readonly _datas = new DataGroup();
    private readonly _businesses: BusinessGroup;
    private readonly _loading = new AsyncGroup();
    private readonly _unloading = new AsyncGroup();
    private _state = NodeState.None;
    private _isActive = false;

    constructor(readonly Context: Context) {
        this._businesses = new BusinessGroup(Context);
    }

    get Active() {
        return this._isActive;
    }

    /** Where a node names its data: `group.Add(ItemDataMgr.Instance)`. */
    protected RegisterData(_group: DataGroup) {}

    /** Where a node names what it does: `group.AddBusiness(new LoadingBusiness())`. */
    protected RegisterBusiness(_group: BusinessGroup) {}

    /** Ready when the result has finished, also if some of it failed. */
    LoadAsync(): AsyncGroup {
        if (this._state !== NodeState.None) return this._loading;
        this._state = NodeState.Loading;
        this.RegisterData(this._datas);
        this.RegisterBusiness(this._businesses);
        this._datas.Load(this._loading);
        this._businesses.Load(this._loading);
        this._loading.On(() => {
            this._state = NodeState.Loaded;
        });
        this._loading.End();
        return this._loading;
    }

    /** Only a loaded node unloads; the result of any other never finishes. Disable it first. */
    UnloadAsync(): AsyncGroup {
        if (this._state !== NodeState.Loaded) return this._unloading;
        this._state = NodeState.Unloading;
        this._datas.Unload(this._unloading);
        this._businesses.Unload(this._unloading);
        this._unloading.On(() => {
            this._businesses.Dispose();
            this.Context.Dispose();
            this._state = NodeState.Unloaded;
        });
        this._unloading.End();
        return this._unloading;
    }

    Enable(data?: unknown) {
        if (this._isActive || this._state !== NodeState.Loaded) return;
        this._isActive = true;
        this._businesses.Enable(data);
    }

    Disable() {
        if (!this._isActive || this._state !== NodeState.Loaded) return;
        this._isActive = false;
        this._businesses.Disable();
    }

    OnUpdate(dt: number) {
        if (this._isActive) this._businesses.Update(dt);
    }

    OnLateUpdate(dt: number) {
        if (this._isActive) this._businesses.LateUpdate(dt);
    }
}
