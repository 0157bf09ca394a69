import type { C3DressingRoom_W2SewingTailorModel } from '#models';
import { C3TailorType } from '../../../state/C3Progress';
import { LockTime } from '../../ChapterCtrl';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The dashed lines on the trousers, on the table cloth and on the lace. */
const lines = [['PantsLineNode'], ['TableClothLine1CcNode', 'TableClothLine2Node'], ['LaceLineNode']] as const;

/** Cutting from near: one piece of cloth after the other, each along its lines. */
export class C3DressingRoom_W2SewingTailorCtrl extends C3Ctrl<C3DressingRoom_W2SewingTailorModel> {
    OnShow() {
        const { UISewingTailor } = this.ViewModel;
        this.OnClick('CloseBtn', this.Close);
        this.OnSignal(UISewingTailor.OnStart, () => C3.Sound('ScissorsCutCloth'));
        this.OnSignal(UISewingTailor.OnCut, this.OnCut);
        for (const line of lines.flat()) this.ViewModel[line].Active = true;
        UISewingTailor.Init(C3.Progress.CurrentTailorIndex + 1);
        if (C3.Has('SEWING_STEP2')) this.CheckSoon(this.Close);
    }

    OnHide() {
        C3.Hush('ScissorsCutCloth');
    }

    /** A piece that is only half cut is whole again for whoever comes back. */
    private OnCut(piece: number, line: number) {
        C3.Hush('ScissorsCutCloth');
        const own = lines[piece] ?? [];
        for (const [place, name] of own.entries()) if (place === line) this.ViewModel[name].Active = false;
        if (own.some((name) => this.ViewModel[name].Active)) return;
        C3.Progress.CurrentTailorIndex = piece;
        if (piece === C3TailorType.Lace) {
            C3.Add('SEWING_STEP2');
            this.HoldInput(LockTime, this.Close);
        } else {
            this.CheckSoon(() => {
                this.ViewModel.UISewingTailor.CurrentIndex = piece + 1;
            });
        }
    }
}

export const C3DressingRoom_W2SewingTailor = DefineView(
    UIKeys.C3DressingRoom_W2SewingTailor,
    C3DressingRoom_W2SewingTailorCtrl,
);
