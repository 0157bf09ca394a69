import type { CommonLeftViewModel } from '#models';
import { AudioDefine, type ItemDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Nudge } from '../../../engine/Guise';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { DefineView } from '../../../view/DefineView';
import { TIP } from '../../../view/Tip';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIScrollView } from '../../../widgets/lists/UIScrollView';
import { ItemComponent } from '../../systems/items/ItemComponent';
import type { ItemDetailIntent } from '../../systems/items/ItemDetailsView';
import { StepBack } from '../Navigation';
import { ItemBarEndsCtrl } from './ItemBarEnds';
import { ItemBarMotionCtrl } from './ItemBarMotion';
import { ItemDragCtrl } from './ItemDrag';
import { ItemPicturesCtrl } from './ItemPictures';

/** The way out of a close-up, and the items that the player carries. */
export class CommonLeftViewCtrl extends UIBaseCtrl<CommonLeftViewModel> {
    private _wasOpen = false;
    private _drawn: readonly ItemDefine[] = [];

    OnShow() {
        this._wasOpen = false;
        this.OnClick('BackBtn', this.OnBack);
        this.OnClick('DetailsBtn', this.OnDetails);
        this.OnSignal(this.ViewModel.ItemsLs.OnRedraw, this.DrawItem);
        this.Listen(EventDefine.NEAR_VIEW_CHANGED, this.ShowBack);
        this.Listen(EventDefine.NEAR_VIEW_CLOSED, this.ShowBack);
        this.Listen(EventDefine.NEAR_VIEW_OPENED, this.ShowBack);
        this.Listen(EventDefine.ITEMS_CHANGED, this.OnItemsChanged);
        this.Listen(EventDefine.USE_RANGE_ITEM, this.OnItemsChanged);
        this.Listen(EventDefine.ITEM_SELECTED_RESULT, (_, now) => this.Mark(now));
        this.Listen(EventDefine.COMMON_VIEW_UPDATE, this.Refresh);
        this.Refresh();
    }

    private Refresh() {
        const isOpen = !IsTutorialAlone() && CommonBitMgr.Instance.Has(CommonBit.LEFT_GROUP);
        this.ViewModel.LeftGroup.Active = isOpen;
        if (isOpen && !this._wasOpen) this.DrawItems();
        // A new room begins without what was open in the old one.
        this.ShowBack();
        this._wasOpen = isOpen;
    }

    private ShowBack() {
        this.ViewModel.BackBtn.Node.Active = AppDataMgr.Instance.Nears.length > 0;
    }

    private OnItemsChanged() {
        if (!CommonBitMgr.Instance.Has(CommonBit.LEFT_GROUP)) return;
        const { Items } = ItemDataMgr.Instance;
        const isOneMore = Items.length === this._drawn.length + 1 && this._drawn.every((one, at) => one === Items[at]);
        if (!isOneMore) {
            this.DrawItems();
            return;
        }
        // The pictures of what was there already stay as they are.
        this.ViewModel.ItemsLs.Add();
        this.ShowNewest();
    }

    private DrawItems() {
        const { Items, SelectedId } = ItemDataMgr.Instance;
        this.ViewModel.ItemsLs.Count = Items.length;
        this.Mark(SelectedId);
        this.ShowNewest();
    }

    private ShowNewest() {
        const { Items } = ItemDataMgr.Instance;
        const { ItemsLs, DetailsBtn } = this.ViewModel;
        DetailsBtn.Node.Active = Items.length > 0;
        if (Items.at(-1) !== this._drawn.at(-1)) ItemsLs.Node.GetComponent(UIScrollView)?.ScrollToBottom();
        this._drawn = [...Items];
    }

    private DrawItem(index: number, node: DisplayNode) {
        const id = ItemDataMgr.Instance.Items[index];
        const item = id === undefined ? undefined : ItemDataMgr.Instance.GetItemById(id);
        const slot = node.GetComponent(ItemComponent);
        if (!item || !slot) return;
        slot.SetContent(item, this.Context.Res);
        if (slot.SelectorGroup.Active) this.MoveMark(slot.SelectorGroup);
    }

    /** An item that is scrolled out of sight gets its mark when it is drawn. */
    private Mark(id?: ItemDefine) {
        const { SelectorNode, SelectorSpine, ContentNode, DetailsBtn } = this.ViewModel;
        DetailsBtn.Node.Opacity = id === undefined ? 120 : 255;
        if (id === undefined) {
            SelectorNode.Active = false;
            SelectorNode.Parent = ContentNode;
            return;
        }
        const slot = this.Slots.find((one) => one.IsRunning && one.ItemId === id);
        if (!slot) return;
        this.MoveMark(slot.SelectorGroup);
        SelectorSpine.SetAnimation('animation', false, () => SelectorSpine.SetAnimation('stop'));
    }

    private MoveMark(group: DisplayNode) {
        const { SelectorNode } = this.ViewModel;
        group.Active = true;
        SelectorNode.Active = false;
        SelectorNode.Parent = group;
        SelectorNode.Active = true;
    }

    private OnBack() {
        const { BackTipId } = AppDataMgr.Instance;
        if (BackTipId) {
            TIP(BackTipId);
            return;
        }
        GuidanceDataMgr.Instance.NewGameStepSetup(NewGameGuideStep.LEFT_FAR);
        StepBack();
    }

    private OnDetails() {
        const id = ItemDataMgr.Instance.SelectedId;
        if (id === undefined || !ItemDataMgr.Instance.AnyItemSelected()) {
            this.AskForChoice();
            return;
        }
        const intent: ItemDetailIntent = { ItemId: id, IsPicked: false };
        this.Context.UI.OpenAsync(UIKeys.ItemDetailsView, intent);
    }

    /** The magnifier looks at the chosen thing: without one, all in the bar offer themselves. */
    private AskForChoice() {
        for (const slot of this.Slots) if (slot.IsRunning) Nudge(slot.Node, { Scale: 1.2 });
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_901);
    }

    private get Slots() {
        return this.ViewModel.ItemsLs.Node.GetComponentsInChildren(ItemComponent);
    }
}

/** Before the first tutorial, and during that in the corridor, there are no items, whatever the mask says. */
function IsTutorialAlone() {
    const { NewGameStep, CorridorStep } = GuidanceDataMgr.Instance;
    const isInCorridor = CorridorStep > CorridorGuideStep.BEGIN && CorridorStep <= CorridorGuideStep.MAP;
    return NewGameStep === NewGameGuideStep.BEGIN || isInCorridor;
}

export const CommonLeftView = DefineView(
    UIKeys.CommonLeftView,
    CommonLeftViewCtrl,
    ItemPicturesCtrl,
    ItemBarEndsCtrl,
    ItemBarMotionCtrl,
    ItemDragCtrl,
);
