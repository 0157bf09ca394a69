import { IllustratedStickerTableRepository } from '../../data/tables/PhoneTables';
import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { AssetModule } from '../../res/AssetModule';
import { AdDataMgr } from '../../state/AdDataMgr';
import { UIButton } from '../../widgets/buttons/UIButton';
import type { UISpriteRadioExt } from '../../widgets/pictures/UISpriteRadioExt';

/** A sticker's place in the book: a shadow until it is won, and marked until it has been touched. */
export class UIIllustratedStickerItem extends Component {
    protected _lock: DisplayNode | null = null;
    protected _stickSprite: UISpriteRadioExt | null = null;
    protected _newNode: DisplayNode | null = null;
    protected _stickerBtn: UIButton | null = null;
    private _id = 0;

    SetSticker(id: number, res: AssetModule) {
        const { CurrentStickers, NewStickers } = AdDataMgr.Instance;
        const isLocked = !CurrentStickers.includes(id);
        this._id = id;
        if (this._lock) this._lock.Active = isLocked;
        if (this._newNode) this._newNode.Active = NewStickers.includes(id);
        const sticker = IllustratedStickerTableRepository.Instance.GetByPk(id);
        if (sticker) this._stickSprite?.SetSprite(res, isLocked ? sticker.LockStickerPath : sticker.StickerPath);
    }

    override OnEnable() {
        this._stickerBtn?.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this._stickerBtn?.Node.OffOwner(this);
    }

    private OnClick() {
        AdDataMgr.Instance.WatchNewSticker(this._id);
        if (this._newNode) this._newNode.Active = false;
    }
}
