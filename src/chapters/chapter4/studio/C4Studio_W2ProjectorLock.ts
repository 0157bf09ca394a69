import type { C4Studio_W2ProjectorLockModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The lock of the filters' cabinet: a letter at each of three lamps. */
export class C4Studio_W2ProjectorLockCtrl extends C4Ctrl<C4Studio_W2ProjectorLockModel> {
    OnShow() {
        const { ClickGroup } = this.ViewModel;
        this.OnClick('MaskBtn', this.Close);
        this.OnSignal(ClickGroup.OnKeysChanged, () => C4.Sound('LetterTileTurns'));
        this.OnLock(ClickGroup, C4.Progress.ProjectorPwds, (letters, positions) => {
            C4.Progress.ProjectorPwds = positions;
            this.CheckSoon(() => this.TryOpen(letters));
        });
    }

    private TryOpen(letters: string) {
        if (!C4.Fits('C4_STUDIO_PROJECTOR_ID', letters)) return;
        C4.Sound('SmallLockOpens');
        C4.Add('STUDIO_W2_PROJECTOR_UNLOCKED');
        this.Close();
    }
}

export const C4Studio_W2ProjectorLock = DefineView(UIKeys.C4Studio_W2ProjectorLock, C4Studio_W2ProjectorLockCtrl);
