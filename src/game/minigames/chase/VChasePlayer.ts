import type { UISpine } from '../../../widgets/UISpine';
import { VChaseEntity } from './VChaseEntity';

export class VChasePlayer extends VChaseEntity {
    protected _ani: UISpine | null = null;
}
