import type { C2AnRoom_W3CabinetModel } from '#models';
import { Items } from '#names';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

const buttons = ['MountainBoxTriangle', 'RiceBoxTriangle'] as const;

/** The vaulting box from near: two of its three glass buttons are lost, and each can wear seven colours. */
export class C2AnRoom_W3CabinetCtrl extends C2Ctrl<C2AnRoom_W3CabinetModel> {
    OnShow() {
        const { ClickLock } = this.ViewModel;
        this.OnLock(ClickLock, C2.Progress.W3CabinetPassword, this.OnColour);
        this.OnClick('Triangle1Btn', () => this.OnHole(0));
        this.OnClick('Triangle2Btn', () => this.OnHole(1));
        this.OnClick('Glass3Btn', () => {
            if (!C2.Used(...buttons)) this.TellWhatIsMissing();
        });
        this.OnClick('MedicineBtn', this.OnMedicine);
        this.OnClick('ToyBtn', () => C2.Pick('ToyHammer'));
        this.OnClick('KettleBaseBtn', () => C2.Pick('KettleBase'));
        this.OnClick('BoxBtn', () => C2.OpenNear('C2AnRoom_W3CabinetBox'));
        this.OnClick('SongBtn', () => C2.Tip('SongIsKnown'));
        this.OnClick('EquipmentBtn', () => C2.Tip('AnTrainsHard'));
        this.OnSeen('ColdPills', () => C2.Raise('TargetExpand'));
        this.OnFlag('HAS_UNLOCK_ANW3_CABINET_BOX', () => this.Perform());
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { MedicineBtn, ToyBtn, KettleBaseBtn, CabinetSwitch, BoxSwitch, ClickLock } = this.ViewModel;
        const { Triangle1Btn, Triangle1SpriteNode, Triangle2Btn, Triangle2SpriteNode } = this.ViewModel;
        const [first, second] = C2.Progress.TriangleItem;
        MedicineBtn.Node.Active = !C2.Picked('ColdPills') && !C2.Told('AnFeelsBetter');
        ToyBtn.Node.Active = !C2.Picked('ToyHammer');
        KettleBaseBtn.Node.Active = !C2.Picked('KettleBase');
        CabinetSwitch.State = C2.Has('ANW3_CABINET_UNLOCK');
        BoxSwitch.State = C2.Has('HAS_UNLOCK_ANW3_CABINET_BOX') && !this.IsMoving;
        Triangle1SpriteNode.Active = !!first;
        Triangle1Btn.Node.Active = !first;
        Triangle2SpriteNode.Active = !!second;
        Triangle2Btn.Node.Active = !second;
        ClickLock.Interactive = C2.Used(...buttons);
    }

    /** Either button fits either hole. */
    private OnHole(hole: 0 | 1) {
        const button = buttons.find((name) => C2.IsSelected(name));
        if (!button) {
            this.TellWhatIsMissing();
            return;
        }
        C2.Progress.TriangleItem = C2.Progress.TriangleItem.with(hole, Items[button]);
        C2.Use(button);
        if (C2.Used(...buttons)) C2.Tip('TrianglesChangeColour');
    }

    private TellWhatIsMissing() {
        C2.Tip(buttons.some((name) => C2.Used(name)) ? 'CabinetLacksOneButton' : 'CabinetLacksButtons');
    }

    private OnColour(_: string, positions: readonly number[]) {
        C2.Progress.W3CabinetPassword = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickLock, Door } = this.ViewModel;
        const isReady = C2.Used(...buttons) && !C2.Has('ANW3_CABINET_UNLOCK');
        if (!isReady || !C2.Fits('C2_ANW3_CABINET_PASSWORD_ID', ClickLock.Result)) return;
        C2.Sound('VaultOpens');
        C2.Add('ANW3_CABINET_UNLOCK');
        Door.Play('open');
    }

    private OnMedicine() {
        C2.Pick('ColdPills');
        C2.Target = 'IdentifyMedicines';
        C2.Add('HAD_UNLOCK_ANJIE_RUMOR');
    }
}

export const C2AnRoom_W3Cabinet = DefineView(UIKeys.C2AnRoom_W3Cabinet, C2AnRoom_W3CabinetCtrl);
