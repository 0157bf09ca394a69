import type { C5Office_W3Model } from '#models';
import { Tips } from '#names';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The office's third wall, where the director plays against nobody. */
export class C5Office_W3Ctrl extends C5Ctrl<C5Office_W3Model> {
    OnShow() {
        this.OnClick('ClubBtn', () => C5.OpenNear('C5Office_W3Club'));
        this.OnClick('DartsBtn', () => C5.OpenNear('C5Office_W3Dart'));
        this.OnClick('BilliardsBtn', () => C5.OpenNear('C5Office_W3Billards'));
        this.OnClick('BallBtn', () => C5.Tip('PocketsAreFull'));
        this.OnClick('PhotoWallBtn', () =>
            C5.ShowPicture('C5OfficeW3PhotoWall', { tipId: Tips.SuitcaseCollectsStickers, needFrame: true }),
        );
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.DrawerHandleNode.Active = C5.Used('DrawerHandle');
    }
}

export const C5Office_W3 = DefineView(UIKeys.C5Office_W3, C5Office_W3Ctrl);
