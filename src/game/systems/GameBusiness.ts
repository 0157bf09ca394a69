import { AudioDefine, TipDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { Platform } from '../../core/Platform';
import type { I18nString } from '../../data/i18n/I18nString';
import { StringDefine } from '../../data/StringDefine';
import { type IdolTable, IdolTableRepository } from '../../data/tables/GameTables';
import { AdType } from '../../platform/ISDKAd';
import { AppDataMgr } from '../../state/AppDataMgr';
import { type AlertEventOption, AlertMgr, type AlertOptions, UIAlertAni } from '../../view/AlertMgr';
import { ReturnToTitle } from '../../view/ReturnToTitle';
import { TIP } from '../../view/Tip';
import { PlayAd, SharesForAds } from './PlayAd';
import { GiveSticker, ShowStickerTrailType } from './Stickers';

const MAX_HEARTS = 5;

/**
 * The hearts: mistakes take them, ads give them back, and without one nobody plays on. The desktop shell has none.
 * Each scene in which a mistake can be made has this business.
 */
export class GameBusiness extends BaseBusiness {
    private readonly _alerts = new Set<AlertOptions>();

    override OnEnable() {
        this.Listen(EventDefine.IncreaseHeart, this.OnIncreaseHeart);
        this.Listen(EventDefine.ReduceHeart, this.OnReduceHeart);
        if (!Platform.IsSteam) this.CheckHearts();
    }

    /** The next scene charges what is pending, so that nobody may pay here any more. */
    override OnDisable() {
        for (const alert of this._alerts) this.Answer(alert, () => {});
    }

    /** Charges the player who left the game instead of paying. */
    private CheckHearts() {
        const pending = AppDataMgr.Instance.IdolRecordId;
        const penalty = pending === undefined ? undefined : IdolTableRepository.Instance.GetByPk(pending);
        if (penalty) {
            Log.Debug(`Exec record idol: ${penalty.Id}`);
            this.Pay(penalty, false);
        } else if (AppDataMgr.Instance.CurrentHeart <= 0) {
            this.AskForHeart();
        }
    }

    private OnReduceHeart(id: number, isPending: boolean) {
        const penalty = IdolTableRepository.Instance.GetByPk(id);
        if (!penalty) throw new Error(`Can't found idol table with key ${id}`);
        if (Platform.IsSteam) {
            AppDataMgr.Instance.IdolRecordId = undefined;
            EventSingle.Instance.Dispatch(EventDefine.ReduceHeartCompleted, id);
            return;
        }
        AppDataMgr.Instance.LastIdolId = id;
        if (isPending) AppDataMgr.Instance.IdolRecordId = id;
        this.Ask(penalty.Content, (alert) => {
            const { IDOL_REDUCE_BTN_LABEL, IDOL_SHOW_AD_BTN_LABEL, IDOL_SHOW_SHARE_BTN_LABEL } = StringDefine;
            alert.RightOption = this.Button(alert, IDOL_REDUCE_BTN_LABEL, () => this.Pay(penalty, true));
            if (penalty.ShowAd) {
                const label = AdOrShare(IDOL_SHOW_AD_BTN_LABEL, IDOL_SHOW_SHARE_BTN_LABEL);
                alert.LeftOption = this.AdButton(alert, label, () => this.Forgive());
            } else {
                alert.CloseOption = {};
                alert.HideOption = { Ani: UIAlertAni.None, Callback: () => this._alerts.delete(alert) };
            }
        });
    }

    private OnIncreaseHeart() {
        if (Platform.IsSteam) return;
        if (AppDataMgr.Instance.CurrentHeart >= MAX_HEARTS) {
            TIP(TipDefine.TIP_2261);
            return;
        }
        const { IDOL_REPLENISH_AD_TIP, IDOL_REPLENISH_SHARE_TIP, STRING_4, STRING_5 } = StringDefine;
        this.Ask(AdOrShare(IDOL_REPLENISH_AD_TIP, IDOL_REPLENISH_SHARE_TIP).ToLocalString(), (alert) => {
            alert.RightOption = this.AdButton(alert, STRING_4, () => this.GainHeart());
            alert.LeftOption = this.Button(alert, STRING_5, () => {});
        });
    }

    /** No heart is left: an ad gives one, or the game ends here for now. */
    private AskForHeart() {
        const { IDOL_EMPTY_AD_TIP, IDOL_EMPTY_SHARE_TIP, IDOL_WATCH_AD_BTN_LABEL, IDOL_SHARE_BTN_LABEL } = StringDefine;
        this.Ask(AdOrShare(IDOL_EMPTY_AD_TIP, IDOL_EMPTY_SHARE_TIP).ToLocalString(), (alert) => {
            const label = AdOrShare(IDOL_WATCH_AD_BTN_LABEL, IDOL_SHARE_BTN_LABEL);
            alert.RightOption = this.AdButton(alert, label, () => {
                this.GainHeart();
                this.Announce();
            });
            alert.LeftOption = this.Button(alert, StringDefine.EXIT_GAME_BTN_LABEL, () =>
                ReturnToTitle(this.Context, { fades: false }),
            );
        });
    }

    /** The penalty is no longer pending when the hearts go, and one save holds both: it is never charged twice. */
    private Pay(penalty: Readonly<IdolTable>, isSeen: boolean) {
        const data = AppDataMgr.Instance;
        data.IdolRecordId = undefined;
        data.CurrentHeart -= penalty.Count;
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
        if (isSeen) GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_143);
        EventSingle.Instance.Dispatch(EventDefine.HeartChanged, isSeen);
        if (data.CurrentHeart <= 0) this.AskForHeart();
        else if (isSeen) this.Announce();
    }

    /** An ad was watched instead of paying. */
    private Forgive() {
        AppDataMgr.Instance.IdolRecordId = undefined;
        this.GiveSticker();
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
        this.Announce();
    }

    private GainHeart() {
        this.GiveSticker();
        AppDataMgr.Instance.CurrentHeart = Math.max(1, AppDataMgr.Instance.CurrentHeart + 1);
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_144);
        EventSingle.Instance.Dispatch(EventDefine.HeartChanged);
    }

    private GiveSticker() {
        GiveSticker(this.Context.UI, { ShowType: ShowStickerTrailType.Idol });
    }

    /** Lets those go on who wait for the last penalty. */
    private Announce() {
        const { LastIdolId } = AppDataMgr.Instance;
        if (LastIdolId === undefined) return;
        AppDataMgr.Instance.LastIdolId = undefined;
        EventSingle.Instance.Dispatch(EventDefine.ReduceHeartCompleted, LastIdolId);
    }

    private Ask(content: string, fill: (alert: AlertOptions) => void) {
        AlertMgr.Instance.Open((alert) => {
            alert.Content = content;
            fill(alert);
            this._alerts.add(alert);
        }, this);
    }

    private Button(alert: AlertOptions, label: I18nString, act: () => void): AlertEventOption {
        return { EvName: label.ToLocalString(), Callback: () => this.Answer(alert, act) };
    }

    /** Its dialog stays until an ad was watched to the end. */
    private AdButton(alert: AlertOptions, label: I18nString, reward: () => void): AlertEventOption {
        const onCompleted = () => this.Answer(alert, reward);
        const Callback = () => PlayAd({ type: AdType.Rewarded, onCompleted });
        return { EvName: label.ToLocalString(), ShowAd: true, Callback };
    }

    /** A dialog is answered once, also when a second tap reaches it while it disappears. */
    private Answer(alert: AlertOptions, act: () => void) {
        if (!this._alerts.delete(alert)) return;
        AlertMgr.Instance.Close(alert);
        act();
    }
}

function AdOrShare(ad: I18nString, share: I18nString) {
    return SharesForAds() ? share : ad;
}
