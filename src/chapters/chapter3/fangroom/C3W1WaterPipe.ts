import { UISwitch } from '../../../widgets/buttons/UISwitch';

/** A piece of pipe on the irrigation board: on is full of water. */
export class C3W1WaterPipe extends UISwitch {}
