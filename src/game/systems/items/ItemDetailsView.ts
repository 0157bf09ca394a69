import type { ItemDetailsViewModel } from '#models';
import type { ItemDefine } from '#numbers';
import type { AsyncGroup } from '../../../core/async/AsyncGroup';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Platform } from '../../../core/Platform';
import { ItemDetailTableRepository } from '../../../data/tables/ItemTables';
import { AdType } from '../../../platform/ISDKAd';
import { AdDataMgr } from '../../../state/AdDataMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { LoadDefaultAdSprite, PlayAd } from '../PlayAd';
import { GiveSticker, ShowStickerTrailType, StickerLookTime } from '../Stickers';

/** What the details are opened with. */
export interface ItemDetailIntent {
    readonly ItemId: ItemDefine;
    /** Just picked up; false when the player looks it up in the bar. */
    readonly IsPicked: boolean;
}

/** Seconds in which a finger that was busy with something else sees that there is a card now. */
const Calm = 0.5;

/** An item seen closely, and what to do with it for those who watch an ad. */
export class ItemDetailsViewCtrl extends UIBaseCtrl<ItemDetailsViewModel> {
    private _intent?: ItemDetailIntent;

    /** A new thing is seen with its card, not after it. */
    OnPreShow(group: AsyncGroup, { ItemId }: ItemDetailIntent) {
        const item = ItemDataMgr.Instance.GetItemById(ItemId);
        if (item) group.AddAsync(this.Context.Res.Preload(item.Icon));
    }

    OnShow(intent: ItemDetailIntent) {
        this._intent = intent;
        this.OnClick('CloseBtn', this.Close);
        this.OnClick('MaskCloseBtn', this.Close);
        this.OnClick('TipBtn', () => this.AskForTip(intent.ItemId));
        this.OnClick('DetailBtn', () => this.Enlarge(intent.ItemId));
        this.ViewModel.FirstItem.Active = intent.IsPicked && ItemDataMgr.Instance.PickedCount === 1;
        this.Fill(intent.ItemId);
        this.HoldInput(Calm);
    }

    OnHide() {
        this.ViewModel.Icon.Recycle(this.Context.Res);
        this.Context.UI.Close(UIKeys.CommonStickerView);
    }

    private Fill(id: ItemDefine) {
        const { Name, Detail, Icon, DetailMark, TipLabel, AdNode, AdIconSprite } = this.ViewModel;
        const item = ItemDataMgr.Instance.GetItemById(id);
        if (!item) return;
        Name.Text = item.Name;
        Detail.Text = item.Desc;
        TipLabel.Text = item.Tip;
        Icon.Node.Active = false;
        Icon.SetSprite(this.Context.Res, item.Icon, () => {
            Icon.Node.Active = true;
        });
        DetailMark.Active = HasLargePicture(id);
        this.ShowTip(AdDataMgr.Instance.HasWatchItemAd(id));
        AdNode.Active = !Platform.IsSteam;
        if (!Platform.IsSteam) LoadDefaultAdSprite(AdIconSprite, this.Context.Res);
    }

    private ShowTip(isKnown: boolean) {
        this.ViewModel.TipBtn.Node.Active = !isKnown;
        this.ViewModel.TipContent.Active = isKnown;
    }

    private AskForTip(id: ItemDefine) {
        if (Platform.IsSteam) this.RevealTip(id);
        else PlayAd({ type: AdType.Rewarded, onCompleted: () => this.OnWatched(id) });
    }

    private OnWatched(id: ItemDefine) {
        this.RevealTip(id);
        GiveSticker(this.Context.UI, {
            ShowType: ShowStickerTrailType.Item,
            PlayNow: false,
            LookTime: StickerLookTime,
        });
    }

    /** The player may look at another item by now. */
    private RevealTip(id: ItemDefine) {
        AdDataMgr.Instance.WatchItemAd(id);
        if (this._intent?.ItemId === id) this.ShowTip(true);
    }

    private Enlarge(id: ItemDefine) {
        if (HasLargePicture(id)) this.Context.UI.OpenAsync(UIKeys.ItemDetailPopupView, id);
    }

    protected override Close() {
        super.Close();
        if (!this._intent) return;
        const { ItemId, IsPicked } = this._intent;
        EventSingle.Instance.Dispatch(EventDefine.ITEM_DETAIL_CLOSE, ItemId, IsPicked);
    }
}

function HasLargePicture(id: ItemDefine) {
    return ItemDetailTableRepository.Instance.GetByPk(id) !== undefined;
}

export const ItemDetailsView = DefineView(UIKeys.ItemDetailsView, ItemDetailsViewCtrl);
