import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { UIButton } from '../../widgets/UIButton';

/** A strip of photos that moves by one page at a time. */
export class UIAlbumView extends Component {
    protected _target: DisplayNode | null = null;
    protected _prevBtn: UIButton | null = null;
    protected _nextBtn: UIButton | null = null;
    protected _stepValue = 100;
    protected _pageCount = 5;
    protected _tween = true;
}
