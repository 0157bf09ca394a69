import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import type { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import type { UIMultiSprite } from '../../../widgets/pictures/UIMultiSprite';
import { C4 } from '../C4';

/** How far down a hand can pull the cord. */
const CordLength = 70;

/** A curtain whose cord brings the next cloth, tapped or pulled. The cord sways a little as long as nobody holds it. */
export class UICurtainSwitch extends Component {
    protected _zipperBtn: UIButton | null = null;
    protected _zipper: DisplayNode | null = null;
    protected _curtain: UIMultiSprite | null = null;
    protected _idleOffset = -5;
    protected _idleTime = 0.17;
    protected _pullOffset = -20;
    protected _pullTime = 0.17;

    /** The cord was pulled, and the curtain has changed. */
    readonly OnSwitch = new KGUIEvent<[index: number]>();
    private _index = 0;
    private _movement: Tween | null = null;

    /** An index without a cloth changes nothing. */
    Init(index: number) {
        if (!this._curtain || index < 0 || index >= this._curtain.Length) return;
        this._index = index;
        this._curtain.Index = index;
    }

    override OnEnable() {
        const node = this._zipperBtn?.Node;
        node?.On('touch-move', this.Follow, this);
        node?.On('touch-end', this.Pull, this);
        node?.On('touch-cancel', this.Sway, this);
        this.Sway();
    }

    override OnDisable() {
        this._zipperBtn?.Node.OffOwner(this);
        this._movement?.Stop();
    }

    private Sway() {
        if (this._zipperBtn) this._zipperBtn.Interactable = true;
        this._zipper?.MoveTo(0, 0);
        this.Move((cord) => cord.To(this._idleTime, { Y: this._idleOffset }).To(this._idleTime, { Y: 0 }).Repeat());
    }

    private Follow({ Y, StartY }: TouchEvent) {
        if (!this._zipperBtn?.Interactable || !this._zipper) return;
        this._movement?.Stop();
        this._zipper.Y = Math.min(0, Math.max(-CordLength, Y - StartY));
    }

    private Pull() {
        if (!this._zipperBtn?.Interactable || !this._curtain) return;
        this._zipperBtn.Interactable = false;
        C4.Sound('BackdropChanges');
        const next = (this._index + 1) % this._curtain.Length;
        const change = () => {
            this.Init(next);
            this.Sway();
            this.OnSwitch.dispatch(next);
        };
        this.Move((cord) => cord.To(this._pullTime, { Y: this._pullOffset }).To(this._pullTime, { Y: 0 }).Call(change));
    }

    private Move(way: (cord: Tween<DisplayNode>) => Tween<DisplayNode>) {
        this._movement?.Stop();
        if (this._zipper) this._movement = way(new Tween(this._zipper)).Start();
    }
}
