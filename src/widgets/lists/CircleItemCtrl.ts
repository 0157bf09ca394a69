import type { Context } from '../../core/Context';

/** What one item of a `UICircle` does. `VM` holds its parts, `Data` what it shows. */
export abstract class CircleItemCtrl<Parts, Data> {
    constructor(
        readonly Index: number,
        readonly VM: Parts,
        readonly Data: Data,
        readonly Context: Context,
    ) {}

    /** Shows the data anew. */
    OnRefresh(): void {}
    /** It has come into the window in which an item is chosen. */
    OnEnterCenter(): void {}
    OnExitCenter(): void {}
}
