import type { C4LingRoom_W3DoorLockModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The lock of the basket from near: four drops. A towel hangs over it until it matters. */
export class C4LingRoom_W3DoorLockCtrl extends C4Ctrl<C4LingRoom_W3DoorLockModel> {
    OnShow() {
        const { ClickLockGroup } = this.ViewModel;
        this.OnSignal(ClickLockGroup.OnKeysChanged, () => C4.Sound('GlassDropRings'));
        this.OnCode(ClickLockGroup, C4.Progress, 'DoorLockPwds', {
            answer: 'C4_DOOR_LOCK_ID',
            opens: 'LINGROOM_DOOR_UNLOCKED',
            sound: 'BasketComesFree',
            wrong: () => this.StaysShut(ClickLockGroup, 'LockWearsTestColours'),
        });
        this.OnFlag('LINGROOM_DOOR_UNLOCKED', this.Close);
        this.OnClick('TipBtn', () => C4.Tip('LockCanWait'));
        this.OnClick('ColoursBtn', () => C4.Tip('LockWearsTestColours'));
        this.OnClick('MaskBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.TipBtn.Node.Active = !C4.Told('SplicedRecording');
    }
}

export const C4LingRoom_W3DoorLock = DefineView(UIKeys.C4LingRoom_W3DoorLock, C4LingRoom_W3DoorLockCtrl);
