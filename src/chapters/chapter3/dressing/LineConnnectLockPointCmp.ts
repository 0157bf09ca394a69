import { Component } from '../../../engine/Component';
import type { UISprite } from '../../../widgets/UISprite';

/** A pin on the board of threads. Only its settings yet: the drawing needs them. */
export class LineConnnectLockPointCmp extends Component {
    protected _icon: UISprite | null = null;
    protected _selectIcon: UISprite | null = null;
}
