import { Component } from '../../engine/Component';
import type { UIMultiSprite } from '../../widgets/UIMultiSprite';

/** Coloured light on the curtain, and what it shows there. */
export class UIProjectionCtrl extends Component {
    protected _light: UIMultiSprite | null = null;
    protected _projection: UIMultiSprite | null = null;
}
