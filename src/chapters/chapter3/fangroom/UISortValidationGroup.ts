import { Component } from '../../../engine/Component';
import { UISortValidationItem } from './UISortValidationItem';

/** Photos that are put in order by tapping them. */
export class UISortValidationGroup extends Component {
    get Items() {
        return this.Node.GetComponentsInChildren(UISortValidationItem);
    }

    /** The number of each photo. */
    Show(orders: readonly number[]) {
        for (const [photo, item] of this.Items.entries()) item.CurrentOrder = orders[photo] ?? 0;
    }
}
