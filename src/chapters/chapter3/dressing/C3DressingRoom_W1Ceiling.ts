import type { C3DressingRoom_W1CeilingModel } from '#models';
import { Items } from '#names';
import { ItemService } from '../../../game/systems/items/ItemService';
import { C3, C3Ctrl, CeilingHole, DefineView, UIKeys } from '../C3';

/** Seconds for which the tape lies across the hole, and then along it. */
const AcrossTime = 1.5;
const AlongTime = 1;
/** Seconds for two edges of the hole. */
const GlueTime = 0.6;

/** The hole in the ceiling from near: it is measured, glued, and covered with a cloth of its size. */
export class C3DressingRoom_W1CeilingCtrl extends C3Ctrl<C3DressingRoom_W1CeilingModel> {
    OnShow() {
        this.OnClick('CeilingBtn', this.OnCeiling);
        this.LayTape();
        this.Draw(this.Refresh);
        if (!C3.Has('DRESSING_W1_HAS_MEND_SKY')) C3.Sound('CeilingDrips');
    }

    OnHide() {
        C3.Hush('CeilingDrips');
    }

    private Refresh() {
        const { CeilingSwitch, GlueNode, GlueSpriteNode, GlueUpSpine, GlueRightSpine } = this.ViewModel;
        CeilingSwitch.State = C3.Has('DRESSING_W1_HAS_MEND_SKY');
        GlueNode.Active = C3.Used('NailGlue');
        GlueSpriteNode.Active = !this.IsMoving;
        if (this.IsMoving) return;
        GlueUpSpine.Node.Active = false;
        GlueRightSpine.Node.Active = false;
    }

    private OnCeiling() {
        const { Ruler1Sprite, Ruler2Sprite } = this.ViewModel;
        const isMeasuring = Ruler1Sprite.Node.Active || Ruler2Sprite.Node.Active;
        if (C3.IsSelected('WaterproofCloth')) this.LayCloth();
        else if (C3.IsSelected('TapeMeasure') && !isMeasuring) this.Measure();
        else if (C3.UseSelected('NailGlue')) this.Glue();
        else C3.Tip('CeilingLeaksHere');
    }

    private LayCloth() {
        const length = C3.Progress.CurrentClothLength;
        if (!C3.Used('NailGlue')) {
            C3.Tip('ClothNeedsGlue');
        } else if (length === CeilingHole) {
            ItemService.Instance.UseRangeItem([Items.WaterproofCloth, Items.TapeMeasure]);
            C3.Hush('CeilingDrips');
            C3.Add('DRESSING_W1_HAS_MEND_SKY');
        } else {
            C3.Tip(length < CeilingHole ? 'ClothIsTooSmall' : 'ClothIsTooLarge');
            C3.Use('WaterproofCloth');
            C3.Progress.CurrentClothLength = 0;
        }
    }

    private Measure() {
        C3.Add('DRESSING_W1_HAS_MEASURED');
        this.LayTape('across');
        this.Tween(this)
            .Delay(AcrossTime)
            .Call(() => this.LayTape('along'))
            .Delay(AlongTime)
            .Call(() => this.LayTape())
            .Start();
    }

    private LayTape(way?: 'across' | 'along') {
        this.ViewModel.Ruler1Sprite.Node.Active = way === 'across';
        this.ViewModel.Ruler2Sprite.Node.Active = way === 'along';
        if (way) C3.Sound('TapeMeasureRunsOut');
    }

    private Glue() {
        C3.Sound('GlueIsSqueezed');
        const squeeze = (edges: 'GlueUpSpine' | 'GlueRightSpine') => () => {
            this.ViewModel[edges].Node.Active = true;
            this.ViewModel[edges].SetAnimation('animation');
        };
        const [up, right] = [squeeze('GlueUpSpine'), squeeze('GlueRightSpine')];
        this.Perform(this.Tween(this).Call(up).Delay(GlueTime).Call(right).Delay(GlueTime));
    }
}

export const C3DressingRoom_W1Ceiling = DefineView(UIKeys.C3DressingRoom_W1Ceiling, C3DressingRoom_W1CeilingCtrl);
