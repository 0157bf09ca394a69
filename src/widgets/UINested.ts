import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';

/** Parts of a drawing under names of their own, for code that gets copies of it. */
export class UINested extends Component {
    protected _keyList: readonly string[] = [];
    /** One for each name; of two that bear the same, the later counts. */
    protected _objList: readonly (Component | DisplayNode)[] = [];

    Get(key: string) {
        return this._objList[this._keyList.lastIndexOf(key)];
    }
}
