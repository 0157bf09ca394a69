import type { C2PracticeRoom_W2SofaLockModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The sofa's lock from near: three colours, each with a figure. */
export class C2PracticeRoom_W2SofaLockCtrl extends C2Ctrl<C2PracticeRoom_W2SofaLockModel> {
    OnShow() {
        this.OnCode(this.ViewModel.ClickLock, C2.Progress, 'SofaPassword', {
            answer: 'C2_PRAW2_SOFA_PASSWORD_ID',
            opens: 'W2_SOFA_LOCK_UNLOCK',
            sound: 'LidFoldsUp',
        });
        this.OnFlag('W2_SOFA_LOCK_UNLOCK', this.Close);
        this.OnClick('QLMMaskBtn', this.Close);
    }
}

export const C2PracticeRoom_W2SofaLock = DefineView(UIKeys.C2PracticeRoom_W2SofaLock, C2PracticeRoom_W2SofaLockCtrl);
