import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import { LoginBusiness } from './LoginBusiness';

/** The title. */
export class LoginScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new LoginBusiness());
    }
}
