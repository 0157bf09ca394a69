import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { LeaveTo } from '../../../engine/Guise';
import { UIButton } from '../../../widgets/buttons/UIButton';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import { EPHLiquidType } from './TestPaper';

/** A strip on which nothing was dripped. */
export const Blank = '#ffffff';

/** A tube with a cork. Its node raises `PH_LIQUID_TUBE_CLICK` with what is in it. */
export class PHLiquidTube extends Component {
    static readonly PH_LIQUID_TUBE_CLICK = 'PH_LIQUID_TUBE_CLICK';

    protected _cork: DisplayNode | null = null;
    /** What a strip looks like after a drop of it. */
    protected _color = Blank;
    protected _type = EPHLiquidType.NONE;

    get Color() {
        return this._color;
    }

    get Type() {
        return this._type;
    }

    Selected() {
        if (!this._cork?.Active) return;
        this._cork.Active = false;
        LeaveTo(this._cork, 0.25, { Y: 70, Opacity: 0 }, 'quadOut');
    }

    UnSelected() {
        if (this._cork) this._cork.Active = true;
    }

    override OnEnable() {
        const tell = () => this.Node.Emit(PHLiquidTube.PH_LIQUID_TUBE_CLICK, this._type);
        this.Node.On(UIButton.EventClick, tell, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }
}

/** A strip of test paper. Its node raises `PH_TEST_PAPER_CLICK` with its place among the others. */
export class PHTestPaper extends Component {
    static readonly PH_TEST_PAPER_CLICK = 'PH_TEST_PAPER_CLICK';

    protected _paper: UISprite | null = null;
    protected _index = 0;
    private _fillType = EPHLiquidType.NONE;

    get FillType() {
        return this._fillType;
    }

    Fill(type: EPHLiquidType, color: string) {
        this._fillType = type;
        if (this._paper) this._paper.Color = color;
    }

    override OnEnable() {
        const tell = () => this.Node.Emit(PHTestPaper.PH_TEST_PAPER_CLICK, this._index);
        this.Node.On(UIButton.EventClick, tell, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }
}

/** The strips once more, to be torn away. */
export class PHColorGroup extends Component {
    protected _sprites: readonly UISprite[] = [];

    SetColors(colors: readonly string[]) {
        for (const [place, sprite] of this._sprites.entries()) sprite.Color = colors[place] ?? Blank;
    }
}
