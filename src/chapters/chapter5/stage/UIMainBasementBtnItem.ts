import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UIButton } from '../../../widgets/UIButton';

/** Stands in until the real one is written: a button that stays pressed. */
export class UIMainBasementBtnItem extends Component {
    protected _button: UIButton | null = null;
    protected _coverNode: DisplayNode | null = null;
    protected _twinkleTimes = 2;
    protected _twinkleInterval = 200;
}
