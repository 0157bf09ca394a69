import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import type { UISpine } from '../../../widgets/movements/UISpine';

/** Seconds in which the halves run into each other, and then push. */
const CollisionSeconds = 0.5;
const WrestlingSeconds = 2;

/** Where the two camps of a vote meet: blue from the left, red from the right, and a marker between them. */
export class UIRedBlueProgressBar extends Component {
    protected _red: DisplayNode | null = null;
    protected _blue: DisplayNode | null = null;
    /** Its clips: "animation1" at rest, "kaishi" when the halves meet, "animation2" while they push. */
    protected _marker: UISpine | null = null;
    /** Blue's share. */
    protected _progress = 0.5;
    private _fight: { readonly run: Tween; readonly to: number } | null = null;

    get Progress() {
        return this._progress;
    }

    set Progress(share: number) {
        this._progress = share;
        this.Draw();
    }

    /** The halves meet at the old share and push each other to the new one. Nothing happens while they do so already. */
    Play(from: number, to: number) {
        if (this._fight) return;
        this._progress = from;
        this.Draw(0);
        const run = new Tween<UIRedBlueProgressBar>(this)
            .Run(CollisionSeconds, (reach) => this.Draw(reach), 'quadIn')
            .To(WrestlingSeconds, { Progress: to })
            .Call(() => this.Stop())
            .Start();
        this._fight = { run, to };
        this._marker?.SetAnimation('kaishi', false, () => this._marker?.SetAnimation('animation2', true));
    }

    /** Jumps to where the halves would have got. */
    Stop() {
        if (!this._fight) return;
        const { run, to } = this._fight;
        run.Stop();
        this._fight = null;
        this.Progress = to;
    }

    OnChatCompleted() {
        this._marker?.SetAnimation('animation1', true);
    }

    override OnEnable() {
        this.Draw();
    }

    override OnDisable() {
        this.Stop();
    }

    /** `reach`: how much of its share each half has covered. */
    private Draw(reach = 1) {
        const { x, width } = this.Node.Box;
        const split = width * this._progress;
        if (this._blue) this._blue.Width = split * reach;
        if (this._red) this._red.Width = (width - split) * reach;
        if (this._marker) this._marker.Node.X = x + split;
    }
}
