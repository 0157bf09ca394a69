import { Component } from '../../engine/Component';

/** Parts of a drawing under names of their own, for code that gets copies of it. */
export class UINested extends Component {
    protected _keyList: readonly string[] = [];
    /** One for each name: components, or nodes that have none. Of two that bear the same, the later counts. */
    protected _objList: readonly object[] = [];

    Get(key: string) {
        return this._objList[this._keyList.lastIndexOf(key)];
    }
}
