import type { C4LingRoom_W1BedModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Under 绫花's bed. Only the cat gets there, and he only for a red dot. */
export class C4LingRoom_W1BedCtrl extends C4Ctrl<C4LingRoom_W1BedModel> {
    OnShow() {
        this.OnClick('BedBtn', this.OnDrops);
        this.OnSeen('EyeDrops', this.Close);
        this.ViewModel.LaserpenSpine.Node.Active = false;
        this.Draw(this.Refresh);
        // 绫花 waits for them at the wall.
        if (C4.Picked('EyeDrops') && !C4.Told('LingFearsDark')) this.CheckSoon(this.Close);
    }

    /** A hunt that is cut short brings nothing. */
    OnHide() {
        this.ViewModel.LaserpenSpine.Stop();
        C4.Hush('CatRunsPast');
    }

    private Refresh() {
        this.ViewModel.BedBtn.Node.Active = !C4.Picked('EyeDrops');
    }

    private OnDrops() {
        const { LaserpenSpine } = this.ViewModel;
        if (LaserpenSpine.Node.Active) return;
        if (!C4.IsSelected('LaserPointer')) {
            C4.Tip('EyeDropsRolledAway');
            return;
        }
        C4.Sound('CatRunsPast');
        LaserpenSpine.Node.Active = true;
        LaserpenSpine.SetAnimation('animation', false, () => {
            LaserpenSpine.Node.Active = false;
            C4.Pick('EyeDrops');
        });
    }
}

export const C4LingRoom_W1Bed = DefineView(UIKeys.C4LingRoom_W1Bed, C4LingRoom_W1BedCtrl);
