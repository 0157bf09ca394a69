import type { CommonHintViewModel } from '#models';
import { HintDefine } from '#numbers';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { HintTableRepository } from '../../../data/tables/GameTables';
import { IllustratedStickerTableRepository } from '../../../data/tables/PhoneTables';
import { AdType } from '../../../platform/ISDKAd';
import { AdDataMgr } from '../../../state/AdDataMgr';
import { DefineView } from '../../../view/DefineView';
import { SceneKeys } from '../../../view/SceneKeys';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { LoadDefaultAdSprite, PlayAd } from '../PlayAd';
import { type ShowStickerOption, ShowStickerTrailType } from '../Stickers';
import { HintMgr } from './HintMgr';

const FADE_SECONDS = 1.5;

/** The hint that helps now, on a ticket that is torn open for an ad. The same ad gives a sticker. */
export class CommonHintViewCtrl extends UIBaseCtrl<CommonHintViewModel> {
    private _hint = HintDefine.Hint_0;
    /** Won with the ad, but not yet shown. */
    private _hasNewSticker = false;
    /** Shown, and waiting to fly into the phone. */
    private _stickerWaits = false;

    OnShow() {
        const { Ticket, AdIconSprite } = this.ViewModel;
        this.OnClick('CloseBtn', this.Close);
        this.OnClick('CloseHintBtn', this.Close);
        this.OnClick('ShowAdBtn', this.OnShowAd);
        this.OnClick('SwitchBtn', this.Reveal);
        this.OnClick('UnlockStickerBtn', () => this.SendSticker(false));
        this.OnNode(Ticket.Node, UIAnimation.EventFinished, this.Reveal);
        this._hint = this.ChooseHint();
        this._hasNewSticker = false;
        this._stickerWaits = false;
        LoadDefaultAdSprite(AdIconSprite, this.Context.Res);
        this.ShowHint();
        this.ShowPicture();
        this.ShowNextSticker();
    }

    OnHide() {
        this.ViewModel.HintSprite.Recycle(this.Context.Res);
    }

    private ChooseHint() {
        if (this.Context.Scene.FocusScene === SceneKeys.OpeningScene) return HintDefine.Hint_0;
        return HintMgr.Instance.GetHint(AdDataMgr.Instance.CurrentHintId);
    }

    private get Row() {
        return HintTableRepository.Instance.GetByPk(this._hint);
    }

    private get IsRevealed() {
        return AdDataMgr.Instance.HasWatchHintAd(this._hint);
    }

    private ShowHint() {
        const { Ticket, HintSwitch, HintLabel, CounterfoilBeforeNode, SwitchBtn, ShowAdBtn, UnlockStickerBtn } =
            this.ViewModel;
        const { IsRevealed } = this;
        HintSwitch.State = IsRevealed;
        CounterfoilBeforeNode.Active = !IsRevealed;
        Ticket.Node.Opacity = 255;
        Ticket.Node.X = IsRevealed ? -CounterfoilBeforeNode.Width / 2 : 0;
        SwitchBtn.Node.Active = false;
        UnlockStickerBtn.Node.Active = false;
        // Nobody watches an ad for nothing.
        ShowAdBtn.Node.Active = this.Row !== undefined;
        if (IsRevealed) HintLabel.Text = this.Row?.HintContent.ToLocalString() ?? '';
    }

    /** Asked for while the ticket is still whole, so that it is there as soon as it is torn. */
    private ShowPicture() {
        const { HintSprite } = this.ViewModel;
        HintSprite.Node.Active = false;
        if (!this.Row?.HintSprite) return;
        HintSprite.SetSprite(this.Context.Res, this.Row.HintSprite, () => {
            HintSprite.Node.Active = true;
        });
    }

    /** The shadow of what the ad will bring. */
    private ShowNextSticker() {
        const { LockStickerSprite } = this.ViewModel;
        LockStickerSprite.Node.Active = false;
        if (this.IsRevealed) return;
        const sticker = IllustratedStickerTableRepository.Instance.GetByPk(AdDataMgr.Instance.CurrentUnlockSticker);
        if (!sticker) return;
        LockStickerSprite.SetSprite(this.Context.Res, sticker.LockStickerPath, () => {
            LockStickerSprite.Node.Active = true;
        });
    }

    private OnShowAd() {
        const hint = this._hint;
        PlayAd({ type: AdType.Rewarded, onCompleted: () => this.OnWatched(hint) });
    }

    /** What was earned counts at once, also when the player has closed the ticket by now. */
    private OnWatched(hint: HintDefine) {
        const ads = AdDataMgr.Instance;
        ads.WatchHintAd(hint);
        this._hasNewSticker = !ads.HasAllStickers;
        ads.UnlockSticker();
        if (!this.Enable || hint !== this._hint) return;
        this.ViewModel.SwitchBtn.Node.Active = true;
        this.ViewModel.Ticket.Play('tear');
    }

    /** The ticket is torn, or the player did not want to wait for it. */
    private Reveal() {
        this.ViewModel.Ticket.Stop();
        this.ShowHint();
        if (!this._hasNewSticker) return;
        this._hasNewSticker = false;
        const option: ShowStickerOption = {
            ShowType: ShowStickerTrailType.Hint,
            OnCompleted: () => super.Close(),
            PlayNow: false,
        };
        this.Context.UI.OpenAsync(UIKeys.CommonStickerView, option)?.On(() => {
            this._stickerWaits = this.Context.UI.IsOpened(UIKeys.CommonStickerView);
            this.ViewModel.UnlockStickerBtn.Node.Active = this._stickerWaits;
        });
    }

    /** The sticker flies into the phone; with `closes` the ticket goes when it has arrived. */
    private SendSticker(closes: boolean) {
        this._stickerWaits = false;
        this.ViewModel.UnlockStickerBtn.Node.Active = false;
        EventSingle.Instance.Dispatch(EventDefine.AD_SHOW_STICKER_TRAILING, closes);
    }

    protected override Close() {
        if (this._stickerWaits) {
            this.SendSticker(true);
            this.Tween(this.ViewModel.Ticket.Node).To(FADE_SECONDS, { Opacity: 0 }).Start();
        } else {
            super.Close();
        }
    }
}

export const CommonHintView = DefineView(UIKeys.CommonHintView, CommonHintViewCtrl);
