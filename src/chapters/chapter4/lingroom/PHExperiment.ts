import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UISprite } from '../../../widgets/UISprite';

/** These stand in for the real ones, so that the drawing compiles. */
export class PHLiquidTube extends Component {
    protected _cork: DisplayNode | null = null;
    protected _color = '#ffffff';
    protected _type = 0;
}

export class PHTestPaper extends Component {
    protected _paper: UISprite | null = null;
    protected _index = 0;
}

export class PHDropper extends Component {}

export class PHColorGroup extends Component {
    protected _sprites: readonly UISprite[] = [];
}

export class PHExperiment extends Component {
    protected _tubes: readonly PHLiquidTube[] = [];
    protected _papers: readonly PHTestPaper[] = [];
    protected _dropper: PHDropper | null = null;
}
