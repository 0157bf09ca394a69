import { UIButton } from '../../../widgets/UIButton';

/** Stands in for the real one, so that the drawing compiles. Colours: 0 green, 1 red, 2 blue, 3 yellow. */
export class UIUnoComponent extends UIButton {
    protected _heapId = 0;
    protected _unoId = 0;
    protected _unoColor = 1;
}
