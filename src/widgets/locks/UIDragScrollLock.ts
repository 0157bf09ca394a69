import { Log } from '../../core/Log';
import { Component } from '../../engine/Component';
import type { UIDragScrollKey } from './UIDragScrollKey';
import { EMultipleEventType } from './UIMultipleEventKey';

/**
 * A row of keys to be dragged until they are right. Its node raises `Password` with their values one after the other,
 * after each drag; the lock knows no answer.
 *
 *     DragScrollLock.SetKeyValues(record.Wheels);
 *     this.OnNode(DragScrollLock.Node, UIDragScrollLock.EventType.Password, () => { … DragScrollLock.GetKeyValues() … });
 */
export class UIDragScrollLock extends Component {
    static readonly EventType = { Password: 'Password' } as const;

    /** In the order of the result. */
    protected _scrollKeys: readonly UIDragScrollKey[] = [];

    GetKeyValues() {
        return this._scrollKeys.map((key) => key.KeyValue);
    }

    /** Puts the keys where they were; nobody is told. */
    SetKeyValues(values: readonly number[]) {
        if (values.length !== this._scrollKeys.length) {
            Log.Error('UIDragScrollLock 键值数组长度错误.');
            return;
        }
        for (const [place, key] of this._scrollKeys.entries()) key.KeyValue = values[place] ?? 0;
    }

    override OnEnable() {
        for (const key of this._scrollKeys) key.Node.On(EMultipleEventType.TOUCH_DRAG_END, this.VerifyPassword, this);
    }

    override OnDisable() {
        for (const key of this._scrollKeys) key.Node.Off(EMultipleEventType.TOUCH_DRAG_END, this.VerifyPassword, this);
    }

    private VerifyPassword() {
        this.Node.Emit(UIDragScrollLock.EventType.Password, this.GetKeyValues().join(''));
    }
}
