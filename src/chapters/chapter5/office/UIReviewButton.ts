import { Component } from '../../../engine/Component';
import type { UIButton } from '../../../widgets/UIButton';
import type { UILabel } from '../../../widgets/UILabel';

/** One answer in the chat in the computer. */
export class UIReviewButton extends Component {
    protected _button: UIButton | null = null;
    protected _label: UILabel | null = null;
    protected _minWidth = 200;
    protected _spaceX = 70;
}
