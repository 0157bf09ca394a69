import type { C2AnRoom_W1BoxLockModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The small box with the mountain from near: three figures, and a triangle in it. */
export class C2AnRoom_W1BoxLockCtrl extends C2Ctrl<C2AnRoom_W1BoxLockModel> {
    OnShow() {
        this.OnCode(this.ViewModel.ClickLock, C2.Progress, 'TriangleBoxPassword', {
            answer: 'C2_ANW1_TRIANGLEBOX_ID',
            opens: 'HAS_UNLOCK_ANW1_BOX',
            sound: 'SmallBoxOpens',
        });
        this.OnClick('TriangleItemBtn', () => C2.Pick('MountainBoxTriangle'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, TriangleItemBtn } = this.ViewModel;
        BoxSwitch.State = C2.Has('HAS_UNLOCK_ANW1_BOX');
        TriangleItemBtn.Node.Active = !C2.Picked('MountainBoxTriangle');
    }
}

export const C2AnRoom_W1BoxLock = DefineView(UIKeys.C2AnRoom_W1BoxLock, C2AnRoom_W1BoxLockCtrl);
