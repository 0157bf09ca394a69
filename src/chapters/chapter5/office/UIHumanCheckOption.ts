import { Component } from '../../../engine/Component';
import type { UIButton } from '../../../widgets/UIButton';
import type { UILabel } from '../../../widgets/UILabel';

/** One of three answers. */
export class UIHumanCheckOption extends Component {
    protected _button: UIButton | null = null;
    protected _label: UILabel | null = null;
}
