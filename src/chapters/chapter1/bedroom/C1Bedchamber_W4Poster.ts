import type { C1Bedchamber_W4PosterModel } from '#models';
import type { Point } from '../../../engine/DisplayNode';
import { Nudge } from '../../../engine/Guise';
import { Tween } from '../../../engine/Tween';
import { UIDragItem } from '../../../widgets/drags/UIDragItem';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** How far, and for how long, the key slides out from behind the picture. */
const Slide = { way: 200, seconds: 2 };

/** The strawberry from near: a magnet draws the key behind it to where the frame is broken. */
export class C1Bedchamber_W4PosterCtrl extends C1Ctrl<C1Bedchamber_W4PosterModel> {
    private _slide: Tween | null = null;

    OnShow() {
        this.OnClick('PosterUseMagnetBtn', this.OnPicture);
        this.OnClick('GapBtn', this.OnGap);
        this.OnNode(this.ViewModel.MagnetDragItem.Node, UIDragItem.EventType.DragMove, (at) =>
            this.Follow(at as Point),
        );
        this.Draw(this.Refresh);
    }

    /** Who turns away, or travels, has drawn it out all the same. */
    OnHide() {
        if (!this._slide) return;
        this._slide.Stop();
        this.TakeKey();
    }

    private Refresh() {
        const { PosterUseMagnetBtn, MagnetNode, KeyTransform, KeyShadowTransform } = this.ViewModel;
        const isKeyThere = !C1.Picked('RightDrawerKey');
        const hasMagnet = C1.Used('Magnet');
        PosterUseMagnetBtn.Node.Active = isKeyThere && !hasMagnet;
        MagnetNode.Active = isKeyThere && hasMagnet;
        KeyTransform.Active = KeyShadowTransform.Active = isKeyThere;
    }

    private OnPicture() {
        if (!C1.UseSelected('Magnet')) this.Rattle();
    }

    /** Where the frame is broken one can reach behind the picture, but not as far as the key. */
    private OnGap() {
        if (!C1.IsSelected('WireHanger')) {
            this.OnPicture();
            return;
        }
        C1.Sound('MetalIsTouched');
        C1.Tip('HangerIsTooShort');
    }

    /** Whatever else touches the picture only makes the key knock against it: it is of metal, and hangs loose. */
    private Rattle() {
        C1.Tip('KeyShowsThrough');
        C1.Sound('MetalIsTouched');
        for (const node of [this.ViewModel.KeyTransform, this.ViewModel.KeyShadowTransform]) Nudge(node, { Angle: 6 });
    }

    private Follow(magnet: Point) {
        if (this._slide) return;
        const { KeyTransform, KeyShadowTransform, AniAreaTransform } = this.ViewModel;
        for (const node of [KeyTransform, KeyShadowTransform]) {
            const place = node.InParent(magnet);
            node.MoveTo(place.x, place.y);
        }
        if (AniAreaTransform.Contains(AniAreaTransform.ToLocal(magnet))) this.SlideOut();
    }

    private SlideOut() {
        const { MagnetDragItem, KeyTransform, KeyShadowTransform } = this.ViewModel;
        MagnetDragItem.Interactive = false;
        const moving = [MagnetDragItem.Node, KeyTransform, KeyShadowTransform];
        this._slide = new Tween(KeyTransform)
            .Together(...moving.map((node) => new Tween(node).By(Slide.seconds, { X: Slide.way })))
            .Call(() => this.TakeKey())
            .Start();
    }

    private TakeKey() {
        this._slide = null;
        C1.Pick('RightDrawerKey');
    }
}

export const C1Bedchamber_W4Poster = DefineView(UIKeys.C1Bedchamber_W4Poster, C1Bedchamber_W4PosterCtrl);
