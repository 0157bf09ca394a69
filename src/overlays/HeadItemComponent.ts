import { Component } from '../engine/Component';
import type { AssetModule } from '../res/AssetModule';
import { Toast } from '../view/Toast';
import { UIButton } from '../widgets/buttons/UIButton';
import type { UISprite } from '../widgets/pictures/UISprite';

/** One avatar among those to choose from, on a button. */
export class HeadItemComponent extends Component {
    protected _head: UISprite | null = null;
    /** Empty until its picture is there. */
    private _url = '';
    private _callback?: (url: string) => void;

    SetContent(res: AssetModule, url: string, callback: (url: string) => void) {
        this._callback = callback;
        this._head?.SetSprite(res, url, () => {
            this._url = url;
        });
    }

    override OnEnable() {
        this.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this.Node.Off(UIButton.EventClick, this.OnClick, this);
    }

    private OnClick() {
        if (this._url) this._callback?.(this._url);
        else Toast('无效头像');
    }
}
