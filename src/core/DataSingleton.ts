import type { AsyncGroup } from './async/AsyncGroup';
import { Singleton } from './Singleton';

/** Keeper of one kind of data, which can load with the node that registers it. */
export abstract class DataSingleton extends Singleton {
    OnLoadAsync(_group: AsyncGroup) {}
    OnUnloadAsync(_group: AsyncGroup) {}
}
