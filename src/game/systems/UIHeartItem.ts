import { Component } from '../../engine/Component';
import type { UISpine } from '../../widgets/movements/UISpine';
import type { UISprite } from '../../widgets/pictures/UISprite';

/** One heart: full, or grey. Before the player's eyes it breaks. */
export class UIHeartItem extends Component {
    protected _sprite: UISprite | null = null;
    protected _consumeSpine: UISpine | null = null;

    SetState(full: boolean, animate = false) {
        if (this._sprite) {
            this._sprite.Gray = !full;
            this._sprite.Node.Opacity = full ? 255 : 130;
        }
        const spine = this._consumeSpine;
        if (!spine) return;
        spine.Node.Active = animate && !full;
        if (spine.Node.Active) {
            spine.SetAnimation('animation', false, () => {
                spine.Node.Active = false;
            });
        }
    }

    override OnEnable() {
        if (this._consumeSpine) this._consumeSpine.Node.Active = false;
    }
}
