import { MacroDefine } from '../../core/KeyValue';
import { Platform } from '../../core/Platform';
import type { UISprite } from '../pictures/UISprite';
import { UIButton } from './UIButton';

/** Offers to skip a puzzle, with a badge that says what the player does for it on this platform. */
export class UISkipButton extends UIButton {
    protected _adSprite: UISprite | null = null;
    protected _adTiktokSprite: UISprite | null = null;
    protected _shareSprite: UISprite | null = null;

    override Start() {
        const badge = this.Badge();
        for (const sprite of [this._adSprite, this._adTiktokSprite, this._shareSprite]) {
            if (sprite) sprite.Node.Active = sprite === badge;
        }
    }

    private Badge() {
        if (Platform.IsBytedance) return this._adTiktokSprite;
        if (Platform.IsSteam) return null;
        return Platform.IsWeChat && MacroDefine.WECHAT_SHARE ? this._shareSprite : this._adSprite;
    }
}
