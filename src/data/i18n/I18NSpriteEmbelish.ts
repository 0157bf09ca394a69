import { Log } from '../../core/Log';
import type { SpriteFrame } from '../../engine/assets/Asset';
import { Sprite } from '../../engine/Sprite';
import { ResProxy } from '../../res/ResProxy';
import { I18NComponent } from './I18NComponent';
import { PathOf } from './I18NTextEmbelish';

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
        const path = this._paths.get(this.LangFlag) ?? this._spritePath;
        this._res.LoadAsync(path, 'picture').On((load) => {
            const frame = load.GetResult();
            const sprite = this.Node.GetComponent(Sprite);
            if (!frame || !sprite) {
                Log.Error(`${PathOf(this.Node)} load failed: ${load.Error?.message ?? 'no sprite'}`);
                return;
            }
            sprite.Frame = frame;
            this._res.Recycle(this._shown);
            this._shown = frame;
        });
    }
}
