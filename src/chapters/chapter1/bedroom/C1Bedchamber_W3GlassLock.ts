import type { C1Bedchamber_W3GlassLockModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** The lock of the glass cabinet: three figures, each on a flag of the garland. */
export class C1Bedchamber_W3GlassLockCtrl extends C1Ctrl<C1Bedchamber_W3GlassLockModel> {
    OnShow() {
        const { ClickLock } = this.ViewModel;
        ClickLock.Interactive = true;
        this.ShowBolt(1);
        this.OnLock(ClickLock, C1.Progress.ShoesPassword, (code, positions) =>
            this.CheckSoon(() => this.Check(code, positions)),
        );
        this.OnClick('QLMMaskBtn', this.Close);
        this.OnFlag('GLASS_DOOR_OPENED', this.Open);
        // Killed while the bolt slid.
        if (C1.Has('GLASS_DOOR_OPENED')) this.Open();
    }

    private Check(code: string, positions: readonly number[]) {
        if (C1.Has('GLASS_DOOR_OPENED')) return;
        // It is also looked at when it is only opened again.
        const isTurned = `${positions}` !== `${C1.Progress.ShoesPassword}`;
        C1.Progress.ShoesPassword = positions;
        if (C1.Fits('C1_SHOES_PASSWORD_ID', code)) C1.Add('GLASS_DOOR_OPENED');
        else if (isTurned && C1.Fits('C1_SHOES_ERROR_PASSWORD_ID', code)) C1.Tip('CirclesDoNotCount');
    }

    private Open() {
        this.ViewModel.ClickLock.Interactive = false;
        C1.Sound('SpringLockOpens');
        this.Tween(this)
            .Run(1, (progress) => this.ShowBolt(1 - progress))
            .Call(() => this.Close())
            .Start();
    }

    private ShowBolt(part: number) {
        this.ViewModel.Bolt.Fill = { from: 'left', part };
    }
}

export const C1Bedchamber_W3GlassLock = DefineView(UIKeys.C1Bedchamber_W3GlassLock, C1Bedchamber_W3GlassLockCtrl);
