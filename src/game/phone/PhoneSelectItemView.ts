import type { PhoneSelectItemViewModel } from '#models';
import { AudioDefine, type ItemDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { PhoneChatTableRepository } from '../../data/tables/PhoneTables';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { DefineView } from '../../view/DefineView';
import { TIP } from '../../view/Tip';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { UIScrollView } from '../../widgets/lists/UIScrollView';
import { UIAnimation } from '../../widgets/movements/UIAnimation';
import { ItemService } from '../systems/items/ItemService';
import { ReadChatLine } from './chat/ChatLine';
import { PhoneSelectItem } from './PhoneSelectItem';
import { RemarkOnPosting } from './PostingRemark';

export interface PhoneSelectIntent {
    /** What the player's group says, and with which items: a row of the chat. */
    readonly ReleaseMsgId: number;
    /** The right items were chosen; nobody has seen them yet. */
    readonly SucceedCallback?: () => void;
}

/** Who only wants to see the screen sees the story's first answer. */
const first: PhoneSelectIntent = { ReleaseMsgId: 3000 };

/** The player writes to the chat room and chooses what to post with it. Nothing but the right items will do. */
export class PhoneSelectItemViewCtrl extends UIBaseCtrl<PhoneSelectItemViewModel> {
    /** The chosen items, the oldest first. */
    selectItems: readonly ItemDefine[] = [];
    private _needed: readonly ItemDefine[] = [];
    private _intent?: PhoneSelectIntent;

    OnShow(intent = first) {
        const { ItemReuselist, ReleaseBtn, ViewAnimation, TitleTypeWriter } = this.ViewModel;
        this.OnClick('ReleaseBtn', this.OnRelease);
        this.OnClick('CloseBtn', this.Close);
        this.OnSignal(ItemReuselist.OnRedraw, (index, node) => {
            const id = ItemDataMgr.Instance.Items[index];
            const item = id !== undefined && ItemDataMgr.Instance.GetItemById(id);
            if (item) node.GetComponent(PhoneSelectItem)?.Fill(item.ID, this.selectItems, item.Icon, this.Context.Res);
        });
        this.OnNode(ViewAnimation.Node, UIAnimation.EventFinished, () => {
            ReleaseBtn.Interactable = true;
        });
        this.Listen(EventDefine.PHONE_CHAT_SELECT_ITEM, this.OnSelect);

        const row = PhoneChatTableRepository.Instance.GetByPk(intent.ReleaseMsgId);
        this._intent = intent;
        this._needed = row?.Items ?? [];
        ItemReuselist.Count = ItemDataMgr.Instance.Items.length;
        // What was found last is what there is to say.
        ItemReuselist.Node.GetComponent(UIScrollView)?.ScrollToPercentHorizontal(1);
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_152, false);
        TitleTypeWriter.play(row ? ReadChatLine(row).text : '', this.StopTypingSound);
    }

    OnHide() {
        const { TitleTypeWriter, ReleaseBtn } = this.ViewModel;
        TitleTypeWriter.stop();
        TitleTypeWriter.string = '';
        ReleaseBtn.Interactable = true;
        this.StopTypingSound();
        this.selectItems = [];
    }

    private StopTypingSound() {
        GameAudioMgr.Instance.StopSound(AudioDefine.AUDIO_152);
    }

    /** Whoever chooses one too many gives up the first. */
    private OnSelect(id: ItemDefine, isSelected: boolean) {
        const others = this.selectItems.filter((other) => other !== id);
        this.selectItems = isSelected ? [...others, id].slice(-this._needed.length) : others;
        const { Node: list } = this.ViewModel.ItemReuselist;
        for (const item of list.GetComponentsInChildren(PhoneSelectItem)) item.ShowSelection(this.selectItems);
    }

    private OnRelease() {
        const chosen = this.selectItems;
        const isRight = chosen.length === this._needed.length && this._needed.every((id) => chosen.includes(id));
        if (!isRight) {
            this.ViewModel.ReleaseBtn.Interactable = false;
            this.ViewModel.ViewAnimation.Play('PhoneSelectItemError');
            TIP(RemarkOnPosting(chosen, this._needed));
            return;
        }
        ItemService.Instance.UseRangeItem(this._needed);
        this._intent?.SucceedCallback?.();
        EventSingle.Instance.Dispatch(EventDefine.PHONE_CHAT_RELEASE, chosen);
        this.Close();
    }
}

export const PhoneSelectItemView = DefineView(UIKeys.PhoneSelectItemView, PhoneSelectItemViewCtrl);
