import type { C2AnRoom_W1Model } from '#models';
import { Tips } from '#names';
import { Nudge } from '../../../engine/Guise';
import type { Tween } from '../../../engine/Tween';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { C2AnRoom_W1CleanerCtrl } from './C2AnRoom_W1Cleaner';
import { SeeksWeight } from './Weight';

/** Where the paper door stands on its rail. */
const DoorPlaces = { left: -234, right: 65 };

/** 安婕's first wall: a wardrobe behind a dancing lock, a safe, and a suitcase that is far too small. */
export class C2AnRoom_W1Ctrl extends C2Ctrl<C2AnRoom_W1Model> {
    private _slide?: Tween;

    OnShow() {
        this.OnClick('SafeBoxBtn', () => C2.OpenNear('C2AnRoom_W1Box'));
        this.OnClick('BoxBtn', this.OnBox);
        this.OnClick('GlobeBtn', () => C2.OpenNear('C2AnRoom_W1Globe'));
        this.OnClick('DoorLockBtn', this.OnDoorLock);
        // A tap and a pull mean the same, wherever the finger lifts.
        this.OnNode(this.ViewModel.DoorBtn.Node, 'touch-end', this.OnDoor);
        this.OnClick('ClothBtn', this.OnClothes);
        this.OnClick('UselessClouthBtn', () => C2.Tip('PracticeClothesAreFaded'));
        this.OnClick('AlbumBtn', () => C2.Tip('AnStandsAtEdge'));
        this.OnClick('DanceBtn', this.OnDanceMat);
        this.OnClick('MedicineBtn', this.OnMedicine);
        this.OnClick('SoapBtn', () => C2.Pick('DrySoap'));
        this.OnClick('SuitcaseBtn', this.OnSuitcase);
        this.OnClick('CleanerBtn', () => C2.ShowPicture('AnRoomCleaner'));
        this.ViewModel.DoorBtn.Node.X = this.DoorPlace;
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { ClothSwitch, UselessClouthBtn, DanceBtn, MedicineBtn, SoapBtn, SuitcaseBtn } = this.ViewModel;
        const { LampSwitch, SafeSwitch, BoxSwitch, Bag, Dummy } = this.ViewModel;
        const isHealed = C2.Told('AnFeelsBetter');
        LampSwitch.State = C2.Has('ANW1_DOOR_UNLOCK');
        SafeSwitch.State = C2.Has('HAS_UNLOCK_ANW1_SAFE_BOX');
        BoxSwitch.State = C2.Has('HAS_UNLOCK_ANW1_BOX');
        ClothSwitch.State = C2.Has('ANW1_UP_CLOTH_HAS_HIDE');
        UselessClouthBtn.Node.Active = !C2.Has('ANW1_DOOR_UNLOCK');
        DanceBtn.Node.Active = !C2.Picked('DanceMat');
        SuitcaseBtn.Node.Active = !C2.Picked('Suitcase');
        MedicineBtn.Node.Active = SuitcaseBtn.Node.Active && !C2.Picked('VitaminPills') && !isHealed;
        SoapBtn.Node.Active = !C2.Picked('DrySoap');
        SetItemButtonTransition(SoapBtn, isHealed);
        Bag.Remark = SeeksWeight() ? Tips.BagIsLight : Tips.BagSmellsOfPlaster;
        Dummy.Remark = SeeksWeight() ? Tips.DummyIsHollow : Tips.DummyWearsHerHair;
    }

    private get DoorPlace() {
        return C2.Has('ANW1_DOOR_IN_LEFT') ? DoorPlaces.left : DoorPlaces.right;
    }

    private OnBox() {
        if (!C2.Picked('MountainBoxTriangle')) C2.OpenNear('C2AnRoom_W1BoxLock');
        else this.GiveWay(this.ViewModel.BoxBtn, 'WoodIsTouched');
    }

    private OnDoorLock() {
        if (!C2.Has('ANW1_DOOR_UNLOCK')) C2.OpenNear('C2AnRoom_W1DoorLock');
        else this.GiveWay(this.ViewModel.DoorLockBtn, 'MetalIsTouched');
    }

    private OnDoor() {
        if (!C2.Has('ANW1_DOOR_UNLOCK')) {
            C2.Sound('WoodIsTouched');
            Nudge(this.ViewModel.DoorBtn.Node, { X: -5 });
            return;
        }
        if (C2.Has('ANW1_DOOR_IN_LEFT')) C2.Forget('ANW1_DOOR_IN_LEFT');
        else C2.Add('ANW1_DOOR_IN_LEFT');
        C2.Sound('WardrobeLatchClicks');
        C2.Sound('SlidingDoorRolls');
        this._slide?.Stop();
        this._slide = this.Tween(this.ViewModel.DoorBtn.Node).To(0.6, { X: this.DoorPlace }, 'quadOut').Start();
    }

    /** First the clothes make way, then one looks closer. */
    private OnClothes() {
        if (C2.Has('ANW1_UP_CLOTH_HAS_HIDE')) {
            C2.ShowPicture('DanceLesson', { needFrame: true });
            return;
        }
        C2.Sound('HangersSlide');
        C2.Add('ANW1_UP_CLOTH_HAS_HIDE');
    }

    private OnDanceMat() {
        if (C2.Has('ANW1_DOOR_IN_LEFT')) C2.Pick('DanceMat');
    }

    private OnMedicine() {
        C2.Pick('VitaminPills');
        C2.Add('HAD_UNLOCK_ANJIE_RUMOR');
    }

    private OnSuitcase() {
        if (!C2.Told('AnFeelsBetter')) C2.Tip('SuitcaseIsEmpty');
        else if (C2.Has('HAS_PUT_SUITCASE')) C2.Pick('Suitcase');
        else C2.OpenNear('C2AnRoom_W1Suitcase');
    }
}

export const C2AnRoom_W1 = DefineView(UIKeys.C2AnRoom_W1, C2AnRoom_W1Ctrl, C2AnRoom_W1CleanerCtrl);
