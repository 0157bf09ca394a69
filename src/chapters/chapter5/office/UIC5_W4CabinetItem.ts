import { Component } from '../../../engine/Component';

/** A letter opener that slides through the cabinet's grid. */
export class UIC5_W4CabinetItem extends Component {}
