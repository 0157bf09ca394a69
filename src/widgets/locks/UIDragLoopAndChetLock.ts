import { Log } from '../../core/Log';
import { Component } from '../../engine/Component';
import type { UIDragLoopAndChetKey } from './UIDragLoopAndChetKey';
import { EMultipleEventType } from './UIMultipleEventKey';

/** A row of drums with figures: its node raises `Password_State_Changed` whenever one is turned or has counted. */
export class UIDragLoopAndChetLock extends Component {
    static readonly EventType = { Password_State_Changed: 'UIDragLoopAndChetLock_Password_State_Changed' } as const;

    protected _keys: readonly UIDragLoopAndChetKey[] = [];

    /** The drums' faces and the figures, in the order of the keys. */
    get Indexs(): readonly [faces: number[], counts: number[]] {
        const values = this._keys.map((key) => key.KeyValues);
        return [values.map(([face]) => face), values.map(([, count]) => count)];
    }

    /** Puts the keys where they were; nobody is told. */
    Setup(faces: readonly number[], counts: readonly number[]) {
        if (faces.length !== this._keys.length || counts.length !== this._keys.length) {
            Log.Error(
                `[UIDragLoopAndChetLock] ${faces.length} faces, ${counts.length} figures, ${this._keys.length} keys`,
            );
            return;
        }
        for (const [place, key] of this._keys.entries()) key.KeyValues = [faces[place] ?? 0, counts[place] ?? 0];
    }

    override OnEnable() {
        for (const { Node: node } of this._keys) {
            node.On(EMultipleEventType.TOUCH_CLICK, this.OnPasswordChanged, this);
            node.On(EMultipleEventType.TOUCH_DRAG_END, this.OnPasswordChanged, this);
        }
    }

    override OnDisable() {
        for (const { Node: node } of this._keys) {
            node.Off(EMultipleEventType.TOUCH_CLICK, this.OnPasswordChanged, this);
            node.Off(EMultipleEventType.TOUCH_DRAG_END, this.OnPasswordChanged, this);
        }
    }

    private OnPasswordChanged() {
        this.Node.Emit(UIDragLoopAndChetLock.EventType.Password_State_Changed);
    }
}
