import type { UISpine } from '../../../widgets/UISpine';
import { VChaseEntity } from './VChaseEntity';

export class VChaseFog extends VChaseEntity {
    protected _ani: UISpine | null = null;
}
