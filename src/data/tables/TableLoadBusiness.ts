import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { BaseBusiness } from '../../core/BaseBusiness';
import { TableRegisters } from './TableRegisters';

/** The application has loaded only when the tables of the title are there. */
export class TableLoadBusiness extends BaseBusiness {
    override OnLoadAsync(group: AsyncGroup) {
        TableRegisters.Register(group);
    }
}
