import type { PhoneNotepadViewModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import type { StoryTable } from '../../data/tables/StoryTables';
import type { DisplayNode } from '../../engine/DisplayNode';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { DefineView } from '../../view/DefineView';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { UIFixedReuseList } from '../../widgets/lists/UIFixedReuseList';
import { NotepadItem } from './NotepadItem';
import { WatchedRows } from './NotepadRows';

const ScrollTime = 0.3;

/** The notepad: every dialogue that the player has heard, and the voices in it. */
export class PhoneNotepadViewCtrl extends UIBaseCtrl<PhoneNotepadViewModel> {
    private _rows: readonly Readonly<StoryTable>[] = [];
    /** The row whose voice sounds; 0 for none. */
    private _speaking = 0;

    OnShow() {
        const { AudioSource, ItemListScrollView } = this.ViewModel;
        this.OnClick('CloseBtn', this.OnClose);
        this.Listen(EventDefine.NOTEPAD_PLAY_AUDIO, this.OnPlay);
        this.Listen(EventDefine.NOTEPAD_STOP_AUDIO, () => AudioSource.Stop());
        this.OnSignal(AudioSource.OnEnded, () => this.Mark(0));
        AudioSource.Initialize(this.Context.Res);
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_GROUP, CommonBit.LEFT_RIGHT, CommonBit.RIGHT_GROUP);
        this._rows = WatchedRows();
        const list = ItemListScrollView.Node.GetComponent(UIFixedReuseList);
        if (!list) return;
        this.OnSignal(list.OnRedraw, this.Draw);
        list.Count = this._rows.length;
        ItemListScrollView.ScrollToBottom(ScrollTime);
    }

    OnHide() {
        this.ViewModel.AudioSource.Stop();
        CommonBitMgr.Instance.Recover(this);
        this._speaking = 0;
    }

    private Draw(index: number, node: DisplayNode) {
        const row = this._rows[index];
        if (row) node.GetComponent(NotepadItem)?.SetContent(row, this._speaking, this.Context.Res);
    }

    private OnPlay(row: Readonly<StoryTable>) {
        const { AudioSource } = this.ViewModel;
        AudioSource.Stop();
        AudioSource.Play(row.Dubbing, row.Volume);
        this.Mark(row.Id);
    }

    private Mark(row: number) {
        this._speaking = row;
        EventSingle.Instance.Dispatch(EventDefine.NOTEPAD_UPDATE_AUDIO, row);
    }

    private OnClose() {
        this.Close();
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView);
    }
}

export const PhoneNotepadView = DefineView(UIKeys.PhoneNotepadView, PhoneNotepadViewCtrl);
