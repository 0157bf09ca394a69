import { Component } from '../engine/Component';
import { Text } from '../engine/text/Text';

/** Prints all words of its branch whenever it is shown. */
export class LabelCollector extends Component {
    override OnEnable() {
        console.log(
            this.Node.GetComponentsInChildren(Text)
                .map((text) => text.Text)
                .join(''),
        );
    }
}
