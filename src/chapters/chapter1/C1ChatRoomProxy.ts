import type { AlbumViewModel } from '#models';
import { EventDefine } from '../../core/EventDefine';
import { EventSingle } from '../../core/EventSingle';
import { KeyValue } from '../../core/KeyValue';
import type { Timer } from '../../core/Timer';
import { TimerMgr } from '../../core/TimerMgr';
import { AchievementDefine } from '../../data/AchievementDefine';
import { ItemDefine } from '../../data/ItemDefine';
import { StoryDefine } from '../../data/StoryDefine';
import { TargetDefine } from '../../data/TargetDefine';
import { PhoneAlbumTableRepository } from '../../data/tables/PhoneTables';
import { ChatRoomProxy, DefineChatRoom } from '../../game/phone/chat/ChatRoomProxy';
import { ItemService } from '../../game/systems/ItemService';
import { AppDataMgr } from '../../state/AppDataMgr';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterTransitionType, ChapterType } from '../../state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';
import { UIKeys } from '../../view/UIKeys';
import { UIAnimation } from '../../widgets/UIAnimation';
import { UIButton } from '../../widgets/UIButton';

/** Two photos make 筱圆 a bride. The player answers with their other halves. */
export class C1ChatRoomProxy extends ChatRoomProxy {
    readonly TransitionMsg = ChapterTransitionType.Chapter1;
    readonly TransitionVote = 0.35;
    override readonly ShowTransitionMsgImmediately = false;
    readonly BreakingMsg = ChapterTransitionType.Chapter1 + 1;
    readonly BreakingVote = 0.25;
    readonly ReleaseMsg = ChapterTransitionType.Chapter1 + 2;
    readonly ReleaseVote = 0.35;
    private _notice?: Timer;
    private _album?: AlbumViewModel;
    private _page = 0;

    IsShowBreaking() {
        return PhoneDataMgr.Instance.State === PhoneState.Connected;
    }

    AllowReply() {
        return ItemService.Instance.HasPick(ItemDefine.ITEM_17, ItemDefine.ITEM_18);
    }

    GetReleaseStory() {
        return StoryDefine.STORY_8;
    }

    IsReleased() {
        return C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS);
    }

    OnReleaseCompleted() {
        AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_0;
        C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS);
        EventSingle.Instance.Dispatch(EventDefine.ACHIEVEMENT_ACHIEVED, AchievementDefine.ACHIEVEMENT_2);
    }

    /** Who finds no network is told where to look for the password. */
    override OnChatRoomShow() {
        const isLost = PhoneDataMgr.Instance.State === PhoneState.Disconnected;
        if (!isLost || StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_4_2.Key)) return;
        this._notice = TimerMgr.Instance.AddDelayTimer(KeyValue.UnlockInterval, () =>
            EventSingle.Instance.Dispatch(EventDefine.PHONE_WIFI_DISCONNECTED),
        );
    }

    /** After the first talk the network goes. */
    override OnChatRoomHide() {
        this._notice?.Cancel();
        const phone = PhoneDataMgr.Instance;
        if (phone.State === PhoneState.Guide) phone.State = PhoneState.Disconnected;
    }

    override OnInitBreakingView(album: AlbumViewModel | undefined) {
        this._album = album;
        album?.CloseBtn.Node.On(UIButton.EventClick, () => album.AlbumAnimation.Play('PhoneAlbumExit'), this);
        album?.AlbumAnimation.Node.On(UIAnimation.EventFinished, this.OnPlayed, this);
        album?.PrevBtn.Node.On(UIButton.EventClick, () => this.ShowPhoto(this._page - 1), this);
        album?.NextBtn.Node.On(UIButton.EventClick, () => this.ShowPhoto(this._page + 1), this);
    }

    override OnShowBreakingView() {
        this.ShowPhoto(this._page);
        this._album?.AlbumAnimation.Play('PhoneAlbumEnter');
        const { Progress } = C1DataMgr.Instance;
        if (Progress.Has(EC1ProgressDefine.HAS_WATCH_BREAKING)) return;
        Progress.Add(EC1ProgressDefine.HAS_WATCH_BREAKING);
        AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_0;
    }

    private ShowPhoto(page: number) {
        const photos = PhoneAlbumTableRepository.Instance.GetAll();
        const photo = photos[page];
        if (!this._album || !photo) return;
        const { AlbumSprite, PrevBtn, NextBtn, PageLabel } = this._album;
        this._page = page;
        AlbumSprite.SetSprite(this.Context.Res, photo.Icon);
        PrevBtn.Node.Active = page > 0;
        NextBtn.Node.Active = page < photos.length - 1;
        PageLabel.Text = `${page + 1} / ${photos.length}`;
    }

    /** Who has heard the hacker puts the phone away, to hear what 筱圆 says to it. */
    private OnPlayed(clip: string) {
        if (clip !== 'PhoneAlbumExit') return;
        this.CloseBreakingView();
        const hasHeard = C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND);
        if (!hasHeard || StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_5)) return;
        EventSingle.Instance.Dispatch(EventDefine.PHONE_CLOSE);
        this.Context.UI.Close(UIKeys.PhoneMainView);
    }
}

DefineChatRoom(ChapterType.Chapter1, {
    type: C1ChatRoomProxy,
    breakingView: 'Phone/Prefabs/ChatRoom/Chapter1/AlbumView',
    breakingPreview: 'Phone/Prefabs/ChatRoom/Chapter1/AlbumPreview',
});
