import type { C3DressingRoom_W2SewingTailorModel } from '#models';
import { LeaveTo } from '../../../engine/Guise';
import { C3TailorType } from '../../../state/C3Progress';
import { LockTime } from '../../ChapterCtrl';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The dashed lines on the trousers, on the table cloth and on the lace; what they cut off, and where it goes. */
const lines = [
    [{ line: 'PantsLineNode', offcut: 'PantsOffcut', way: { Y: -160 } }],
    [
        { line: 'TableClothLine1CcNode', offcut: 'ClothOffcut1', way: { X: -160 } },
        { line: 'TableClothLine2Node', offcut: 'ClothOffcut2', way: { X: 160 } },
    ],
    [{ line: 'LaceLineNode', offcut: 'LaceOffcut', way: { X: 160 } }],
] as const;

/** Cutting from near: one piece of cloth after the other, each along its lines. */
export class C3DressingRoom_W2SewingTailorCtrl extends C3Ctrl<C3DressingRoom_W2SewingTailorModel> {
    OnShow() {
        const { UISewingTailor } = this.ViewModel;
        this.OnClick('CloseBtn', this.Close);
        this.OnSignal(UISewingTailor.OnStart, () => C3.Sound('ScissorsCutCloth'));
        this.OnSignal(UISewingTailor.OnCut, this.OnCut);
        for (const { line, offcut } of lines.flat()) {
            this.ViewModel[line].Active = true;
            this.ViewModel[offcut].Active = true;
        }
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
        const cut = own[line];
        if (cut) {
            this.ViewModel[cut.line].Active = false;
            this.ViewModel[cut.offcut].Active = false;
            LeaveTo(this.ViewModel[cut.offcut], LockTime, { ...cut.way, Opacity: 0 });
        }
        if (own.some((one) => this.ViewModel[one.line].Active)) return;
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
