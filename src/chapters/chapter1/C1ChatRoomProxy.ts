import type { AlbumViewModel } from '#models';
import { Dialogues } from '#names';
import { KeyValue } from '../../core/KeyValue';
import type { Timer } from '../../core/time/Timer';
import { TimerMgr } from '../../core/time/TimerMgr';
import { AchievementDefine } from '../../data/AchievementDefine';
import { PhoneAlbumTableRepository } from '../../data/tables/PhoneTables';
import { ChatRoomProxy, type ChatRoomProxyOptions } from '../../game/phone/chat/ChatRoomProxy';
import { ChapterTransitionType } from '../../state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { UIButton } from '../../widgets/buttons/UIButton';
import { UIAnimation } from '../../widgets/movements/UIAnimation';
import { C1, UIKeys } from './C1';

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
        return C1.Picked('WeddingPhoto', 'ProposalPhoto');
    }

    override GetReleaseStory() {
        return Dialogues.WhoFoundPhotos;
    }

    IsReleased() {
        return C1.Has('PHONE_SUBMIT_PHOTOS');
    }

    OnReleaseCompleted() {
        C1.Target = 'None';
        C1.Add('PHONE_SUBMIT_PHOTOS');
        C1.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_2);
    }

    /** Who finds no network is told where to look for the password. */
    override OnChatRoomShow() {
        if (PhoneDataMgr.Instance.State !== PhoneState.Disconnected || C1.Told('PhoneIsOffline')) return;
        this._notice = TimerMgr.Instance.AddDelayTimer(KeyValue.UnlockInterval, () =>
            C1.Raise('PHONE_WIFI_DISCONNECTED'),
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
        for (const { Icon } of PhoneAlbumTableRepository.Instance.GetAll()) this.Context.Res.Preload(Icon);
        album?.CloseBtn.Node.On(UIButton.EventClick, () => album.AlbumAnimation.Play('PhoneAlbumExit'), this);
        album?.AlbumAnimation.Node.On(UIAnimation.EventFinished, this.OnPlayed, this);
        album?.PrevBtn.Node.On(UIButton.EventClick, () => this.ShowPhoto(this._page - 1), this);
        album?.NextBtn.Node.On(UIButton.EventClick, () => this.ShowPhoto(this._page + 1), this);
    }

    override OnShowBreakingView() {
        this.ShowPhoto(this._page);
        this._album?.AlbumAnimation.Play('PhoneAlbumEnter');
        if (C1.Has('HAS_WATCH_BREAKING')) return;
        C1.Add('HAS_WATCH_BREAKING');
        C1.Target = 'None';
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
        if (!C1.Has('PC_HAS_HEARD_HACKER_SOUND') || C1.Told('CroppedPhotos')) return;
        C1.Raise('PHONE_CLOSE');
        this.Context.UI.Close(UIKeys.PhoneMainView);
    }
}

export const C1Chat: ChatRoomProxyOptions = {
    type: C1ChatRoomProxy,
    breakingView: 'Phone/Prefabs/ChatRoom/Chapter1/AlbumView',
    breakingPreview: 'Phone/Prefabs/ChatRoom/Chapter1/AlbumPreview',
};
