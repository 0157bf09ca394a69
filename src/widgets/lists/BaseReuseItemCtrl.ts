import type { UINested } from './UINested';

/** The parts of a node that shows an item. */
export interface IReuseViewModel {
    OnInit(nested: UINested | null): void;
}

/** What one item of a `UIReuseLiteList` does; it lives on while the item is out of sight. */
export abstract class BaseReuseItemCtrl<Parts extends IReuseViewModel = IReuseViewModel> {
    Index = 0;
    /** Of the node that shows it now. */
    VM: Parts | null = null;

    OnShow(): void {}
    OnHide(): void {}
    OnRefresh(_data: unknown): void {}
}
