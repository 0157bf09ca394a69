import { Log } from '../../core/Log';
import { Component } from '../../engine/Component';
import { KGUIEvent } from '../KGUIEvent';
import type { UIClickLockKey } from './UIClickLockKey';

/**
 * A row of keys to be clicked until they are right. The lock knows no answer: it tells its result as a text to
 * compare, and where the keys stand as a list to save.
 *
 *     this.ViewModel.ClickLock.Init(record.LockIndexes);
 *     this.OnSignal(this.ViewModel.ClickLock.OnKeysChanged, this.OnKeysChanged);
 */
export class UIClickLockCmp extends Component {
    /** In the order of the result. */
    protected _lockKeys: readonly UIClickLockKey[] = [];
    readonly OnKeysChanged = new KGUIEvent<[result: string, indexes: number[]]>();
    private _interactive = true;

    /** The keys' values one after the other, with nothing between them. */
    get Result() {
        return this._lockKeys.map((key) => key.Result).join('');
    }

    /** Where each key stands; a new list at each call. */
    get IndexArray() {
        return this._lockKeys.map((key) => key.Index);
    }

    get Interactive() {
        return this._interactive;
    }

    /** For all keys at once; set to what it is, it leaves alone what was set key by key. */
    set Interactive(interactive: boolean) {
        if (interactive === this._interactive) return;
        this._interactive = interactive;
        for (const key of this._lockKeys) key.Interactive = interactive;
    }

    /** Puts the keys where they were; nobody is told. */
    Init(indexes: readonly number[]) {
        if (indexes.length !== this._lockKeys.length) {
            Log.Error(`【UIClickLockCmp】 ${indexes.length} places for ${this._lockKeys.length} keys`);
            return;
        }
        for (const [place, key] of this._lockKeys.entries()) key.Init(indexes[place] ?? 0);
    }

    override OnEnable() {
        for (const key of this._lockKeys) key.Events.on(this.OnKeyClick, this);
    }

    override OnDisable() {
        for (const key of this._lockKeys) key.Events.off(this.OnKeyClick);
    }

    private OnKeyClick() {
        this.OnKeysChanged.dispatch(this.Result, this.IndexArray);
    }
}
