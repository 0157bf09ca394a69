import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UIButton } from '../../../widgets/UIButton';
import type { UISprite } from '../../../widgets/UISprite';

/** Stands in for the real one, so that the drawing compiles. */
export class UIBeautyEquip extends Component {
    protected _equip: DisplayNode | null = null;
    protected _equipLight: UISprite | null = null;
    protected _lights: readonly { key: string; color: string }[] = [];
    protected _targets: readonly { button: UIButton; sprite: UISprite; triggerKey: string }[] = [];
}
