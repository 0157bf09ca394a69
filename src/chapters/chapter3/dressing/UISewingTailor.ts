import { GetDistanceV2 } from '../../../core/utils/PointUtil';
import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import { UIButton } from '../../../widgets/buttons/UIButton';
import type { UIGroupSerialize } from '../../../widgets/buttons/UIGroupSerialize';
import { KGUIEvent } from '../../../widgets/KGUIEvent';

/** One line to cut along. */
export interface SewingPoint {
    readonly StartPoint: Point;
    readonly EndPoint: Point;
}

/** One piece of cloth: its lines, and a button for each. */
export interface SewingTailorItem {
    readonly sewingPoints: readonly SewingPoint[];
    readonly CircleGroup: UIGroupSerialize;
    readonly Node: DisplayNode;
}

const CutTime = 1.5;
/** How far a finger has to pull the scissors before they run. */
const Pull = 40;
/** Where the blades of the drawn scissors point, in degrees. */
const BladeAngle = 128;

/** Cuts pieces of cloth one after the other: scissors run along each line whose beginning is tapped, or pulled. */
export class UISewingTailor extends Component {
    protected _tailorItems: readonly SewingTailorItem[] = [];
    /** The scissors that travel along the lines. */
    protected _target: DisplayNode | null = null;
    readonly OnStart = new KGUIEvent();
    readonly OnCut = new KGUIEvent<[piece: number, line: number]>();
    private _index = 0;
    private _cut?: Tween;

    /** The piece that lies on the table. */
    get CurrentIndex() {
        return this._index;
    }

    set CurrentIndex(index: number) {
        this._index = Math.min(Math.max(index, 0), this._tailorItems.length - 1);
        for (const [place, piece] of this._tailorItems.entries()) piece.Node.Active = place === this._index;
    }

    /** Begins with that piece; nothing of it is cut yet. */
    Init(index: number) {
        for (const { start } of this.Lines) start.Active = true;
        this.CurrentIndex = index;
    }

    override OnEnable() {
        for (const { start, line } of this.Lines) {
            start.On(UIButton.EventClick, () => this.Cut(start, line), this);
            start.On(
                'touch-move',
                ({ X, Y, StartX, StartY }) => {
                    const way = GetDistanceV2({ x: StartX, y: StartY }, { x: X, y: Y });
                    if (way > Pull) this.Cut(start, line);
                },
                this,
            );
        }
    }

    override OnDisable() {
        for (const { start } of this.Lines) start.OffOwner(this);
        this._cut?.Stop();
        if (this._target) this._target.Active = false;
    }

    private get Lines() {
        return this._tailorItems.flatMap(({ CircleGroup }) =>
            CircleGroup.Group.map(({ Node: start }, line) => ({ start, line })),
        );
    }

    /** The scissors can only be in one place. */
    private Cut(start: DisplayNode, line: number) {
        const scissors = this._target;
        const way = this._tailorItems[this._index]?.sewingPoints[line];
        if (!scissors || !way || this._cut?.IsRunning) return;
        const { StartPoint: from, EndPoint: to } = way;
        this.OnStart.dispatch();
        scissors.MoveTo(from.x, from.y);
        scissors.Angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI - BladeAngle;
        scissors.Active = true;
        this._cut = new Tween(scissors)
            .To(CutTime, { X: to.x, Y: to.y })
            .Call(() => {
                start.Active = false;
                scissors.Active = false;
                this.OnCut.dispatch(this._index, line);
            })
            .Start();
    }
}
