import type { C1RecordingStudio_W1AshbinModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** Into the ash bin: three empty boxes of lozenges. */
export class C1RecordingStudio_W1AshbinCtrl extends C1Ctrl<C1RecordingStudio_W1AshbinModel> {
    OnShow() {
        this.OnClick('ContentBtn', () => C1.Tip('LozengeBoxesAreEmpty'));
    }
}

export const C1RecordingStudio_W1Ashbin = DefineView(UIKeys.C1RecordingStudio_W1Ashbin, C1RecordingStudio_W1AshbinCtrl);
