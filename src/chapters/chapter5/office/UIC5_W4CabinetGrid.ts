import { Component } from '../../../engine/Component';
import type { UIC5_W4CabinetItem } from './UIC5_W4CabinetItem';

/** The cabinet's grid of three rows and eight columns, in which six letter openers slide. */
export class UIC5_W4CabinetGrid extends Component {
    protected _items: UIC5_W4CabinetItem[] = [];
    protected _cellSize = { width: 88, height: 99 };
    protected _paddingLeft = 12.5;
    protected _paddingTop = 2.5;
}
