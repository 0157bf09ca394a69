import { Component } from '../../../engine/Component';
import type { Point } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';

/** How deep it dips into its open tube, how high it comes out, and how long it takes from one to the other. */
const Height = { low: 210, high: 250 };
const BobTime = 0.8;

/** Seconds for the way to the strip, and for the drop. */
const WayTime = 0.4;
const DropTime = 0.4;
export const DripTime = WayTime + DropTime;

/** Behind the tubes, before the strips. */
const RestIndex = 1;

/** A dropper that bobs over a tube, and brings a drop of it. */
export class PHDropper extends Component {
    private _tween?: Tween;

    ResetPos({ x }: Point) {
        this.Node.SiblingIndex = RestIndex;
        this.Node.MoveTo(x, Height.high);
        this.Bob(x);
    }

    SetVisible(isVisible: boolean) {
        this.Node.Active = isVisible;
    }

    Drop<Owner>({ x: X, y: Y }: Point, onDropped: (this: Owner) => void, owner?: Owner) {
        const home = this.Node.X;
        this.Node.SiblingIndex = Number.POSITIVE_INFINITY;
        this.Move(
            new Tween(this.Node)
                .To(WayTime, { X, Y }, 'quadInOut')
                .Delay(DropTime)
                .Call(() => {
                    this.Node.SiblingIndex = RestIndex;
                    this.Bob(home);
                    onDropped.call(owner as Owner);
                }),
        );
    }

    override OnDisable() {
        this._tween?.Stop();
    }

    private Bob(X: number) {
        const sink = new Tween(this.Node).To(BobTime, { X, Y: Height.low }, 'sineInOut');
        this.Move(sink.To(BobTime, { Y: Height.high }, 'sineInOut').Repeat());
    }

    /** One thing at a time. */
    private Move(tween: Tween) {
        this._tween?.Stop();
        this._tween = tween.Start();
    }
}
