import { EStoryPosition } from '../../../data/tables/StoryTables';
import type { SpriteFrame } from '../../../engine/assets/Asset';
import { Component } from '../../../engine/Component';
import type { UISprite } from '../../../widgets/UISprite';

/** The portrait of who speaks, on the speaker's side. */
export class UIDialogueRole extends Component {
    protected _roleSprite: UISprite | null = null;
    protected _leftOffset = -415;
    protected _rightOffset = 445;

    ShowRole(frame: SpriteFrame, position: EStoryPosition) {
        const sprite = this._roleSprite;
        if (!sprite) return;
        sprite.Frame = frame;
        if (position === EStoryPosition.Left) sprite.Node.X = this._leftOffset;
        if (position === EStoryPosition.Right) sprite.Node.X = this._rightOffset;
        sprite.Node.Active = true;
    }

    HideRole() {
        if (!this._roleSprite) return;
        this._roleSprite.Frame = null;
        this._roleSprite.Node.Active = false;
    }
}
