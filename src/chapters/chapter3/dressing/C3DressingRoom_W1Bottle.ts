import type { C3DressingRoom_W1BottleModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** Seconds for which the brush dusts. */
const BrushTime = 2;
/** Seconds until the tape has taken the print on. */
const StickTime = 3;
/** How clearly the print is seen, from 0 to 255. */
const Print = { faint: 128, dusted: 255 };

/** ★'s flask from near: powder, a brush and a tape lift the print of her finger. */
export class C3DressingRoom_W1BottleCtrl extends C3Ctrl<C3DressingRoom_W1BottleModel> {
    /** Whoever has been away in the meantime can peel it off at once. */
    private _isTapeReady = false;

    OnShow() {
        this._isTapeReady = C3.Used('EyelidTape');
        this.OnClick('PutPowderBtn', this.OnSaucer);
        this.OnClick('PowderBtn', this.OnPowder);
        this.OnClick('FingerPrintBtn', this.OnPrint);
        this.OnClick('TapeBtn', this.OnTape);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BrushNode, PowderNode, PutPowderBtn, TapeBtn, TapeSpriteNode, FingerPrintOpacity } = this.ViewModel;
        const isTaped = C3.Used('EyelidTape') && !C3.Picked('FingerprintTape');
        BrushNode.Active = this.IsMoving;
        PowderNode.Active = C3.Used('FacePowder');
        PutPowderBtn.Node.Active = !C3.Used('FacePowder');
        TapeSpriteNode.Active = isTaped;
        TapeBtn.Node.Active = isTaped && this._isTapeReady;
        FingerPrintOpacity.Opacity = this.IsDusted && !this.IsMoving ? Print.dusted : Print.faint;
    }

    private get IsDusted() {
        return C3.Used('FacePowder', 'MakeupBrush');
    }

    private OnSaucer() {
        if (!C3.UseSelected('FacePowder')) C3.Tip('SaucerIsEmpty');
    }

    private OnPowder() {
        if (!C3.UseSelected('MakeupBrush')) {
            this.GiveWay(this.ViewModel.PowderBtn, 'ClothIsTouched');
            return;
        }
        this.ViewModel.BrushNode.Active = true;
        this.ViewModel.BrushSpine.SetAnimation('trigger');
        this.Perform(this.HoldInput(BrushTime));
    }

    private OnPrint() {
        if (C3.Used('FacePowder') && C3.IsSelected('MakeupBrush')) {
            this.OnPowder();
        } else if (!this.IsDusted) {
            C3.Tip(C3.IsSelected('EyelidTape') ? 'FingerprintWouldSmear' : 'FingerprintIsFaint');
        } else if (C3.Used('EyelidTape')) {
            if (C3.Picked('FingerprintTape')) C3.Sound('GlassIsTouched');
            else C3.Tip('TapeNeedsTime');
        } else if (C3.UseSelected('EyelidTape')) {
            C3.Sound('TapeLiftsFingerprint');
            C3.Tip('TapeNeedsTime');
            this.After(StickTime, this.LiftCorner);
        } else {
            C3.Tip('FingerprintNeedsLifting');
        }
    }

    private LiftCorner() {
        this._isTapeReady = true;
        this.Refresh();
        Nudge(this.ViewModel.TapeBtn.Node, { Scale: 1.08 });
        C3.Tip('TapeIsReady');
    }

    private OnTape() {
        C3.Sound('TapeLiftsFingerprint');
        C3.Pick('FingerprintTape');
    }
}

export const C3DressingRoom_W1Bottle = DefineView(UIKeys.C3DressingRoom_W1Bottle, C3DressingRoom_W1BottleCtrl);
