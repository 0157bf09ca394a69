import type { AsyncGroup } from './async/AsyncGroup';
import type { DataSingleton } from './DataSingleton';
import { CallHooks } from './Hooks';

/** The data that a node loads and unloads. */
export class DataGroup {
    private readonly _datas: DataSingleton[] = [];

    Add(data: DataSingleton) {
        this._datas.push(data);
    }

    Load(group: AsyncGroup) {
        CallHooks(this._datas, 'OnLoadAsync', group);
    }

    Unload(group: AsyncGroup) {
        CallHooks(this._datas, 'OnUnloadAsync', group);
    }
}
