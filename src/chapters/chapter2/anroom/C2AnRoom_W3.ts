import type { C2AnRoom_W3Model } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** Seconds until the water boils. */
const BoilTime = 1.5;

/** 安婕's third wall: locked boxes, a glued block of toys, and a socket for whoever finds a kettle. */
export class C2AnRoom_W3Ctrl extends C2Ctrl<C2AnRoom_W3Model> {
    OnShow() {
        this.OnClick('CabinetBtn', () => C2.OpenNear('C2AnRoom_W3Cabinet'));
        this.OnClick('BoxBtn', () => C2.OpenNear('C2AnRoom_W3Box'));
        this.OnClick('MagazineBtn', () => C2.OpenNear('C2AnRoom_W3Magazine'));
        this.OnClick('PaintingBtn', () => C2.OpenNear('C2AnRoom_W3Painting'));
        this.OnClick('AirShipBtn', () => C2.OpenNear('C2AnRoom_W3AirShip'));
        this.OnClick('ToyBtn', this.OnToy);
        this.OnClick('HammerBoxBtn', () => C2.Tip(C2.Picked('ToyHammer') ? 'BoxMissesHammer' : 'HammerIsGone'));
        this.OnClick('PlugBtn', this.OnSocket);
        this.OnClick('KettleBtn', this.OnKettle);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, CabinetSwitch, MagazineSwitch, Triangle1Node, Triangle2Node, GluedBlock } = this.ViewModel;
        const { Glass1, Glass2, Glass3, MountainSwitch } = this.ViewModel;
        const { KettleBaseNode, KettleNode, KettleWaterNode } = this.ViewModel;
        const [first, second] = C2.Progress.TriangleItem;
        BoxSwitch.State = C2.Has('ANW3_BOX_UNLOCK');
        CabinetSwitch.State = C2.Has('ANW3_CABINET_UNLOCK');
        MagazineSwitch.State = C2.Has('MAGAZINE_LOCK_UNLOCK');
        // Who has opened the box with the mountain knows how it looks.
        MountainSwitch.State = C2.Has('HAS_UNLOCK_ANW1_BOX');
        for (const [place, glass] of [Glass1, Glass2, Glass3].entries()) {
            glass.Index = C2.Progress.W3CabinetPassword[place] ?? 0;
        }
        Triangle1Node.Active = !!first;
        Triangle2Node.Active = !!second;
        GluedBlock.Active = !C2.Picked('BlockWithKey');
        KettleBaseNode.Active = C2.Used('KettleBase');
        KettleNode.Active = C2.Used('FullKettle');
        KettleWaterNode.Node.Active = C2.Used('FullKettle') && !this.IsMoving;
    }

    private OnToy() {
        if (C2.Picked('BlockWithKey')) C2.Tip('BlocksStillStand');
        else if (C2.IsSelected('ToyHammer')) C2.Exchange('ToyHammer');
        else C2.Tip('BlocksNeedTheirTool');
    }

    private OnSocket() {
        const hasKettle = C2.IsSelected('EmptyKettle') || C2.IsSelected('FullKettle');
        if (C2.UseSelected('KettleBase')) return;
        if (!C2.Used('KettleBase')) C2.Tip(hasKettle ? 'KettleNeedsBase' : 'SocketsAreRare');
        else if (C2.IsSelected('EmptyKettle')) C2.Tip('KettleIsEmpty');
        else if (C2.IsSelected('FullKettle')) this.Boil();
        else this.GiveWay(this.ViewModel.PlugBtn, 'MetalIsTouched');
    }

    private Boil() {
        C2.Use('FullKettle');
        C2.Sound('KettleBoils');
        this.Perform(this.After(BoilTime));
    }

    /** Glue gives way only to boiling water. */
    private OnKettle() {
        if (!this.IsMoving && C2.IsSelected('BlockWithKey')) C2.Exchange('BlockWithKey');
        else C2.Tip('WaterIsScalding');
    }
}

export const C2AnRoom_W3 = DefineView(UIKeys.C2AnRoom_W3, C2AnRoom_W3Ctrl);
