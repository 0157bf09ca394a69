import type { C5Office_W2Model } from '#models';
import { Nudge } from '../../../engine/Guise';
import { C5WaterDispenserBottleState as Place } from '../../../state/C5Progress';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The office's second wall: a window above the clouds, and a stand that has lost its screw. */
export class C5Office_W2Ctrl extends C5Ctrl<C5Office_W2Model> {
    OnShow() {
        this.OnClick('BookBtn', () => C5.Pick('CatBook'));
        this.OnClick('CupsBtn', () => C5.OpenNear('C5Office_W2Cups'));
        this.OnClick('WaterDispenserBtn', () => C5.OpenNear('C5Office_W2WaterDispenser'));
        this.OnClick('StepBtn', () => C5.OpenNear('C5Office_W2StepPopup'));
        this.OnClick('CarpetBtn', () => C5.OpenNear('C5Office_W2CarpetPopup'));
        this.OnClick('TVBtn', () => C5.OpenNear('C5Office_W2TV'));
        this.OnClick('TelescopeBtn', this.OnStand);
        this.OnNode(this.ViewModel.Glass.Node, 'touch-start', () =>
            C5.Tip(C5.IsSelected('Telescope') ? 'HandsShake' : 'GlassShowsBed'),
        );
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BookBtn, ScrewSpriteNode, TelescopeSwitch, TelescopeSprite } = this.ViewModel;
        const { Water, Mug, Rings } = this.ViewModel;
        const { CurrentBottleState: place } = C5.Progress;
        Water.Active = C5.Has('HAS_SPOT_OFFICE_DISPENSER_WATER');
        Mug.Active = place !== Place.None;
        Mug.X = place === Place.Cool ? 23 : -19;
        Rings.Active = C5.Used('ChalkDust');
        BookBtn.Node.Active = !C5.Picked('CatBook');
        ScrewSpriteNode.Active = !C5.Picked('Screw');
        TelescopeSwitch.State = C5.Used('Screw');
        TelescopeSprite.Active = C5.Used('Telescope');
    }

    private OnStand() {
        if (!C5.Used('Screw')) C5.OpenNear('C5Office_W2TelescopePopup');
        else if (C5.Used('Telescope')) C5.OpenNear('C5Office_W2Out');
        else if (!C5.UseSelected('Telescope')) {
            Nudge(this.ViewModel.TelescopeSwitch.Node, { Angle: 2 });
            C5.Tip('StandLacksTelescope');
        }
    }
}

export const C5Office_W2 = DefineView(UIKeys.C5Office_W2, C5Office_W2Ctrl);
