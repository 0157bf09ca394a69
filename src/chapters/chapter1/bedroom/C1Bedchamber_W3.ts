import type { C1Bedchamber_W3Model } from '#models';
import { Items } from '#names';
import { ComeFrom } from '../../../engine/Guise';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** Seconds that the player has looked at the wall when the wind comes, and for which her scarf falls. */
const Calm = 0.8;
const Fall = 0.9;

/** The bedroom's third wall: three glass slippers behind a lock, a mirror, jewellery and this season's clothes. */
export class C1Bedchamber_W3Ctrl extends C1Ctrl<C1Bedchamber_W3Model> {
    OnShow() {
        this.OnClick('MirrorBtn', () => C1.OpenNear('C1Bedchamber_W3Poster'));
        this.OnClick('JewelryBtn', () => C1.OpenNear('C1Bedchamber_W3Jewelry'));
        this.OnClick('BoutiqueBtn', () => C1.Tip('ClothesAreNew'));
        this.OnClick('GlassDoorBtn', this.OnCabinet);
        this.OnClick('Scarf', () => C1.Tip('ScarfStaysPut'));
        this.OnClick('PinkBtn', () => this.Take('Pink'));
        this.OnClick('BlueBtn', () => this.Take('Blue'));
        this.OnClick('YellowBtn', () => this.Take('Yellow'));
        this.OpenCabinet();
        this.Draw(this.Refresh);
        // The bolt has to slide first.
        this.OnFlag('GLASS_DOOR_OPENED', () => this.CheckSoon(this.OpenCabinet));
        if (this.CanBreakIn && !C1.Has('SCARF_BLOWN_OFF')) this.After(Calm, this.LoseScarf);
    }

    /** Another gust shows the player the lock beneath it. */
    private LoseScarf() {
        C1.Sound('WindGusts');
        C1.Add('SCARF_BLOWN_OFF');
        ComeFrom(this.ViewModel.ScarfDown.Node, Fall, { X: -190, Y: 190, Angle: 12 });
        this.After(Fall, () => C1.Tip('ScarfHidLock'));
    }

    private Refresh() {
        const { PinkBtn, BlueBtn, YellowBtn, Scarf, ScarfDown } = this.ViewModel;
        ScarfDown.Node.Active = C1.Has('SCARF_BLOWN_OFF');
        Scarf.Node.Active = !ScarfDown.Node.Active;
        PinkBtn.Node.Active = !C1.Picked('PinkShoe');
        BlueBtn.Node.Active = !C1.Picked('BlueShoe');
        YellowBtn.Node.Active = !C1.Picked('YellowShoe');
        for (const shoe of [PinkBtn, BlueBtn, YellowBtn]) SetItemButtonTransition(shoe, this.CanTake);
    }

    private OpenCabinet() {
        this.ViewModel.GlassDoorSwitch.State = C1.Has('GLASS_DOOR_OPENED');
    }

    /** One is enough for what she needs it for. */
    private get CanTake() {
        return C1.Has('GLASS_DOOR_OPENED') && !C1.Progress.CurrentPickShoe;
    }

    private Take(colour: 'Pink' | 'Blue' | 'Yellow') {
        if (!this.CanTake) {
            this.GiveWay(this.ViewModel[`${colour}Btn`], 'GlassIsTouched');
            return;
        }
        C1.Progress.CurrentPickShoe = Items[`${colour}Shoe`] as number;
        C1.Pick(`${colour}Shoe`);
    }

    /** Nobody does before there is something to smash. */
    private get CanBreakIn() {
        return C1.Told('BuggedFlowers');
    }

    private OnCabinet() {
        if (this.CanBreakIn) C1.OpenNear('C1Bedchamber_W3GlassLock');
        else C1.Tip('HeelsAreHigh');
    }
}

export const C1Bedchamber_W3 = DefineView(UIKeys.C1Bedchamber_W3, C1Bedchamber_W3Ctrl);
