import type { C4LingRoom_W3DoorLockModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The lock of the basket from near: four drops. A towel hangs over it until it matters. */
export class C4LingRoom_W3DoorLockCtrl extends C4Ctrl<C4LingRoom_W3DoorLockModel> {
    OnShow() {
        const { ClickLockGroup } = this.ViewModel;
        this.OnSignal(ClickLockGroup.OnKeysChanged, () => C4.Sound('GlassDropRings'));
        this.OnLock(ClickLockGroup, C4.Progress.DoorLockPwds, this.OnTurned);
        this.OnClick('TipBtn', () => C4.Tip('LockCanWait'));
        this.OnClick('ColoursBtn', () => C4.Tip('LockWearsTestColours'));
        this.OnClick('MaskBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.TipBtn.Node.Active = !C4.Told('SplicedRecording');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C4.Progress.DoorLockPwds = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickLockGroup } = this.ViewModel;
        if (C4.Has('LINGROOM_DOOR_UNLOCKED')) return;
        if (!C4.Fits('C4_DOOR_LOCK_ID', ClickLockGroup.Result)) {
            this.StaysShut(ClickLockGroup, 'LockWearsTestColours');
            return;
        }
        C4.Sound('BasketComesFree');
        C4.Add('LINGROOM_DOOR_UNLOCKED');
        this.Close();
    }
}

export const C4LingRoom_W3DoorLock = DefineView(UIKeys.C4LingRoom_W3DoorLock, C4LingRoom_W3DoorLockCtrl);
