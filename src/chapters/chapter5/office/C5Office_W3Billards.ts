import type { C5Office_W3BillardsModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** Seconds from one hit to the next. */
const HitTime = 0.09;

/** The billiard table from near: a rack that lies on its side, and a cue that wants to be chalked. */
export class C5Office_W3BillardsCtrl extends C5Ctrl<C5Office_W3BillardsModel> {
    private _isChalking = false;

    OnShow() {
        this.ViewModel.ChalkSpine.SetAnimation('animation', true);
        this.OnClick('ClubBtn', this.OnCue);
        this.OnClick('HolderBtn', () => C5.Tip('DigitsLieSideways'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    /** Who leaves while the chalk still crumbles has its dust all the same. */
    OnHide() {
        this.TakeDust();
    }

    /** A cue that is chalked shows it, and calls nobody any more. */
    private Refresh() {
        const { ChalkSpine, ChalkedTip } = this.ViewModel;
        ChalkSpine.Node.Active = !C5.Used('CueChalk');
        ChalkedTip.Active = C5.Used('CueChalk');
    }

    private OnCue() {
        const { ChalkSpine } = this.ViewModel;
        if (!C5.IsSelected('CueChalk')) {
            if (C5.Used('CueChalk')) this.Strike();
            else C5.Tip('CueIsSlippery');
            return;
        }
        this._isChalking = true;
        C5.Sound('CueIsChalked');
        ChalkSpine.SetAnimation('trigger', false, () => {
            ChalkSpine.SetAnimation('animation', true);
            this.TakeDust();
        });
    }

    /** The cue hits the white ball, that one the star, and the cat does not let it fall. */
    private Strike() {
        const { ClubBtn, WhiteBall, StarBall, Paw } = this.ViewModel;
        const hits = [
            [ClubBtn, { X: -26 }],
            [WhiteBall, { X: -20, Y: 39 }],
            [StarBall, { X: -12, Y: 19 }],
            [Paw, { Angle: -14 }],
        ] as const;
        for (const [place, [{ Node }, way]] of hits.entries()) {
            this.After(HitTime * place, () => {
                C5.Sound(Node === Paw.Node ? 'ClothIsTouched' : 'WoodIsTouched');
                Nudge(Node, way);
            });
        }
        C5.Tip('PawReturnsBall');
    }

    private TakeDust() {
        if (!this._isChalking) return;
        this._isChalking = false;
        C5.Exchange('CueChalk');
    }
}

export const C5Office_W3Billards = DefineView(UIKeys.C5Office_W3Billards, C5Office_W3BillardsCtrl);
