import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { UIButton } from '../../widgets/UIButton';
import type { UIMultiSprite } from '../../widgets/UIMultiSprite';

/** A curtain that changes its picture when its cord is pulled. */
export class UICurtainSwitch extends Component {
    protected _zipperBtn: UIButton | null = null;
    protected _zipper: DisplayNode | null = null;
    protected _curtain: UIMultiSprite | null = null;
}
