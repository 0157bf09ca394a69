import type { C1Bedchamber_W4Model } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { C1Bedchamber_W4StoryCtrl } from './C1Bedchamber_W4Story';
import { DrawDoll } from './DrawDoll';
import { DrawHeartBox } from './DrawHeartBox';

/** The bedroom's fourth wall: an empty bed, a tablet, a doll, and everything that she has locked away. */
export class C1Bedchamber_W4Ctrl extends C1Ctrl<C1Bedchamber_W4Model> {
    OnShow() {
        this.OnClick('CabinetBtn', () => C1.OpenNear('C1Bedchamber_W4Cabinet'));
        this.OnClick('DrawerBtn', () => C1.OpenNear('C1Bedchamber_W4Drawer'));
        this.OnClick('PadBtn', () => C1.OpenNear('C1Bedchamber_W4Pad'));
        this.OnClick('DollBtn', () => C1.OpenNear('C1Bedchamber_W4Doll'));
        this.OnClick('PosterBtn', () => C1.OpenNear('C1Bedchamber_W4Poster'));
        this.OnClick('AlbumTipBtn', () => C1.Tip('SoManyAlbums'));
        this.OnClick('PerfumeTipBtn', () => C1.Tip('PerfumeSparkles'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { KeyTrace, LeftShut, LeftTurned, LeftOut, RightShut, RightTurned, RightOut } = this.ViewModel;
        KeyTrace.Active = !C1.Picked('RightDrawerKey');
        LeftShut.Active = !C1.Used('LeftDrawerKey');
        LeftTurned.Active = C1.Used('LeftDrawerKey');
        LeftOut.Active = C1.Has('DARWER_LEFT_OPENED');
        RightShut.Active = !C1.Used('RightDrawerKey');
        RightTurned.Active = C1.Used('RightDrawerKey');
        RightOut.Active = C1.Has('DARWER_RIGHT_OPENED');
        DrawHeartBox(this.ViewModel);
        DrawDoll(this.ViewModel);
    }
}

export const C1Bedchamber_W4 = DefineView(UIKeys.C1Bedchamber_W4, C1Bedchamber_W4Ctrl, C1Bedchamber_W4StoryCtrl);
