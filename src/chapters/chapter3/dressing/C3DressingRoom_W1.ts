import type { C3DressingRoom_W1Model } from '#models';
import { Tips } from '#names';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import { C3DressingRoom_W1StoryCtrl } from './C3DressingRoom_W1Story';

/** Seconds for which a bulb shines. */
const BulbTime = 0.5;

const coffee = { tipId: Tips.LargeCupHasLayers, needFrame: true };
const bag = { tipId: Tips.PhoneNumberIsEndless, needFrame: true };

/** What only somebody who needs a fingerprint looks at closely; before, the player has a remark about it. */
const late = [
    { button: 'MakeUpBoxBtn', look: () => C3.OpenNear('C3DressingRoom_W1MakeUpBox'), before: 'MakeupCaseIsLocked' },
    { button: 'CoffeeBtn', look: () => C3.ShowPicture('DressingW1Coffee', coffee), before: 'CoffeeHasSlogan' },
    { button: 'BagBtn', look: () => C3.ShowPicture('DressingW1Bag', bag), before: 'CoffeeHasSlogan' },
] as const;

/** The dressing room's first wall: it rains through the ceiling, and bulbs flash over the mirror. */
export class C3DressingRoom_W1Ctrl extends C3Ctrl<C3DressingRoom_W1Model> {
    OnShow() {
        this.OnClick('CeilingBtn', this.OnCeiling);
        this.OnClick('CosmeticBtn', this.OnCosmetics);
        this.OnClick('ManicureBtn', () => C3.OpenNear('C3DressingRoom_W1Manicure'));
        this.OnClick('BottleBtn', this.OnFlask);
        for (const { button, look, before } of late) {
            this.OnClick(button, () => (C3.Told('MissingFingerprint') ? look() : C3.Tip(before)));
        }
        this.Draw(this.Refresh);
        this.Flash();
    }

    private Refresh() {
        const { GlueNode, CeilngSwitch, ManicureSwitch, MakeUpSwitch, Mirror, MirrorRain, Bulbs } = this.ViewModel;
        GlueNode.Active = !C3.Picked('NailGlue');
        CeilngSwitch.State = this.IsDry;
        ManicureSwitch.State = C3.Has('DRESSING_MANICURE_BOX_UNLOCK');
        MakeUpSwitch.State = C3.Has('DRESSING_MAKEUP_BOX_UNLOCK');
        MirrorRain.Active = !this.IsDry;
        Mirror.Remark = this.IsDry ? Tips.MirrorIsDry : Tips.MirrorRains;
        Bulbs.Remark = C3.Has('DRESSING_WHITE_BOX_UNLOCK') ? Tips.BulbsHaveSpoken : Tips.BulbsBlinkInGroups;
    }

    private get IsDry() {
        return C3.Has('DRESSING_W1_HAS_MEND_SKY');
    }

    /** One bulb after the other. The drawing gives their order, in which each comes several times. */
    private Flash() {
        const bulbs = this.ViewModel.LightGroup.Group;
        let beat = 0;
        const flash = () => {
            const shining = bulbs[beat++ % bulbs.length];
            for (const bulb of bulbs) bulb.Node.Active = bulb === shining;
        };
        this.Tween(this).Call(flash).Delay(BulbTime).Repeat().Start();
    }

    private OnCeiling() {
        if (this.IsDry) C3.Tip('PatchHolds');
        else C3.OpenNear('C3DressingRoom_W1Ceiling');
    }

    private OnCosmetics() {
        C3.Tip(this.IsDry ? 'MakeupLinesUp' : 'LeakThreatensMakeup');
    }

    /** Whoever thinks of the print early hears what has to come first. */
    private OnFlask() {
        if (C3.Told('MissingFingerprint')) C3.OpenNear('C3DressingRoom_W1Bottle');
        else if (!C3.IsSelected('EyelidTape')) C3.Tip('FlaskIsDusty');
        else C3.Tip(C3.Told('DressForFang') ? 'PrintMustWaitForDress' : 'PrintMustWait');
    }
}

export const C3DressingRoom_W1 = DefineView(
    UIKeys.C3DressingRoom_W1,
    C3DressingRoom_W1Ctrl,
    C3DressingRoom_W1StoryCtrl,
);
