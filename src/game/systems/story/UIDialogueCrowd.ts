import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { AssetModule } from '../../../res/AssetModule';
import { UISprite } from '../../../widgets/pictures/UISprite';

/** Several people at once, side by side. Who speaks stands in front, the others behind a veil. */
export class UIDialogueCrowd extends Component {
    protected _template: UISprite | null = null;
    protected _behindNode: DisplayNode | null = null;
    protected _behindScale = 1;
    protected _behindMask: DisplayNode | null = null;
    protected _frontNode: DisplayNode | null = null;
    protected _frontScale = 1;
    /** From one to the next. */
    protected _xOffset = 240;
    /** All that were ever needed; the first ones are in use. */
    private readonly _roles: UISprite[] = [];

    /** `front`: which of the pictures speaks, -1 for none. */
    ShowRoles(front: number, paths: readonly string[], res: AssetModule) {
        this.HideRoles();
        for (const [index, path] of paths.entries()) {
            const role = this.Role(index);
            if (!role) continue;
            const { Node: node } = role;
            const isFront = index === front;
            node.Parent = isFront ? this._frontNode : this._behindNode;
            node.Scale = isFront ? this._frontScale : this._behindScale;
            node.SiblingIndex = index;
            node.X = (index - (paths.length - 1) / 2) * this._xOffset;
            node.Active = true;
            role.SetSprite(res, path);
        }
        if (this._behindMask) this._behindMask.Active = paths.length > 1;
    }

    HideRoles() {
        for (const role of this._roles) {
            role.Frame = null;
            role.Node.Active = false;
        }
        if (this._behindMask) this._behindMask.Active = false;
    }

    private Role(index: number) {
        const known = this._roles[index];
        if (known || !this._template) return known;
        const role = CloneBranch(this._template.Node).GetComponent(UISprite);
        if (role) this._roles.push(role);
        return role;
    }
}
