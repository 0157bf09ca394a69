import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UISpine } from '../../../widgets/UISpine';
import type { UISprite } from '../../../widgets/UISprite';
import { VChaseEntity } from './VChaseEntity';

export class VChaseEnemy extends VChaseEntity {
    protected _hpNode: DisplayNode | null = null;
    protected _hpProgress: UISprite | null = null;
    protected _ani: UISpine | null = null;
}
