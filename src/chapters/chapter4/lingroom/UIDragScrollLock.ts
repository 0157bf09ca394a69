import { Component } from '../../../engine/Component';
import type { UILabel } from '../../../widgets/UILabel';

/** These stand in for the real ones, so that the drawing compiles. */
export class UIDragScrollLoopKey extends Component {
    /** The figure before, the one that counts, the one after. */
    protected _labels: readonly UILabel[] = [];
}

export class UIDragScrollLock extends Component {
    protected _keys: readonly UIDragScrollLoopKey[] = [];
}
