import type { OverlaysModel } from '#models';
import { TipDefine } from '#numbers';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { TimerMgr } from '../core/time/TimerMgr';
import { EPolicyType } from '../data/EPolicyType';
import { host } from '../engine/Engine';
import { PlayAd } from '../game/systems/PlayAd';
import { GiveSticker, ShowStickerTrailType } from '../game/systems/Stickers';
import { AdType } from '../platform/ISDKAd';
import { AdDataMgr } from '../state/AdDataMgr';
import { AlertMgr, type AlertOptions, UIAlertAni } from '../view/AlertMgr';
import { DefineView } from '../view/DefineView';
import { NodeContext } from '../view/NodeContext';
import { ShadyTransition } from '../view/ShadyTransition';
import { TIP } from '../view/Tip';
import { Toast } from '../view/Toast';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKey } from '../view/UIKey';
import { UIKeys } from '../view/UIKeys';

const LongMessage = '网络错误，请刷新网络后重试。错误信息：';
const Wait = 3000;

/** Calls each overlay as the game does, and writes down what it answers. */
class OverlayDeskCtrl extends UIBaseCtrl<OverlaysModel> {
    OnShow() {
        this.OnClick('AlertBtn', () => this.Ask('是否退出游戏'));
        this.OnClick('AdAlertBtn', () => this.Ask('你撞坏了粉丝的礼物，爱豆很难过……', true));
        this.OnClick('LongAlertBtn', () => this.Ask(LongMessage.repeat(9)));
        this.OnClick('ManyAlertsBtn', () => {
            for (const text of ['一', '二', '三']) this.Ask(text);
        });
        this.OnClick('ToastBtn', () => Toast('成功复制游戏ID到剪贴板'));
        this.OnClick('TipBtn', () => TIP(TipDefine.TIP_2213));
        this.OnClick('LoadingBtn', () => this.Hold(EventDefine.LOADING_SHOW, EventDefine.LOADING_HIDE));
        this.OnClick('MaskBtn', () => this.Hold(EventDefine.MASK_SHOW, EventDefine.MASK_HIDE));
        this.OnClick('FadeBtn', () => ShadyTransition({ onCompleted: () => this.Hear('天亮了') }));
        this.OnClick('AskInFadeBtn', () => ShadyTransition({ onReady: () => void this.Ask('你怕黑吗？') }));
        this.OnClick('SteamBtn', () => this.Context.UI.OpenAsync(UIKeys.CommonSettingSteamView));
        this.OnClick('PolicyBtn', () => this.Context.UI.OpenAsync(UIKeys.CommonPolicyView, EPolicyType.AGE_TIP));
        this.OnClick('StickerBtn', () => PlayAd({ type: AdType.Rewarded, onCompleted: () => this.Reward() }));
        this.OnClick('RecordBtn', () => this.Context.UI.OpenAsync(UIKeys.CommonRecordView));
        const accounts = `${host.system.settings.gatewayUrl}/game/AccountLogin`;
        this.OnClick('AccountBtn', () => this.Context.UI.OpenAsync(UIKeys.WebBrowserLoginView, accounts));
        EventSingle.Instance.Dispatch(EventDefine.APP_OPEN_CLICK_VIEW);
    }

    private Reward() {
        const isShown = GiveSticker(this.Context.UI, {
            ShowType: ShowStickerTrailType.Skip,
            OnCompleted: () => this.Hear(`贴纸 ${AdDataMgr.Instance.LastUnlockSticker} 收好了`),
        });
        if (!isShown) this.Hear('没有新贴纸可看');
    }

    private Ask(content: string, showAd = false) {
        AlertMgr.Instance.Open((alert) => {
            alert.Content = content;
            alert.ShowOption = { Ani: UIAlertAni.Centre_Zoom_Entry };
            alert.HideOption = { Ani: UIAlertAni.Centre_Zoom_Exist };
            alert.LeftOption = this.Answer(alert, showAd ? '看广告免除' : '是', showAd);
            alert.RightOption = this.Answer(alert, showAd ? '扣除爱豆值' : '否');
            if (showAd) alert.CloseOption = {};
        }, this);
    }

    private Answer(alert: AlertOptions, name: string, showAd = false) {
        const answer = () => {
            this.Hear(name);
            AlertMgr.Instance.Close(alert);
        };
        return { EvName: name, ShowAd: showAd, Callback: answer };
    }

    private Hold(begin: EventDefine.LOADING_SHOW | EventDefine.MASK_SHOW, end: EventDefine) {
        EventSingle.Instance.Dispatch(begin);
        TimerMgr.Instance.AddDelayTimer(Wait, () => EventSingle.Instance.Dispatch(end));
    }

    private Hear(answer: string) {
        this.ViewModel.Heard.Text = answer;
    }
}

/** For whoever works on the overlays; the game itself goes on beneath. */
export function OpenOverlayDesk() {
    const desk = DefineView(new UIKey('Overlays', 'Gallery/Overlays'), OverlayDeskCtrl);
    new NodeContext().UI.OpenAsync(desk);
}
