import type { C1Bedchamber_W4DollDecodeModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { IsPhotoStoryDue, PickPhoto } from './PickPhoto';

const PullToTurn = 60;

/** The doll turned over: three letters open its back, and there is a photo in it. */
export class C1Bedchamber_W4DollDecodeCtrl extends C1Ctrl<C1Bedchamber_W4DollDecodeModel> {
    OnShow() {
        const { DollBox, DollBoxOffBtn, Lock } = this.ViewModel;
        DollBox.State = false;
        this.OnCode(Lock, C1.Progress, 'DollPassword', {
            answer: 'C1_DOLL_VAILDATE_PASSWORD_ID',
            opens: 'DOLL_DECODE_COMPLETED',
            sound: 'SpringLockOpens',
        });
        const turn = () => {
            DollBox.State = true;
        };
        this.OnClick('DollBoxOffBtn', turn);
        this.OnNode(DollBoxOffBtn.Node, 'touch-move', ({ X, StartX }) => {
            if (Math.abs(X - StartX) > PullToTurn) turn();
        });
        this.OnClick('PhotoBtn', () => PickPhoto('WeddingPhoto'));
        this.OnClick('CloseBtn', this.Close);
        this.OnSeen('WeddingPhoto', () => IsPhotoStoryDue() && this.Close());
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Lock, UnLockNode, PhotoBtn } = this.ViewModel;
        Lock.Node.Active = !C1.Has('DOLL_DECODE_COMPLETED');
        UnLockNode.Active = C1.Has('DOLL_DECODE_COMPLETED');
        PhotoBtn.Node.Active = !C1.Picked('WeddingPhoto');
    }
}

export const C1Bedchamber_W4DollDecode = DefineView(UIKeys.C1Bedchamber_W4DollDecode, C1Bedchamber_W4DollDecodeCtrl);
