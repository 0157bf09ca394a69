import type { C4LingRoom_W4Model } from '#models';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { TouchCat } from './TouchCat';

/** The cat's wall: his bowls, his cabinet, his litter box, and a climbing frame with a secret under its boards. */
export class C4LingRoom_W4Ctrl extends C4Ctrl<C4LingRoom_W4Model> {
    OnShow() {
        const { CatTipBtn1, CatTipBtn2, CatTipBtn3 } = this.ViewModel;
        this.OnClick('CatBowlPropBtn', () => C4.Pick('EmptyCatBowl'));
        this.OnClick('CatBowlBtn', this.OnBowl);
        this.OnClick('CabinetBtn', () => C4.OpenNear('C4LingRoom_W4Cabinet'));
        this.OnClick('CatBoxBtn', () => C4.OpenNear('C4LingRoom_W4Box', CatTipBtn1.Node.IsShown));
        this.OnClick('NormalClimbingBtn', this.OnFrame);
        this.OnClick('FallClimbingBtn', () => {
            C4.Tip(C4.Picked('LeftDiamondHalf') ? 'PawsHaveServed' : 'PawPrintsAppear');
        });
        this.OnRow([CatTipBtn1, CatTipBtn2, CatTipBtn3], TouchCat);
        this.OnEvent('NEAR_VIEW_CLOSED', this.LieDown);
        this.LieDown();
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { CatBowlPropBtn, CatEatingSpine, LightNode, NormalClimbingBtn, FallClimbingBtn } = this.ViewModel;
        const { CatCtrl, NoseLeft, NoseRight } = this.ViewModel;
        const hasFallen = C4.Has('LINGROOM_CLIMBING_FALLED');
        const isEating = C4.Used('CatFood');
        CatBowlPropBtn.Node.Active = !C4.Picked('EmptyCatBowl');
        SetItemButtonTransition(CatBowlPropBtn, C4.Told('SplicedRecording'));
        CatEatingSpine.Active = isEating;
        NoseLeft.Active = C4.Used('LeftDiamondHalf');
        NoseRight.Active = C4.Used('RightDiamondHalf');
        LightNode.Active = C4.Has('LINGROOM_POWER_CONNECTED');
        NormalClimbingBtn.Node.Active = !hasFallen;
        FallClimbingBtn.Node.Active = hasFallen;
        // He runs off when the door opens in the dark, and is back for good once he has thrown the frame over.
        CatCtrl.Node.Active = hasFallen ? !isEating : !C4.Told('HiddenPowerBox');
    }

    /** Whoever looks away finds him in another pose; on the fallen frame he does not lie. */
    private LieDown() {
        if (C4.Has('LINGROOM_CLIMBING_FALLED')) this.ViewModel.CatCtrl.SetFixedPos();
        else this.ViewModel.CatCtrl.SetRandomPos();
    }

    private OnBowl() {
        if (C4.Told('SplicedRecording')) C4.OpenNear('C4LingRoom_W4Bowl');
        else C4.Tip('CatHasTwoBowls');
    }

    private OnFrame() {
        if (C4.IsSelected('LaserPointer')) C4.Tip('CatScornsNearDot');
        else C4.Tip(C4.Picked('FaceSerum') ? 'BoardsHaveUndersides' : 'ClimbingFrameHasShapes');
    }
}

export const C4LingRoom_W4 = DefineView(UIKeys.C4LingRoom_W4, C4LingRoom_W4Ctrl);
