import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { host } from '../../../engine/Engine';
import { PointsAt } from './UIDartScoreArea';

/** Seconds without the best field after which the aim looks round for it, and from how many ways it then chooses. */
const Patience = 3;
const ManyWays = 40;
const Best = 60;

/** The board of the darts game. An aim wanders over it by itself, from ring to ring, and rests there for a blink. */
export class UIDartGameContent extends Component {
    protected _row: DisplayNode | null = null;
    protected _col: DisplayNode | null = null;
    protected _handle: DisplayNode | null = null;
    protected _origin: Point = { x: 0, y: 0 };
    protected _radius = 100;
    /** Seconds for each unit of the way. */
    protected _dtscale = 0.005;
    /** How far the next way may turn off to either side, in degrees. */
    protected _angleOffset = 90;
    /** Seconds for which it rests at the end of each way: long enough to see what it points at, and to throw. */
    protected _rest = 0;
    /** Of its usual pace. */
    Speed = 1;
    private _isAiming = false;
    private _aim: Point = { x: 0, y: 0 };
    private _from: Point = { x: 0, y: 0 };
    /** Seconds since it was there. */
    private _passed = 0;
    private _goal: Point = { x: 0, y: 0 };
    private _angle = 0;
    /** Seconds since the aim has last turned to the best field. */
    private _missed = 0;

    get origin() {
        return this._origin;
    }

    set origin(origin: Point) {
        this._origin = origin;
    }

    get radius() {
        return this._radius;
    }

    set radius(radius: number) {
        this._radius = radius;
    }

    /** Begins where the last aim has ended, unless it may begin anywhere. */
    DoStart(isRandom = true) {
        const { x, y } = this._origin;
        if (isRandom) this._aim = { x: x + spread(this._radius), y: y + spread(this._radius) };
        this._angle = spread(180);
        this._passed = 0;
        this.Turn();
        this.Show(true);
    }

    /** Where the dart sticks, and what it counts; nothing while nobody aims. */
    DoFire() {
        if (!this._isAiming) return undefined;
        this.DoCancel();
        const { x, y } = this._aim;
        return { x, y, points: PointsAt(x - this._origin.x, y - this._origin.y) };
    }

    DoCancel() {
        this.Show(false);
    }

    override OnDisable() {
        this.DoCancel();
    }

    override Update(seconds: number) {
        if (!this._isAiming) return;
        this._passed += seconds * this.Speed;
        this._missed += seconds;
        for (let time = this.WayTime + this._rest; this._passed >= time; time = this.WayTime + this._rest) {
            this._passed -= time;
            this._aim = this._goal;
            this.Turn();
        }
        const part = Math.min(1, this._passed / this.WayTime);
        this._aim = {
            x: this._from.x + (this._goal.x - this._from.x) * part,
            y: this._from.y + (this._goal.y - this._from.y) * part,
        };
        this.Place();
    }

    private get WayTime() {
        return Math.hypot(this._goal.x - this._from.x, this._goal.y - this._from.y) * this._dtscale;
    }

    /** On to somewhere on the far side, by the way that counts most: nobody waits long for a good field. */
    private Turn() {
        const ways = Array.from({ length: this._missed > Patience ? ManyWays : 2 }, () => this.FarSide());
        const way = ways.reduce((best, other) => (other.points > best.points ? other : best));
        if (way.points === Best) this._missed = 0;
        this._angle = way.angle;
        this._from = this._aim;
        this._goal = way.goal;
    }

    private FarSide() {
        const angle = this._angle + 180 + spread(this._angleOffset);
        const turn = (angle * Math.PI) / 180;
        const [x, y] = [this._radius * Math.cos(turn), this._radius * Math.sin(turn)];
        return { angle, goal: { x: this._origin.x + x, y: this._origin.y + y }, points: PointsAt(x, y) };
    }

    private Show(isAiming: boolean) {
        this._isAiming = isAiming;
        for (const node of [this._handle, this._row, this._col]) if (node) node.Active = isAiming;
        this.Place();
    }

    private Place() {
        const { x, y } = this._aim;
        this._handle?.MoveTo(x, y);
        if (this._row) this._row.Y = y;
        if (this._col) this._col.X = x;
    }
}

/** Anything from one side to the other. */
function spread(reach: number) {
    return (host.clock.Random() * 2 - 1) * reach;
}
