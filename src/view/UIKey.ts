import type { Context } from '../core/Context';
import type { DisplayNode } from '../engine/DisplayNode';
import type { UIProxy } from './UIProxy';
import type { UIView } from './UIView';

export type ViewFactory = (guid: number, node: DisplayNode, context: Context) => UIView;

/** A screen as the whole program knows it: by this one object. */
export class UIKey {
    /** Makes the screen from its drawing's nodes. Absent until the code that defines the screen has loaded. */
    factory?: ViewFactory;
    /** Whose screen it is, whoever opens or closes it. Absent for most: each context has its own. */
    Home?: UIProxy;

    constructor(
        readonly name: string,
        /** Where the drawing lies, its bundle first. */
        readonly key: string,
    ) {}

    get Bundle() {
        return this.key.slice(0, this.key.indexOf('/'));
    }
}
