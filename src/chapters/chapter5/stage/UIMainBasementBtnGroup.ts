import { Component } from '../../../engine/Component';
import type { UIMainBasementBtnItem } from './UIMainBasementBtnItem';

/** The row of buttons on the hatch. */
export class UIMainBasementBtnGroup extends Component {
    protected _items: UIMainBasementBtnItem[] = [];

    /** Presses those whose numbers these are, and no other. */
    Hold(numbers: string) {
        for (const [place, item] of this._items.entries()) item.Press(numbers.includes(`${place + 1}`));
    }

    /** What was pressed was wrong: all of them blink and are free again. */
    Twinkle() {
        for (const item of this._items) item.Twinkle();
    }
}
