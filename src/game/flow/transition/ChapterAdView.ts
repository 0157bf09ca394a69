import type { ChapterAdViewModel } from '#models';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Log } from '../../../core/Log';
import { Platform } from '../../../core/Platform';
import type { Timer } from '../../../core/time/Timer';
import { ChapterAdContentTableRepository } from '../../../data/tables/FlowTables';
import { AdType } from '../../../platform/ISDKAd';
import { AdDataMgr } from '../../../state/AdDataMgr';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { SingRegained } from '../../minigames/music/RegainedSong';
import { LoadDefaultAdSprite, PlayAd, SharesForAds } from '../../systems/PlayAd';
import { GiveSticker, PictureOfLastSticker, ShowStickerTrailType, StickerLookTime } from '../../systems/Stickers';

/** Milliseconds for each picture of the cat. */
const FigureTime = 500;

/** Between two chapters: a sticker for an ad. Where no ads are shown it is a gift. */
export class ChapterAdViewCtrl extends UIBaseCtrl<ChapterAdViewModel> {
    private _figure?: Timer;

    OnShow() {
        const { CurrentChapter } = AppDataMgr.Instance;
        this.ShowChapter(CurrentChapter);
        this.ShowOffer();
        // Who was called away while the sticker flew sees the page as they left it until the next one is there.
        if (Platform.IsSteam || AdDataMgr.Instance.HasWatchChapterAd(CurrentChapter)) {
            this.EndOffer();
            this.Glue();
            this.GoOn();
            return;
        }
        Log.Info(`[ChapterAd] after chapter ${CurrentChapter - 1}`);
        this.OnClick('ShowAdBtn', this.ShowAd);
        this.OnClick('ConfirmBtn', this.ShowAd);
        this.OnClick('CancelBtn', () => EventSingle.Instance.Dispatch(EventDefine.BACKSPACE_KEY_UP));
        this._figure = this.Timer.AddLooperTimer(FigureTime, () => this.ViewModel.FigureMultiSprite.Next());
        SingRegained(this);
    }

    OnHide() {
        this._figure?.Cancel();
        this.Context.UI.Close(UIKeys.CommonStickerView);
    }

    /** The chapter that has ended is the one before the present one. */
    private ShowChapter(current: ChapterType) {
        const { ChapterTitle, Stamps, Words } = this.ViewModel;
        ChapterTitle.Text = ChapterAdContentTableRepository.Instance.GetByPk(current)?.Title.ToLocalString() ?? '';
        const ended = current - ChapterType.Chapter1;
        for (const [place, stamp] of Stamps.Children.entries()) stamp.Active = place < ended;
        Words.Index = ended - 1;
    }

    private ShowOffer() {
        const { ShowAdBtn, CombinedSprite, AdTipLabelNode, ShareTipLabelNode, GiftTipLabelNode } = this.ViewModel;
        const { GiftLabel, Slot, Unknown, Sticker, MinigameNode, ConfirmSprite } = this.ViewModel;
        const isGift = Platform.IsBrowser;
        const hasSticker = !AdDataMgr.Instance.HasAllStickers;
        ShowAdBtn.Node.Active = true;
        AdTipLabelNode.Node.Active = !isGift && !SharesForAds();
        ShareTipLabelNode.Node.Active = SharesForAds();
        GiftTipLabelNode.Node.Active = isGift;
        CombinedSprite.Node.Active = !isGift;
        const words = [isGift && '谢谢你一路找到这里！', hasSticker && '送你一张新贴纸'];
        GiftLabel.Text = words.filter(Boolean).join('\n');
        Slot.Active = hasSticker;
        Unknown.Active = true;
        Sticker.Node.Active = false;
        // A gift may be taken where it lies: then the page waits to be turned. Nobody touches a picture to see an ad.
        if (isGift) this.OnClick('Gift', this.TakeGift);
        MinigameNode.Active = Platform.IsMiniGame;
        for (const sprite of [CombinedSprite, ConfirmSprite]) LoadDefaultAdSprite(sprite, this.Context.Res);
    }

    /** Who stops the ad finds the offer as it was. */
    private ShowAd() {
        if (AdDataMgr.Instance.HasWatchChapterAd(AppDataMgr.Instance.CurrentChapter)) this.GoOn();
        else PlayAd({ type: AdType.Interstitial, onCompleted: this.OnWatched, thisArg: this });
    }

    private OnWatched() {
        if (!this.Enable || !this.ViewModel.ShowAdBtn.Node.Active) return;
        this.EndOffer();
        if (!this.Give(this.GoOn)) this.GoOn();
    }

    private TakeGift() {
        if (!AdDataMgr.Instance.HasWatchChapterAd(AppDataMgr.Instance.CurrentChapter)) this.Give();
    }

    /** False when there is no sticker left to be seen. */
    private Give(onCompleted?: () => void) {
        AdDataMgr.Instance.WatchChapterAd(AppDataMgr.Instance.CurrentChapter);
        const isGiven = GiveSticker(this.Context.UI, {
            ShowType: ShowStickerTrailType.ChapterTransition,
            OnCompleted: onCompleted,
            Caller: this,
            ShowPhone: false,
            PlayNow: false,
            LookTime: StickerLookTime,
        });
        if (isGiven) this.Glue();
        return isGiven;
    }

    private EndOffer() {
        this.ViewModel.ShowAdBtn.Node.Active = false;
        this.ViewModel.MinigameNode.Active = false;
    }

    /** It stays in the book when its splendour has flown away. */
    private Glue() {
        const { Unknown, Sticker } = this.ViewModel;
        const picture = PictureOfLastSticker();
        if (!picture) {
            Unknown.Active = false;
            return;
        }
        this.Context.Res.Preload(picture).On(() => {
            Unknown.Active = false;
            Sticker.Node.Active = true;
            Sticker.SetSprite(this.Context.Res, picture);
        });
    }

    private GoOn() {
        EventSingle.Instance.Dispatch(EventDefine.GOTO_NEXT_CHAPTER);
    }
}

export const ChapterAdView = DefineView(UIKeys.ChapterAdView, ChapterAdViewCtrl);
