import type { CommonRightViewModel } from '#models';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../../../state/GuidanceDataMgr';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { ApplicationDefine, type PhoneMainIntent } from '../../phone/PhoneMainIntent';
import { OpenMap } from '../map/OpenMap';

/** The phone, which rings when somebody writes, and the map. */
export class CommonRightViewCtrl extends UIBaseCtrl<CommonRightViewModel> {
    OnShow() {
        this.OnClick('PhoneBtn', this.OnPhone);
        this.OnClick('MapBtn', this.OnMap);
        this.Listen(EventDefine.ReceivePhoneMsg, this.Ring);
        this.Listen(EventDefine.MarkReadPhoneMsg, this.StopRinging);
        this.Listen(EventDefine.SCENE_UNLOCK, this.ShowNews);
        this.Listen(EventDefine.CLEAR_MAP_RED_DOT, () => this.ShowMapDot(false));
        this.Listen(EventDefine.COMMON_VIEW_UPDATE, this.Refresh);
        this.Refresh();
        if (PhoneDataMgr.Instance.ReceivePhoneMsg) this.Ring();
    }

    /** Until the corridor's tutorial introduces them, phone and map stay hidden, whatever the mask says. */
    private Refresh() {
        const { MapGroup, PhoneGroup, NoticeSpine } = this.ViewModel;
        const step = GuidanceDataMgr.Instance.CorridorStep;
        MapGroup.Active = step > CorridorGuideStep.MAP_PRE && CommonBitMgr.Instance.Has(CommonBit.MAP);
        PhoneGroup.Active = step > CorridorGuideStep.PHONE_PRE && CommonBitMgr.Instance.Has(CommonBit.PHONE);
        if (step > CorridorGuideStep.PHONE_PRE) {
            NoticeSpine.SetAnimation('animation2', true);
            this.ShowNews();
        }
        this.CheckPhoneDot();
    }

    private ShowNews() {
        this.ShowMapDot(AppDataMgr.Instance.News.length > 0);
    }

    private ShowMapDot(isShown: boolean) {
        this.ViewModel.RedDotSprite.Active = isShown;
    }

    private CheckPhoneDot() {
        const { NewMessage, ReceivePhoneMsg } = PhoneDataMgr.Instance;
        this.ViewModel.PhoneRedDotNode.Active = NewMessage || ReceivePhoneMsg;
    }

    /** Heard only for the first of several messages. */
    private Ring() {
        const { NoticeSpine, NoticeSpineNode } = this.ViewModel;
        if (!PhoneDataMgr.Instance.ReceivePhoneMsg) {
            PhoneDataMgr.Instance.ReceivePhoneMsg = true;
            GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_131);
        }
        NoticeSpineNode.Active = true;
        NoticeSpine.SetAnimation('animation', true);
        this.CheckPhoneDot();
    }

    private StopRinging() {
        const { NoticeSpine } = this.ViewModel;
        if (NoticeSpine.Current === 'animation') NoticeSpine.SetAnimation('stop', true);
        this.CheckPhoneDot();
    }

    private OnPhone() {
        const intent: PhoneMainIntent = PhoneDataMgr.Instance.NeedPopupHacker ? { app: ApplicationDefine.Hacker } : {};
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
        this.StopRinging();
    }

    private OnMap() {
        OpenMap(this.Context.UI);
    }
}

export const CommonRightView = DefineView(UIKeys.CommonRightView, CommonRightViewCtrl);
