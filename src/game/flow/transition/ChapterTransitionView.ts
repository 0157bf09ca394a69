import type { ChapterTransitionViewModel } from '#models';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Shuffle } from '../../../core/utils/RandomUtil';
import { PhoneChatConfigTableRepository, PhoneChatTableRepository } from '../../../data/tables/PhoneTables';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterTransitionType } from '../../../state/ChapterType';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { FadeRegained, SingRegained } from '../../minigames/music/RegainedSong';
import { Chapters } from '../Chapters';

/** Seconds that the teaser lasts, and then in which it gives way to the corridor. */
const ShowTime = 10;
const FadeDelay = 1;
const FadeTime = 1.5;

/** The thief's live stream shows whom the next leak will hit, and everybody has something to say. */
export class ChapterTransitionViewCtrl extends UIBaseCtrl<ChapterTransitionViewModel> {
    OnShow() {
        const { LightNode, Opacity } = this.ViewModel;
        const stage = AppDataMgr.Instance.CurrentTransitionType;
        if (stage === ChapterTransitionType.None) {
            this.Context.UI.OpenAsync(UIKeys.ChapterTransitionCorridorView);
            this.Close();
            return;
        }
        Opacity.Opacity = 255;
        LightNode.Node.Active = true;
        this.Announce(stage);
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_206);
        SingRegained(this);
        this.Tween(Opacity)
            .Delay(ShowTime)
            .Call(() => this.GiveWay())
            .Start();
    }

    OnHide() {
        this.ViewModel.HorizontalDanmaku.Hide();
        this.ViewModel.SubtitlesDanmaku.Hide();
        GameAudioMgr.Instance.StopSound(AudioDefine.AUDIO_206);
    }

    private Announce(stage: ChapterTransitionType) {
        const { PreviewLabel, AvatarSprite, HorizontalDanmaku, SubtitlesDanmaku } = this.ViewModel;
        const chats = PhoneChatConfigTableRepository.Instance;
        const headline = PhoneChatTableRepository.Instance.GetByPk(chats.GetByPk(stage)?.Title ?? 0);
        PreviewLabel.SetContent(headline?.Content ?? '');
        const face = Chapters.Instance.Ahead?.arrival?.face;
        if (face) AvatarSprite.SetSprite(this.Context.Res, `ChapterTransition/Images/${face}/spriteFrame`);
        // Between the sender and what they say stands a bar.
        const comments = chats.getChatsRange(stage).map(({ Content }) => Content.replace('|', ''));
        const { CommentCount } = SubtitlesDanmaku;
        HorizontalDanmaku.Show(comments);
        SubtitlesDanmaku.Show(comments.length < CommentCount ? comments : Shuffle([...comments], CommentCount));
    }

    private GiveWay() {
        const { LightNode, Opacity } = this.ViewModel;
        LightNode.Node.Active = false;
        FadeRegained();
        this.Context.UI.OpenAsync(UIKeys.ChapterTransitionCorridorView)?.On(() => {
            if (!this.Enable) return;
            this.Tween(Opacity)
                .Delay(FadeDelay)
                .To(FadeTime, { Opacity: 0 })
                .Call(() => this.Close())
                .Start();
        });
    }
}

export const ChapterTransitionView = DefineView(UIKeys.ChapterTransitionView, ChapterTransitionViewCtrl);
