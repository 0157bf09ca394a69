import type { C1Bedchamber_W1Model } from '#models';
import type { Tips } from '#names';
import { OpenMap } from '../../../game/flow/map/OpenMap';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { C1Bedchamber_W1StoryCtrl } from './C1Bedchamber_W1Story';
import { DrawGifts } from './Gifts';

/** The bedroom's first wall: a locked door, a parcel, a pile of gifts and two posters. */
export class C1Bedchamber_W1Ctrl extends C1Ctrl<C1Bedchamber_W1Model> {
    OnShow() {
        this.OnClick('DoorBtn', this.OnDoor);
        this.OnClick('ExpressBoxBtn', this.OnParcel);
        this.OnClick('GiftBtn', () => this.OnGifts('GiftsPileUp'));
        this.OnClick('Cosmetics', () => this.OnGifts('BowIsTight'));
        this.OnClick('RabbitDoll', () => this.OnGifts('RabbitEyeIsSewn'));
        this.OnClick('Perfume', () => this.OnGifts('PerfumeSmellsOfRoses'));
        this.OnClick('Flower', () => this.OnGifts('RoseDoesNotWilt'));
        this.OnClick('Poster1Btn', () => C1.Tip('PosterShowsCameo'));
        this.OnClick('Poster2Btn', () => C1.Tip('IdolLivesHere'));
        this.OnNode(this.ViewModel.Lamp.Node, 'touch-start', () => this.ViewModel.Cord.Play('pull'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.ExpressBoxOpen.Active = C1.Has('EXPRESS_BOX_OPEN');
        DrawGifts(this.ViewModel);
    }

    /** Who has not been led through the corridor yet must go there, and not to the map. */
    private OnDoor() {
        const guidance = GuidanceDataMgr.Instance;
        guidance.NewGameStepSetup(NewGameGuideStep.DOOR);
        const knowsWay = guidance.CorridorStep === CorridorGuideStep.END;
        if (C1.Has('BEDCHAMBER_DOOR_ENABLE') && knowsWay) OpenMap(this.Context.UI);
        else C1.OpenNear('C1Bedchamber_W1DoorView');
    }

    /** Who has just woken up does not know yet how to leave a close-up. */
    private OnParcel() {
        if (GuidanceDataMgr.Instance.NewGameStep === NewGameGuideStep.BEGIN) C1.Tip('ParcelNeedsBlade');
        else C1.OpenNear('C1Bedchamber_W1ExpressBox');
    }

    /** They are worth a look once the player knows of the bug. */
    private OnGifts(thought: keyof typeof Tips) {
        if (C1.Has('IRB_IRONED_PAPER')) C1.OpenNear('C1Bedchamber_W1GiftView');
        else C1.Tip(thought);
    }
}

export const C1Bedchamber_W1 = DefineView(UIKeys.C1Bedchamber_W1, C1Bedchamber_W1Ctrl, C1Bedchamber_W1StoryCtrl);
