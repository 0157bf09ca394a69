import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { NotepadAvatarTableRepository } from '../../data/tables/PhoneTables';
import { EStoryPosition, type StoryTable } from '../../data/tables/StoryTables';
import type { AssetModule } from '../../res/AssetModule';
import { UIButton } from '../../widgets/buttons/UIButton';
import type { UISwitch } from '../../widgets/buttons/UISwitch';
import { UIFixedReuseListItem } from '../../widgets/lists/UIFixedReuseListItem';
import type { UISprite } from '../../widgets/pictures/UISprite';
import type { UISpriteRadioExt } from '../../widgets/pictures/UISpriteRadioExt';
import type { UIRichText } from '../../widgets/texts/UIRichText';

/** From the speaker's edge of the row. */
const AvatarPlace = 50;
const MarkPlace = 110;
const BubblePlace = 126;
const Padding = 50;
const PlayPlace = 50;
const LongestLine = 850;

/** One line of the notepad: what I said stands on the right, what I heard on the left. */
export class NotepadItem extends UIFixedReuseListItem {
    protected _avatar: UISpriteRadioExt | null = null;
    protected _bubble: UISprite | null = null;
    /** Points from the bubble to who said it. */
    protected _cornerMark: UISprite | null = null;
    protected _words: UIRichText | null = null;
    protected _playBtn: UIButton | null = null;
    /** On while the line is silent. */
    protected _voiceSwitch: UISwitch | null = null;
    private _row?: Readonly<StoryTable>;

    SetContent(row: Readonly<StoryTable>, speaking: number, res: AssetModule) {
        this._row = row;
        this.ShowVoice(speaking);
        this.ShowSpeaker(NotepadAvatarTableRepository.GetAvatarPath(row.Name.ToLocalString()), res);
        this.Place(row);
    }

    override OnEnable() {
        this._playBtn?.Node.On(UIButton.EventClick, this.OnPlay, this);
        EventSingle.Instance.On(EventDefine.NOTEPAD_UPDATE_AUDIO, this, this.ShowVoice);
    }

    override OnDisable() {
        this._playBtn?.Node.OffOwner(this);
        EventSingle.Instance.Off(EventDefine.NOTEPAD_UPDATE_AUDIO, this, this.ShowVoice);
    }

    private OnPlay() {
        if (!this._row) return;
        if (this._voiceSwitch?.State) EventSingle.Instance.Dispatch(EventDefine.NOTEPAD_PLAY_AUDIO, this._row);
        else EventSingle.Instance.Dispatch(EventDefine.NOTEPAD_STOP_AUDIO);
    }

    private ShowVoice(speaking: number) {
        if (this._voiceSwitch) this._voiceSwitch.State = speaking !== this._row?.Id;
    }

    private ShowSpeaker(path: string, res: AssetModule) {
        const avatar = this._avatar;
        if (this._cornerMark) this._cornerMark.Node.Active = path !== '';
        if (!avatar) return;
        avatar.Frame = null;
        if (path) avatar.SetSprite(res, path);
    }

    private Place({ Position, Content, Dubbing }: Readonly<StoryTable>) {
        const { _avatar: avatar, _bubble: bubble, _cornerMark: mark, _words: words, _playBtn: play } = this;
        if (!avatar || !bubble || !mark || !words || !play) return;
        const isMine = Position === EStoryPosition.Left;
        const side = isMine ? 1 : -1;
        const edge = (side * this.Node.Width) / 2;
        words.MaxWidth = LongestLine;
        words.Text = Content.ToLocalString();
        const width = words.Node.Width + 2 * Padding;
        avatar.Node.X = edge - side * AvatarPlace;
        mark.Node.X = edge - side * MarkPlace;
        mark.Node.ScaleX = -side;
        bubble.Node.Width = width;
        bubble.Node.SetAnchor(isMine ? 1 : 0, 0.5);
        bubble.Node.X = edge - side * BubblePlace;
        words.Node.X = bubble.Node.X - (isMine ? width : 0) + Padding;
        play.Node.X = bubble.Node.X - side * (width + PlayPlace);
        play.Node.Active = !isMine && Dubbing !== '';
        for (const paper of [bubble, mark]) paper.Color = isMine ? '#b4b1d8' : '#e8e8eb';
    }
}
