import { Component } from '../../engine/Component';

/** One item of a `UIFixedReuseList`. Lists derive their own, with whatever fills it. */
export class UIFixedReuseListItem extends Component {
    /** Which item of the list it shows now. */
    Index = 0;
}
