import { Component } from '../../../engine/Component';

/** A flower between four valves. */
export class C3W1WaterPipeFlower extends Component {}
