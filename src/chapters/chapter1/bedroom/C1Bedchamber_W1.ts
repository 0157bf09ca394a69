import type { C1Bedchamber_W1Model } from '#models';
import { EventDefine } from '../../../core/EventDefine';
import { TipDefine } from '../../../data/TipDefine';
import { OpenNear } from '../../../game/flow/Navigation';
import { OpenMap } from '../../../game/flow/OpenMap';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { DefineView } from '../../../view/DefineView';
import { TIP } from '../../../view/Tip';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { C1Bedchamber_W1StoryCtrl } from './C1Bedchamber_W1Story';

/** The bedroom's first wall: a locked door, a parcel, a pile of gifts and two posters. */
export class C1Bedchamber_W1Ctrl extends UIBaseCtrl<C1Bedchamber_W1Model> {
    OnShow() {
        this.OnClick('DoorBtn', this.OnDoor);
        this.OnClick('ExpressBoxBtn', () => OpenNear(UIKeys.C1Bedchamber_W1ExpressBox));
        this.OnClick('GiftBtn', this.OnGifts);
        this.OnClick('Poster1Btn', () => TIP(TipDefine.TIP_2204));
        this.OnClick('Poster2Btn', () => TIP(TipDefine.TIP_2222));
        this.Listen(EventDefine.C1_PROGRESS_CHANGED, this.Refresh);
        this.Refresh();
    }

    private Refresh() {
        const { ExpressBoxOpen, Cosmetics, RabbitDoll, Perfume, Flower } = this.ViewModel;
        const { Progress } = C1DataMgr.Instance;
        ExpressBoxOpen.Active = Progress.Has(EC1ProgressDefine.EXPRESS_BOX_OPEN);
        Cosmetics.Active = !Progress.Has(EC1ProgressDefine.GIFT_HIT_COSMETICS);
        RabbitDoll.Active = !Progress.Has(EC1ProgressDefine.GIFT_HIT_RABBIT_DOLL);
        Perfume.Active = !Progress.Has(EC1ProgressDefine.GIFT_HIT_PERFUME);
        Flower.Active = !Progress.Has(EC1ProgressDefine.GIFT_HIT_FLOWER);
    }

    /** Who has not been led through the corridor yet must go there, and not to the map. */
    private OnDoor() {
        const guidance = GuidanceDataMgr.Instance;
        guidance.NewGameStepSetup(NewGameGuideStep.DOOR);
        const isOpen = C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE);
        if (isOpen && guidance.CorridorStep === CorridorGuideStep.END) OpenMap(this.Context.UI);
        else OpenNear(UIKeys.C1Bedchamber_W1DoorView);
    }

    private OnGifts() {
        const knowsOfBug = C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.IRB_IRONED_PAPER);
        if (knowsOfBug) OpenNear(UIKeys.C1Bedchamber_W1GiftView);
        else TIP(TipDefine.TIP_1002);
    }
}

export const C1Bedchamber_W1 = DefineView(UIKeys.C1Bedchamber_W1, C1Bedchamber_W1Ctrl, C1Bedchamber_W1StoryCtrl);
