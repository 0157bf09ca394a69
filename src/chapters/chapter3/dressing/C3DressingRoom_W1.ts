import type { C3DressingRoom_W1Model } from '#models';
import { Tips } from '#names';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import { C3DressingRoom_W1StoryCtrl } from './C3DressingRoom_W1Story';

/** Seconds for which a bulb shines. */
const BulbTime = 0.5;

const bag = { tipId: Tips.PhoneNumberIsEndless, needFrame: true };
const coffee = { tipId: Tips.LargeCupHasLayers, needFrame: true };

/** The dressing room's first wall: it rains through the ceiling, and bulbs flash over the mirror. */
export class C3DressingRoom_W1Ctrl extends C3Ctrl<C3DressingRoom_W1Model> {
    OnShow() {
        this.OnClick('CeilingBtn', this.OnCeiling);
        this.OnClick('CosmeticBtn', this.OnCosmetics);
        this.OnClick('ManicureBtn', () => C3.OpenNear('C3DressingRoom_W1Manicure'));
        this.OnClick('BagBtn', () => this.IfWanted(() => C3.ShowPicture('DressingW1Bag', bag), 'CoffeeHasSlogan'));
        this.OnClick('CoffeeBtn', () =>
            this.IfWanted(() => C3.ShowPicture('DressingW1Coffee', coffee), 'CoffeeHasSlogan'),
        );
        this.OnClick('BottleBtn', () => this.IfWanted(() => C3.OpenNear('C3DressingRoom_W1Bottle'), 'FlaskIsDusty'));
        this.OnClick('MakeUpBoxBtn', () =>
            this.IfWanted(() => C3.OpenNear('C3DressingRoom_W1MakeUpBox'), 'MakeupCaseIsLocked'),
        );
        this.Draw(this.Refresh);
        this.Flash();
    }

    private Refresh() {
        this.ViewModel.GlueNode.Active = !C3.Picked('NailGlue');
        this.ViewModel.CeilngSwitch.State = C3.Has('DRESSING_W1_HAS_MEND_SKY');
    }

    /** One bulb after the other. The drawing gives their order, in which each comes several times. */
    private Flash() {
        const bulbs = this.ViewModel.LightGroup.Group;
        let next = 0;
        for (const bulb of bulbs) bulb.Node.Active = false;
        const flash = () => {
            for (const [place, isOn] of [[next - 1, false] as const, [next, true] as const]) {
                const bulb = bulbs.at(place);
                if (bulb) bulb.Node.Active = isOn;
            }
            next = (next + 1) % bulbs.length;
        };
        this.Tween(this).Delay(BulbTime).Call(flash).Repeat().Start();
    }

    /** Somebody needs a fingerprint before any of this is worth a closer look. */
    private IfWanted(look: () => void, otherwise: 'CoffeeHasSlogan' | 'FlaskIsDusty' | 'MakeupCaseIsLocked') {
        if (C3.Told('MissingFingerprint')) look();
        else C3.Tip(otherwise);
    }

    private OnCeiling() {
        if (C3.Has('DRESSING_W1_HAS_MEND_SKY')) C3.Sound('ClothIsTouched');
        else C3.OpenNear('C3DressingRoom_W1Ceiling');
    }

    private OnCosmetics() {
        if (C3.Has('DRESSING_W1_HAS_MEND_SKY')) this.GiveWay(this.ViewModel.CosmeticBtn, 'GlassIsTouched');
        else C3.Tip('LeakThreatensMakeup');
    }
}

export const C3DressingRoom_W1 = DefineView(
    UIKeys.C3DressingRoom_W1,
    C3DressingRoom_W1Ctrl,
    C3DressingRoom_W1StoryCtrl,
);
