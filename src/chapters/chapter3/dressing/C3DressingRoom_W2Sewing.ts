import type { C3DressingRoom_W2SewingModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** What the dress is made of, and where it lies on the mat. */
const materials = [
    { item: 'LaceTrim', node: 'LaceNode' },
    { item: 'StarChain', node: 'NecklessNode' },
    { item: 'FangTrousers', node: 'PantsNode' },
    { item: 'CheckedTablecloth', node: 'TableClothNode' },
] as const;

/** The sewing table from near: the dress is laid out, cut and sewn. */
export class C3DressingRoom_W2SewingCtrl extends C3Ctrl<C3DressingRoom_W2SewingModel> {
    OnShow() {
        this.OnClick('WireBtn', this.OnMachine);
        this.OnClick('BoxBtn', this.OnMat);
        this.OnClick('DuringSewBtn', this.OnStart);
        this.Draw(this.Refresh);
        if (C3.Has('SEWING_MACHINE_WORKING')) this.Sew();
    }

    /** Who leaves while the machine runs finds it running. */
    OnHide() {
        C3.Hush('SewingMachineRuns');
    }

    private Refresh() {
        const { LineSwitch, DuringSewingSpine, LineRegimentSpriteNode } = this.ViewModel;
        const { Step1Node, Step2Node, Step3Node } = this.ViewModel;
        LineSwitch.State = C3.Used('BlueThread') && !this.IsMoving;
        for (const { item, node } of materials) this.ViewModel[node].Active = C3.Used(item);
        DuringSewingSpine.Node.Active = C3.Has('SEWING_MACHINE_WORKING');
        LineRegimentSpriteNode.Active = !C3.Has('SEWING_MACHINE_WORKING');
        Step1Node.Active = C3.Has('SEWING_STEP1');
        Step2Node.Active = C3.Has('SEWING_STEP2');
        Step3Node.Active = C3.Has('SEWING_STEP3');
    }

    private OnMachine() {
        if (C3.UseSelected('BlueThread')) {
            this.Perform();
            this.CountMaterials();
        } else if (C3.Has('SEWING_STEP1')) {
            C3.Sound('MetalIsTouched');
            this.PointAtStart();
        } else if (materials.some(({ item }) => C3.IsSelected(item))) {
            C3.Tip('ClothGoesOnMat');
        } else {
            this.SayWhatIsMissing();
        }
    }

    private OnMat() {
        if (C3.Has('SEWING_STEP2')) {
            this.GiveWay(this.ViewModel.BoxBtn, 'ClothIsTouched');
            this.PointAtStart();
        } else if (C3.Has('SEWING_STEP1')) this.Cut();
        else if (materials.some(({ item }) => C3.UseSelected(item))) this.CountMaterials();
        else if (C3.IsSelected('TailorScissors')) C3.Tip('MaterialsComeBeforeScissors');
        else this.SayWhatIsMissing();
    }

    /** Nobody is sent to look for what they carry. */
    private SayWhatIsMissing() {
        const cloths = materials.map(({ item }) => item);
        const isThreadNext = C3.Picked('BlueThread') && C3.Used(...cloths);
        if (isThreadNext || C3.IsSelected('BlueThread')) C3.Tip('ThreadGoesOnMachine');
        else C3.Tip(C3.Picked('BlueThread', ...cloths) ? 'DressCanBeLaidOut' : 'DressLacksMaterials');
    }

    /** Everything is cut: only the machine has to be switched on. */
    private PointAtStart() {
        if (C3.Has('SEWING_STEP2') && !C3.Has('SEWING_STEP3')) Nudge(this.ViewModel.DuringSewBtn.Node, { Scale: 1.2 });
    }

    private CountMaterials() {
        if (C3.Used('BlueThread', ...materials.map(({ item }) => item))) C3.Add('SEWING_STEP1');
    }

    private Cut() {
        if (C3.Used('TailorScissors') || C3.UseSelected('TailorScissors')) C3.OpenNear('C3DressingRoom_W2SewingTailor');
        else C3.Tip('ScissorsComeNext');
    }

    private OnStart() {
        if (!C3.Has('SEWING_STEP1')) {
            this.SayWhatIsMissing();
        } else if (!C3.Has('SEWING_STEP2')) {
            C3.Tip('ScissorsComeNext');
        } else if (C3.Has('SEWING_MACHINE_WORKING') || C3.Has('SEWING_STEP3')) {
            this.GiveWay(this.ViewModel.DuringSewBtn, 'MetalIsTouched');
        } else {
            C3.Add('SEWING_MACHINE_WORKING');
            this.Sew();
        }
    }

    private Sew() {
        const { DuringSewingSpine } = this.ViewModel;
        C3.Sound('SewingMachineRuns');
        DuringSewingSpine.Node.Active = true;
        DuringSewingSpine.SetAnimation('animation', false, () => {
            C3.Hush('SewingMachineRuns');
            C3.Forget('SEWING_MACHINE_WORKING');
            C3.ShowPicture('C3DressingCloth');
        });
    }
}

export const C3DressingRoom_W2Sewing = DefineView(UIKeys.C3DressingRoom_W2Sewing, C3DressingRoom_W2SewingCtrl);
