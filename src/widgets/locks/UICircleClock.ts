import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import { ComeFrom } from '../../engine/Guise';
import type { TouchEvent } from '../../engine/TouchEvent';
import { KGUIEvent } from '../KGUIEvent';
import { ClockHands, EDriveDirect, ENeedleType, OnDial } from './ClockHands';

/** A clock whose hands can be turned with a finger. After each turn it tells whether it shows the right time. */
export class UICircleClock extends Component {
    /** Any of them may be missing. */
    protected _secondNeedle: DisplayNode | null = null;
    protected _minuteNeedle: DisplayNode | null = null;
    protected _hourNeedle: DisplayNode | null = null;
    protected _driveDirect: number = EDriveDirect.Parent;
    /** False: the marks stand at `_needleAngles`. */
    protected _isStandard = true;
    protected _needleAngles: readonly number[] = [0, 30, 60, 90, 120, 150, 190, 223, 240, 270, 300, 330];
    protected _rightHour = 0;
    protected _rightMinute = 0;
    /** So many minutes more or less are right, too. */
    protected _minuteOffset = 3;

    readonly LockEvent = new KGUIEvent<[isRight: boolean]>();
    Hour = 0;
    Minute = 0;
    Second = 0;
    private _hands = new ClockHands([]);
    private _nodes: readonly [hand: ENeedleType, node: DisplayNode][] = [];
    /** Where the finger was last, in degrees around the dial. */
    private _finger = 0;

    InitView(hour: number, minute = 0, second = 0) {
        Object.assign(this, { Hour: hour, Minute: minute, Second: second });
        this._hands.Set(hour, minute, second);
        this.Show();
    }

    override Ready() {
        const nodes = [this._secondNeedle, this._minuteNeedle, this._hourNeedle];
        this._nodes = nodes.flatMap((node, hand) => (node ? [[hand, node] as const] : []));
        this._hands = new ClockHands(
            this._nodes.map(([hand, { Angle }]) => [hand, -Angle]),
            this._driveDirect,
        );
    }

    override OnEnable() {
        for (const [hand, node] of this._nodes) {
            node.Invites = true;
            node.On('touch-start', (event) => this.OnTouchStart(node, event), this);
            node.On('touch-move', (event) => this.Turn(hand, node, event), this);
            for (const end of ['touch-end', 'touch-cancel'] as const) {
                node.On(end, (event) => this.OnTouchEnd(hand, node, event), this);
            }
        }
    }

    override OnDisable() {
        for (const [, node] of this._nodes) node.OffOwner(this);
    }

    private OnTouchStart(node: DisplayNode, event: TouchEvent) {
        event.Stopped = true;
        this._finger = around(node, event);
    }

    private Turn(hand: ENeedleType, node: DisplayNode, event: TouchEvent) {
        event.Stopped = true;
        const finger = around(node, event);
        const way = finger - this._finger;
        this._finger = finger;
        // On the left the finger's angle jumps by a whole turn.
        this._hands.Turn(hand, way > 180 ? way - 360 : way < -180 ? way + 360 : way);
        this.Show();
    }

    private OnTouchEnd(hand: ENeedleType, node: DisplayNode, event: TouchEvent) {
        this.Turn(hand, node, event);
        const { Angle } = node;
        this._hands.Settle();
        this.Show();
        ComeFrom(node, 0.15, { Angle: Angle - node.Angle });
        for (const [one] of this._nodes) this[names[one]] = this._hands.Read(one);
        const isNear = Math.abs(this.Minute - this._rightMinute) <= this._minuteOffset;
        this.LockEvent.dispatch(this.Hour === this._rightHour && isNear);
    }

    private Show() {
        for (const [hand, node] of this._nodes) {
            const angle = this._hands.DialAngle(hand);
            node.Angle = -(this._isStandard ? angle : OnDial(angle, this._needleAngles));
        }
    }
}

const names = {
    [ENeedleType.Second]: 'Second',
    [ENeedleType.Minute]: 'Minute',
    [ENeedleType.Hour]: 'Hour',
} as const;

/** Where a touch is, seen from the hand's pivot: degrees, clockwise. */
function around({ Parent: dial, X, Y }: DisplayNode, { X: x, Y: y }: TouchEvent) {
    const at: Point = dial?.ToLocal({ x, y }) ?? { x, y };
    return (-Math.atan2(at.y - Y, at.x - X) * 180) / Math.PI;
}
