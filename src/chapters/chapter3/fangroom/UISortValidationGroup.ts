import { Component } from '../../../engine/Component';

/** Photos that are put in order by tapping them. */
export class UISortValidationGroup extends Component {}
