import type { C3FangRoom_W4CabinetModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The leather box from near: a keyhole that likes music, and something to light a candle. */
export class C3FangRoom_W4CabinetCtrl extends C3Ctrl<C3FangRoom_W4CabinetModel> {
    OnShow() {
        this.OnClick('KeyBtn', this.OnKeyhole);
        this.OnClick('LighterBtn', () => C3.Pick('Lighter'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.KeyHoleAnimation.Stop();
    }

    private Refresh() {
        const { BoxSwitch, LighterBtn } = this.ViewModel;
        BoxSwitch.State = C3.Used('LighterBoxKey') && !this.IsMoving;
        LighterBtn.Node.Active = !C3.Picked('Lighter');
    }

    private OnKeyhole() {
        const { KeyHoleAnimation } = this.ViewModel;
        if (!C3.UseSelected('LighterBoxKey')) {
            C3.Tip('KeyholeLikesMusic');
            return;
        }
        const open = () => C3.Sound('LeatherBoxOpens');
        this.Perform(this.Tween(this).Delay(KeyHoleAnimation.Length('unlock')).Call(open));
        KeyHoleAnimation.Play('unlock');
    }
}

export const C3FangRoom_W4Cabinet = DefineView(UIKeys.C3FangRoom_W4Cabinet, C3FangRoom_W4CabinetCtrl);
