import { Component } from '../../engine/Component';
import { ShowOnly } from '../Choice';

/** Shows the card that was put in; the cards are its children. */
export class UICardSwitch extends Component {
    /** Below 0 there is no card. */
    SetSprite(index: number) {
        ShowOnly(this.Node.Children, index);
    }
}
