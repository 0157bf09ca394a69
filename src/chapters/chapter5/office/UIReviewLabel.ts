import { Component } from '../../../engine/Component';
import type { UILabel } from '../../../widgets/UILabel';

/** One line of the chat in the computer. */
export class UIReviewLabel extends Component {
    protected _label: UILabel | null = null;
    protected _interval = 0.05;
    protected _placeholder = '_';
    protected _delayEnd = 0.2;
}
