import { Component } from '../engine/Component';

/** Stands in for the real one, so that the drawing compiles. */
export class UIAudioWaveAnim extends Component {
    protected _maxValue = 200;
    protected _minValue = 20;
    protected _duration = 0.5;
}
