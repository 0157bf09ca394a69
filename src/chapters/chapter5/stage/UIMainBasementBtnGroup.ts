import { Component } from '../../../engine/Component';
import type { UIMainBasementBtnItem } from './UIMainBasementBtnItem';

/** Stands in until the real one is written. */
export class UIMainBasementBtnGroup extends Component {
    protected _items: UIMainBasementBtnItem[] = [];
}
