import type { C5Office_W4JellyfishModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The tank from near: glowing jellyfish before four letters, a button on the ground, and one who thinks. */
export class C5Office_W4JellyfishCtrl extends C5Ctrl<C5Office_W4JellyfishModel> {
    /** From the first drop until the last of them hangs still. */
    private _isFeeding = false;

    OnShow() {
        this._isFeeding = false;
        this.OnClick('TankBtn', this.OnTank);
        this.OnClick('SOSBtn', this.OnButton);
        this.OnClick('JellyFishWithBrainBtn', () => C5.Tip('JellyfishIsThinking'));
        this.OnClick('BootBtn', () => C5.Tip('JellyfishHideLetters'));
        this.Draw(this.Refresh);
        // A button that was lifted out belongs to the player, whatever came between.
        if (C5.Used('LongTongs')) C5.Pick('EmergencyButton');
    }

    OnHide() {
        this.ViewModel.PickUpAnimation.Stop();
    }

    private Refresh() {
        const { SOSBtn, ClipNode, NutrientSpine } = this.ViewModel;
        SOSBtn.Node.Active = !C5.Picked('EmergencyButton');
        ClipNode.Active = this.IsMoving;
        if (this._isFeeding) return;
        NutrientSpine.Node.Active = false;
        this.ShowFish(C5.Used('JellyfishFood'));
    }

    private ShowFish(isCalm: boolean) {
        const { JellyfishSwitch, JellyfishIdleSpineOpacity, JellyfishIdleSpine, JellyfishActiveSpine } = this.ViewModel;
        JellyfishSwitch.State = isCalm;
        JellyfishIdleSpineOpacity.Opacity = 255;
        JellyfishIdleSpine.Node.Active = !isCalm;
        JellyfishActiveSpine.Node.Active = isCalm;
        JellyfishActiveSpine.Node.Opacity = 255;
        JellyfishActiveSpine.Node.Y = 0;
    }

    private OnTank() {
        if (C5.IsSelected('LongTongs')) {
            this.OnButton();
            return;
        }
        if (!C5.UseSelected('JellyfishFood')) {
            C5.Tip(C5.Used('JellyfishFood') ? 'JellyfishAreFull' : 'JellyfishAreHungry');
            return;
        }
        const { NutrientSpine } = this.ViewModel;
        this._isFeeding = true;
        NutrientSpine.Node.Active = true;
        NutrientSpine.SetAnimation('animation', false, () => this.Calm());
    }

    /** They stop glowing, drift apart and hang still above the letters. */
    private Calm() {
        const { JellyfishSwitch, JellyfishIdleSpineOpacity, JellyfishIdleSpine, JellyfishActiveSpine } = this.ViewModel;
        const { Node: calm } = JellyfishActiveSpine;
        this.ViewModel.NutrientSpine.Node.Active = false;
        JellyfishSwitch.State = true;
        calm.Active = true;
        calm.Opacity = 0;
        calm.Y = 60;
        JellyfishActiveSpine.SetAnimation('animation-guodu', false, () => {
            JellyfishActiveSpine.SetAnimation('animation-tou', true);
            const sink = this.Tween(calm).To(2, { Y: 0 }, 'sineInOut');
            sink.Call(() => {
                this._isFeeding = false;
            }).Start();
        });
        this.Tween(calm).To(0.5, { Opacity: 255 }).Start();
        const fade = this.Tween(JellyfishIdleSpineOpacity).To(0.5, { Opacity: 0 });
        fade.Call(() => {
            JellyfishIdleSpine.Node.Active = false;
        }).Start();
    }

    private OnButton() {
        const { PickUpAnimation } = this.ViewModel;
        if (this.IsMoving) return;
        if (!C5.IsSelected('LongTongs')) {
            C5.Tip('TankIsTooDeep');
            return;
        }
        PickUpAnimation.Play('pickUp');
        this.Perform(this.After(PickUpAnimation.Length('pickUp'), () => C5.Exchange('LongTongs')));
    }
}

export const C5Office_W4Jellyfish = DefineView(UIKeys.C5Office_W4Jellyfish, C5Office_W4JellyfishCtrl);
