import type { DrugVideoViewModel } from '#models';
import { Dialogues } from '#names';
import { PauseBgm, ResumeBGM } from '../../audio/BGMUtil';
import { KeyValue } from '../../core/KeyValue';
import { Tween } from '../../engine/Tween';
import { ChatRoomProxy, type ChatRoomProxyOptions } from '../../game/phone/chat/ChatRoomProxy';
import { ChapterTransitionType } from '../../state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { UIButton } from '../../widgets/buttons/UIButton';
import { UIAnimation } from '../../widgets/movements/UIAnimation';
import { C2 } from './C2';

/** Half a film shows 安婕 with pills. The player answers with what they are, and with where she was. */
export class C2ChatRoomProxy extends ChatRoomProxy {
    readonly TransitionMsg = ChapterTransitionType.Chapter2;
    readonly TransitionVote = 0.31;
    readonly BreakingMsg = ChapterTransitionType.Chapter2 + 1;
    readonly BreakingVote = 0.25;
    readonly ReleaseMsg = ChapterTransitionType.Chapter2 + 2;
    readonly ReleaseVote = 0.45;
    private _film?: DrugVideoViewModel;
    private _end?: Tween;

    IsShowBreaking() {
        return PhoneDataMgr.Instance.State === PhoneState.Drug;
    }

    AllowReply() {
        return C2.Told('WhereToFindProof');
    }

    override GetReleaseStory() {
        return Dialogues.SecondSlice;
    }

    IsReleased() {
        return C2.Has('PHONE_SUBMIT_RECORD');
    }

    OnReleaseCompleted() {
        C2.Add('PHONE_SUBMIT_RECORD');
    }

    /** In the corridor between the chapters: who has read enough hears of 安婕 when the phone is put away. */
    override OnChatRoomHide() {
        const phone = PhoneDataMgr.Instance;
        const isNew = phone.State === PhoneState.C1Transition && !C2.Told('AnDoesNotAnswer');
        if (isNew) phone.NeedPlayStoryGroupId = Dialogues.AnDoesNotAnswer;
    }

    override OnInitBreakingView(film: DrugVideoViewModel | undefined) {
        this._film = film;
        film?.CloseDrugVideoBtn.Node.On(UIButton.EventClick, this.CloseBreakingView, this);
        film?.ReplayBtn.Node.On(UIButton.EventClick, this.Play, this);
        film?.DrugVideoAnimation.Node.On(UIAnimation.EventFinished, this.OnPlayed, this);
    }

    override OnShowBreakingView() {
        this.Play();
    }

    override OnHideBreakingView() {
        this._end?.Stop();
        this._film?.DrugVideoAnimation.Stop();
        this.Quieten();
    }

    private Play() {
        if (!this._film) return;
        this._film.ReplayBtn.Node.Active = false;
        this._film.DrugVideoAnimation.Play('play');
        C2.Sound('LeakedFilmPlays');
        PauseBgm();
    }

    private OnPlayed() {
        const film = this._film;
        if (!film) return;
        this.Quieten();
        this._end = new Tween(film.ReplayBtn.Node).Delay(KeyValue.UnlockInterval / 1000).Call(() => {
            film.ReplayBtn.Node.Active = true;
        });
        this._end.Start();
    }

    private Quieten() {
        C2.Hush('LeakedFilmPlays');
        ResumeBGM();
    }
}

export const C2Chat: ChatRoomProxyOptions = {
    type: C2ChatRoomProxy,
    breakingView: 'Phone/Prefabs/ChatRoom/Chapter2/DrugVideoView',
    breakingPreview: 'Phone/Prefabs/ChatRoom/Chapter2/DrugVideoPreview',
};
