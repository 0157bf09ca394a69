import type { C2AnRoom_W3CabinetModel } from '#models';
import { ItemDefine } from '../../../data/ItemDefine';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

const buttons = ['ITEM_59', 'ITEM_60'] as const;

/** The vaulting box from near: two of its three glass buttons are lost, and each can wear seven colours. */
export class C2AnRoom_W3CabinetCtrl extends C2Ctrl<C2AnRoom_W3CabinetModel> {
    OnShow() {
        const { ClickLock } = this.ViewModel;
        this.OnLock(ClickLock, C2.Progress.W3CabinetPassword, this.OnColour);
        this.OnClick('Triangle1Btn', () => this.OnHole(0));
        this.OnClick('Triangle2Btn', () => this.OnHole(1));
        this.OnClick('MedicineBtn', this.OnMedicine);
        this.OnClick('ToyBtn', () => C2.Pick('ITEM_42'));
        this.OnClick('KettleBaseBtn', () => C2.Pick('ITEM_58'));
        this.OnClick('BoxBtn', () => C2.OpenNear('C2AnRoom_W3CabinetBox'));
        this.OnClick('SongBtn', () => C2.Tip('TIP_2216'));
        this.OnClick('EquipmentBtn', () => C2.Tip('TIP_2234'));
        this.OnEvent('ITEM_DETAIL_CLOSE', (item, isPicked) => {
            if (item === ItemDefine.ITEM_41 && isPicked) C2.Raise('TargetExpand');
        });
        this.OnFlag('HAS_UNLOCK_ANW3_CABINET_BOX', () => this.Perform());
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { MedicineBtn, ToyBtn, KettleBaseBtn, CabinetSwitch, BoxSwitch, ClickLock } = this.ViewModel;
        const { Triangle1Btn, Triangle1SpriteNode, Triangle2Btn, Triangle2SpriteNode } = this.ViewModel;
        const [first, second] = C2.Progress.TriangleItem;
        MedicineBtn.Node.Active = !C2.Picked('ITEM_41') && !C2.Told('STORY_16_2');
        ToyBtn.Node.Active = !C2.Picked('ITEM_42');
        KettleBaseBtn.Node.Active = !C2.Picked('ITEM_58');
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
            C2.Tip('TIP_2021');
            return;
        }
        C2.Progress.TriangleItem = C2.Progress.TriangleItem.with(hole, ItemDefine[button]);
        C2.Use(button);
        if (C2.Used(...buttons)) C2.Tip('TIP_2217');
    }

    private OnColour(_: string, positions: readonly number[]) {
        C2.Progress.W3CabinetPassword = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickLock, Door } = this.ViewModel;
        const isReady = C2.Used(...buttons) && !C2.Has('ANW3_CABINET_UNLOCK');
        if (!isReady || !C2.Fits('C2_ANW3_CABINET_PASSWORD_ID', ClickLock.Result)) return;
        C2.Sound('AUDIO_373');
        C2.Add('ANW3_CABINET_UNLOCK');
        Door.Play('open');
    }

    private OnMedicine() {
        C2.Pick('ITEM_41');
        C2.Target = 'Target_13';
        C2.Add('HAD_UNLOCK_ANJIE_RUMOR');
    }
}

export const C2AnRoom_W3Cabinet = DefineView(UIKeys.C2AnRoom_W3Cabinet, C2AnRoom_W3CabinetCtrl);
