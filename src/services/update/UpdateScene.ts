import { BaseBusiness } from '../../core/BaseBusiness';
import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import { UpdateView } from './UpdateView';

/** Where the game looks for a newer version of itself before the title. */
export class UpdateScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new UpdateBusiness());
    }
}

class UpdateBusiness extends BaseBusiness {
    override OnEnable() {
        this.Context.UI.OpenAsync(UpdateView);
    }
}
