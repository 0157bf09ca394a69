import type { ToastModel } from '#models';
import { InstanceOf } from '../engine/assets/Build';
import type { DisplayNode } from '../engine/DisplayNode';
import { Tween } from '../engine/Tween';

const Rise = 50;
const RiseSeconds = 0.3;
const StaySeconds = 0.6;
/** Between the text's ends and those of the pill, together. */
const Margin = 50;

/** One short notice: it rises a little, stays for a moment and is gone. */
export class UIToast {
    private readonly _parts: ToastModel;

    constructor(readonly Node: DisplayNode) {
        this._parts = InstanceOf(Node)?.Fields as unknown as ToastModel;
    }

    Display(text: string, done: (toast: this) => void) {
        const { Label, Background } = this._parts;
        Label.Text = text;
        Background.Node.Width = Label.Node.Width + Margin;
        this.Node.MoveTo(0, 0);
        this.Node.Active = true;
        new Tween(this.Node)
            .To(RiseSeconds, { Y: Rise }, 'quadOut')
            .Delay(StaySeconds)
            .Call(() => done(this))
            .Start();
    }
}
