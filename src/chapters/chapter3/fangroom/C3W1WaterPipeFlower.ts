import { Component } from '../../../engine/Component';
import { ComeFrom } from '../../../engine/Guise';

/** A flower between four valves. */
export class C3W1WaterPipeFlower extends Component {
    UpdateState(isShown: boolean) {
        if (isShown && !this.Node.Active) ComeFrom(this.Node, 0.3, { Scale: 0.2 }, 'backOut');
        this.Node.Active = isShown;
    }
}
