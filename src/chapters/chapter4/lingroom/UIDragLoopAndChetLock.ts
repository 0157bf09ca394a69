import { Component } from '../../../engine/Component';
import type { UIButton } from '../../../widgets/UIButton';
import type { UILabel } from '../../../widgets/UILabel';
import type { UIMultiSprite } from '../../../widgets/UIMultiSprite';

/** Stands in for the real one, so that the drawing compiles. */
export class UIDragLoopAndChetLock extends Component {
    protected _drums: readonly UIMultiSprite[] = [];
    protected _buttons: readonly UIButton[] = [];
    protected _labels: readonly UILabel[] = [];
}
