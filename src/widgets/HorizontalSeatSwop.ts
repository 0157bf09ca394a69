import { Component } from '../engine/Component';
import type { HorizontalSeatSwopDrag } from './HorizontalSeatSwopDrag';

/** A row of pieces that is put in order by dragging them sideways. */
export class HorizontalSeatSwop extends Component {
    protected _seatswops: HorizontalSeatSwopDrag[] = [];
    protected _spaceingX = 0;
}
