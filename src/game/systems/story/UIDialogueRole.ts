import { EStoryPosition } from '../../../data/tables/StoryTables';
import type { SpriteFrame } from '../../../engine/assets/Asset';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { stage } from '../../../engine/Engine';
import { Tween } from '../../../engine/Tween';
import type { UISprite } from '../../../widgets/pictures/UISprite';

/** The portrait of who speaks, on the speaker's side. */
export class UIDialogueRole extends Component {
    protected _roleSprite: UISprite | null = null;
    protected _leftOffset = -415;
    protected _rightOffset = 445;
    /** Whose face was last seen; all expressions of a person stand in one file. */
    private _person?: string;

    ShowRole(frame: SpriteFrame, position: EStoryPosition) {
        const sprite = this._roleSprite;
        if (!sprite || position === EStoryPosition.None) return;
        const X = position === EStoryPosition.Left ? this._leftOffset : this._rightOffset;
        sprite.Frame = frame;
        sprite.Node.Active = true;
        const isThere = frame.Sheet.path === this._person && sprite.Node.X * X > 0;
        if (!isThere) this.StepIn(sprite.Node, X);
        this._person = frame.Sheet.path;
    }

    HideRole() {
        if (!this._roleSprite) return;
        this._roleSprite.Frame = null;
        this._roleSprite.Node.Active = false;
    }

    override OnDisable() {
        this._person = undefined;
    }

    /** Somebody new comes from the edge of the screen. */
    private StepIn(node: DisplayNode, X: number) {
        stage.Tweens.StopAll(node);
        node.X = X + Math.sign(X) * 40;
        node.Opacity = 0;
        new Tween(node).To(0.22, { X, Opacity: 255 }, 'quadOut').Start();
    }
}
