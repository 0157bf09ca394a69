import { GetDistanceV2 } from '../../../core/utils/PointUtil';
import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { LineOption, LinePoints } from '../../../state/LineGraph';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import type { UITextureLine } from '../../../widgets/pictures/UITextureLine';
import { LineConnnectLockPointCmp } from './LineConnnectLockPointCmp';

/** How near to another pin one has to be dropped; it is half of what lies between two of them. */
const Reach = 52;

/** The board of threads: pins in a circle, and the threads that follow them. */
export class LineConnnectLock extends Component {
    protected _textureLine: UITextureLine | null = null;
    /** Copied for each pin. */
    protected _pointTemp: DisplayNode | null = null;
    protected _pointContent: DisplayNode | null = null;
    readonly OnTapped = new KGUIEvent<[pin: string]>();
    /** A pin was let go; `onto` is the one on which it fell. */
    readonly OnDropped = new KGUIEvent<[pin: string, onto?: string]>();
    private _lines: readonly LineOption[] = [];
    private readonly _pins = new Map<string, LineConnnectLockPointCmp>();

    /** Pins that are not where they should be glide there. */
    Setup(lines: readonly LineOption[], points: LinePoints, selected: string) {
        this._lines = lines;
        for (const { uuid, position } of points.values()) {
            const pin = this._pins.get(uuid);
            if (pin) pin.GlideTo(position);
            else this.AddPin(uuid)?.Node.MoveTo(position.x, position.y);
            this._pins.get(uuid)?.Select(uuid === selected);
        }
    }

    override LateUpdate() {
        for (const { id, start, end } of this._lines) {
            const [from, to] = [this.PlaceOf(start), this.PlaceOf(end)];
            if (from && to) this._textureLine?.drawLine(`${id}`, from, to);
        }
    }

    private AddPin(uuid: string) {
        if (!this._pointTemp) return undefined;
        const node = CloneBranch(this._pointTemp);
        const pin = node.GetComponent(LineConnnectLockPointCmp);
        if (!pin) return undefined;
        node.Name = `Pin${uuid}`;
        node.Parent = this._pointContent;
        node.Active = true;
        pin.OnTapped.on(() => this.OnTapped.dispatch(uuid));
        pin.OnDropped.on(() => this.OnDropped.dispatch(uuid, this.FindBeneath(uuid)));
        this._pins.set(uuid, pin);
        return pin;
    }

    private FindBeneath(uuid: string) {
        const place = this.PlaceOf(uuid);
        return [...this._pins.keys()].find((other) => {
            const there = this.PlaceOf(other);
            return other !== uuid && place && there && GetDistanceV2(place, there) < Reach;
        });
    }

    private PlaceOf(uuid: string) {
        const node = this._pins.get(uuid)?.Node;
        return node && { x: node.X, y: node.Y };
    }
}
