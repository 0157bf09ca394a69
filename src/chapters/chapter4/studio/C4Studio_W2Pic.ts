import type { C4Studio_W2PicModel } from '#models';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { ComeFrom } from '../../../engine/Guise';
import { UIPicDrag } from '../../../widgets/drags/UIPicDrag';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { HangPiece, PhotoMiddle } from './PhotoPieces';

const SlideTime = 0.25;

/** The picture board: ten pieces of a photo that was hung for the fun of it, and a veil in the wire. */
export class C4Studio_W2PicCtrl extends C4Ctrl<C4Studio_W2PicModel> {
    OnShow() {
        for (const [place, { Node: node }] of this.Magnets.entries()) {
            node.MoveTo(...(C4.Progress.Pictures[place] ?? [node.X, node.Y]));
            this.OnNode(node, UIPicDrag.UIPICDRAG_EVENT_TOUCH_UP, () => this.OnHung(place, node));
        }
        this.OnClick('VeilBtn', () => (C4.IsSelected('Pliers') ? C4.Exchange('Pliers') : C4.Tip('VeilIsTangled')));
        const { Seams } = this.ViewModel;
        Seams.Pose('shine', Seams.Length('shine'));
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.Seams.Stop();
    }

    private Refresh() {
        const { VeilBtn, IronBreak, Seams } = this.ViewModel;
        const middle = PhotoMiddle(C4.Progress.Pictures);
        Seams.Node.Active = middle !== null;
        if (middle) Seams.Node.MoveTo(...middle);
        VeilBtn.Node.Active = !C4.Picked('Veil');
        IronBreak.Active = C4.Picked('Veil');
    }

    private OnHung(piece: number, { X, Y }: DisplayNode) {
        C4.Progress.Pictures = HangPiece(C4.Progress.Pictures, piece, [X, Y]);
        for (const [place, { Node: node }] of this.Magnets.entries()) slide(node, C4.Progress.Pictures[place]);
        this.Admire();
    }

    /** Whoever has put the last piece in its place sees and hears it. */
    private Admire() {
        const { Seams } = this.ViewModel;
        if (Seams.Node.Active || !PhotoMiddle(C4.Progress.Pictures)) return;
        C4.Sound('SmallLockOpens');
        C4.Tip('LampsBelongTogether');
        Seams.Node.Active = true;
        Seams.Play('shine');
    }

    private get Magnets() {
        const { Magnet1, Magnet2, Magnet3, Magnet4, Magnet5 } = this.ViewModel;
        const { Magnet6, Magnet7, Magnet8, Magnet9, Magnet10 } = this.ViewModel;
        return [Magnet1, Magnet2, Magnet3, Magnet4, Magnet5, Magnet6, Magnet7, Magnet8, Magnet9, Magnet10];
    }
}

function slide(piece: DisplayNode, [x, y]: readonly [number, number] = [piece.X, piece.Y]) {
    const way = { X: piece.X - x, Y: piece.Y - y };
    if (way.X === 0 && way.Y === 0) return;
    piece.MoveTo(x, y);
    ComeFrom(piece, SlideTime, way);
}

export const C4Studio_W2Pic = DefineView(UIKeys.C4Studio_W2Pic, C4Studio_W2PicCtrl);
