import type { C3DressingRoom_W2Model } from '#models';
import { Tips } from '#names';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C3, C3Ctrl, DefineView, TipBeforeDress, UIKeys } from '../C3';
import { C3DressingRoom_W2StoryCtrl } from './C3DressingRoom_W2Story';

/** The dressing room's second wall: a tailor's corner, and somebody behind the curtain. */
export class C3DressingRoom_W2Ctrl extends C3Ctrl<C3DressingRoom_W2Model> {
    OnShow() {
        this.OnClick('LineBtn', this.OnTapeMeasure);
        this.OnClick('WhiteBoxBtn', () => C3.OpenNear('C3DressingRoom_W2WhiteBox'));
        this.OnClick('JewelryCabinetBtn', this.OnCabinet);
        this.OnClick('SewingAreaBtn', this.OnSewingTable);
        this.OnClick('ScissorBtn', this.OnScissors);
        this.OnClick('YarnBtn', this.OnYarn);
        this.OnClick('LaceBtn', this.OnLace);
        this.OnClick('CurtainBtn', this.OnCurtain);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { LineBtn, ScissorBtn, YarnBtn, LaceBtn, CabinetSwitch, Chain, Hanger, WhiteBoxSwitch } = this.ViewModel;
        LineBtn.Node.Active = !C3.Picked('TapeMeasure');
        ScissorBtn.Node.Active = !C3.Picked('TailorScissors');
        YarnBtn.Node.Active = !C3.Picked('BlueThread');
        LaceBtn.Node.Active = !C3.Picked('LaceTrim');
        CabinetSwitch.State = C3.Has('DRESSING_JEWELRY_CABINET_UNLOCK');
        Chain.Active = !C3.Picked('StarChain');
        // Its star looks like the one that the dress needs.
        Hanger.Remark = this.IsSewing && Chain.Active ? Tips.HangerKeepsStar : Tips.HangerIsEmpty;
        WhiteBoxSwitch.State = C3.Has('DRESSING_WHITE_BOX_UNLOCK');
        for (const material of [ScissorBtn, YarnBtn, LaceBtn]) SetItemButtonTransition(material, this.IsSewing);
    }

    /** Nobody touches her things before there is a dress to make. */
    private get IsSewing() {
        return C3.Told('DressForFang');
    }

    private OnTapeMeasure() {
        if (C3.Has('HAS_UNLOCK_LINE')) C3.Pick('TapeMeasure');
        else C3.OpenNear('C3_DressingRoom_W2LineLock');
    }

    private OnCabinet() {
        if (this.IsSewing) C3.OpenNear('C3DressingRoom_W2JewelryCabinet');
        else TipBeforeDress('JewelCabinetIsLocked');
    }

    private OnSewingTable() {
        if (this.IsSewing) C3.OpenNear('C3DressingRoom_W2Sewing');
        else TipBeforeDress('SewingTableIsTidy');
    }

    private OnScissors() {
        if (this.IsSewing) C3.Pick('TailorScissors');
        else if (C3.Has('DRESSING_W1_HAS_MEND_SKY')) TipBeforeDress('NothingToCutNow');
        else if (!C3.Has('DRESSING_W1_HAS_MEASURED')) C3.Tip('MeasureBeforeCutting');
        else C3.Tip(C3.Progress.CurrentClothLength > 0 ? 'TryClothFirst' : 'ClothAwaitsCutting');
    }

    private OnYarn() {
        if (this.IsSewing) C3.Pick('BlueThread');
        else TipBeforeDress('ThreadWaitsForDress');
    }

    private OnLace() {
        if (!this.IsSewing) {
            TipBeforeDress('LaceHoldsHands');
        } else if (C3.IsSelected('TailorScissors')) {
            C3.Sound('ScissorsCutLace');
            C3.Pick('LaceTrim');
        } else {
            C3.Tip('LaceIsSewnOn');
        }
    }

    private OnCurtain() {
        C3.Tip(C3.Picked('LaceTrim') ? 'DummyLostLace' : 'DummyIsWaving');
    }
}

export const C3DressingRoom_W2 = DefineView(
    UIKeys.C3DressingRoom_W2,
    C3DressingRoom_W2Ctrl,
    C3DressingRoom_W2StoryCtrl,
);
