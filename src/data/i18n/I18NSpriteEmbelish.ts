import { Log } from '../../core/Log';
import type { SpriteFrame } from '../../engine/assets/Asset';
import { Sprite } from '../../engine/Sprite';
import { ResProxy } from '../../res/ResProxy';
import { I18NComponent } from './I18NComponent';

/** A picture for one language only. */
export interface I18nSpriteInfo {
    readonly langFlag: string;
    readonly spritePath: string;
}

/** Gives the sprite of its node the picture of the current language. */
export class I18NSpriteEmbelish extends I18NComponent {
    private _spritePath = '';
    private readonly _specialSprites: readonly I18nSpriteInfo[] = [];
    private readonly _paths = new Map<string, string>();
    private readonly _res = new ResProxy();
    private _shown?: SpriteFrame;

    override OnLoad() {
        for (const { langFlag, spritePath } of this._specialSprites) this._paths.set(langFlag, spritePath);
        super.OnLoad();
    }

    override OnDestroy() {
        super.OnDestroy();
        this._res.Dispose();
    }

    SetSprite(path: string) {
        this._spritePath = path;
        this.OnLanguageChanged();
    }

    SetSpecialSprite(flag: string, path: string) {
        this._paths.set(flag, path);
        this.OnLanguageChanged();
    }

    protected override OnLanguageChanged() {
        const path = this.Path;
        this._res.LoadAsync(path, 'picture').On((load) => {
            const frame = load.GetResult();
            if (!frame) {
                Log.Error(`${path} load failed: ${load.Error?.message}`);
            } else if (path === this.Path) {
                this.Show(frame);
            } else {
                // The language has changed again meanwhile.
                this._res.Recycle(frame);
            }
        });
    }

    private get Path() {
        return this._paths.get(this.LangFlag) ?? this._spritePath;
    }

    private Show(frame: SpriteFrame) {
        const sprite = this.Node.GetComponent(Sprite);
        if (sprite) sprite.Frame = frame;
        else Log.Error(`Can't found UISprite on ${this.Node.Name}'s node.`);
        this._res.Recycle(this._shown);
        this._shown = frame;
    }
}
