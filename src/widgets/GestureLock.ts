import { Component } from '../engine/Component';
import type { Graphics } from '../engine/Graphics';
import type { GestureLockPoint } from './GestureLockPoint';

export class GestureLock extends Component {
    protected _xPoint = 3;
    protected _spaceX = 100;
    protected _yPoint = 3;
    protected _spaceY = 100;
    protected _lineG: Graphics | null = null;
    protected _endG: Graphics | null = null;
    protected _point: GestureLockPoint | null = null;
}
