import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { C4 } from '../C4';
import { DripTime, type PHDropper } from './PHDropper';
import { Blank, PHLiquidTube, PHTestPaper } from './PHParts';
import { EPHLiquidType, TryDrip } from './TestPaper';

/**
 * Eight liquids and as many strips of test paper: a tube is chosen, and its dropper brings a drop to the strip that is
 * touched. There is nothing to solve; the colours are a clue.
 */
export class PHExperiment extends Component {
    protected _tubes: readonly PHLiquidTube[] = [];
    protected _papers: readonly PHTestPaper[] = [];
    protected _dropper: PHDropper | null = null;

    /** Told as a drop sets out, with the seconds that it takes, and after each strip that has taken one. */
    readonly OnDrip = new KGUIEvent<[seconds: number]>();
    readonly OnChanged = new KGUIEvent();

    private _selected = EPHLiquidType.NONE;

    /** The strips as they were left; no tube is open. */
    Setup(types: readonly EPHLiquidType[]) {
        this._dropper?.SetVisible(false);
        this.TubeOf(this._selected)?.UnSelected();
        this._selected = EPHLiquidType.NONE;
        for (const [place, paper] of this._papers.entries()) {
            const type = types[place] ?? EPHLiquidType.NONE;
            paper.Fill(type, this.ColorOf(type));
        }
    }

    /** New strips; the open tube stays open. */
    Reset() {
        for (const paper of this._papers) paper.Fill(EPHLiquidType.NONE, Blank);
    }

    GetFillColors() {
        return this._papers.map((paper) => this.ColorOf(paper.FillType));
    }

    GetFillTypes() {
        return this._papers.map((paper) => paper.FillType);
    }

    override OnEnable() {
        for (const { Node: tube } of this._tubes) {
            tube.On(PHLiquidTube.PH_LIQUID_TUBE_CLICK, (type: unknown) => this.Choose(Number(type)), this);
        }
        for (const { Node: paper } of this._papers) {
            paper.On(PHTestPaper.PH_TEST_PAPER_CLICK, (place: unknown) => this.OnPaper(Number(place)), this);
        }
    }

    /** A drop that has not fallen yet never falls. */
    override OnDisable() {
        for (const { Node: node } of [...this._tubes, ...this._papers]) node.OffOwner(this);
    }

    private TubeOf(type: EPHLiquidType) {
        return this._tubes.find((tube) => tube.Type === type);
    }

    private ColorOf(type: EPHLiquidType) {
        return this.TubeOf(type)?.Color ?? Blank;
    }

    private PlaceOf(node: DisplayNode) {
        return this.Node.ToLocal(node.ToWorld({ x: 0, y: 0 }));
    }

    private Choose(type: EPHLiquidType) {
        const tube = this.TubeOf(type);
        if (type === this._selected || !tube) return;
        this.TubeOf(this._selected)?.UnSelected();
        this._selected = type;
        tube.Selected();
        this._dropper?.SetVisible(true);
        this._dropper?.ResetPos(this.PlaceOf(tube.Node));
    }

    private OnPaper(place: number) {
        const paper = this._papers[place];
        if (!paper) return;
        const drip = TryDrip(this.GetFillTypes(), place, this._selected);
        if (drip === 'has no liquid') C4.Tip('TestPaperNeedsLiquid');
        else if (drip === 'is tested already') C4.Tip('LiquidIsAlreadyTested');
        else if (drip === 'takes it') this.Drip(paper);
    }

    private Drip(paper: PHTestPaper) {
        this.OnDrip.dispatch(DripTime);
        this._dropper?.Drop(this.PlaceOf(paper.Node), () => {
            paper.Fill(this._selected, this.ColorOf(this._selected));
            this.OnChanged.dispatch();
        });
    }
}
