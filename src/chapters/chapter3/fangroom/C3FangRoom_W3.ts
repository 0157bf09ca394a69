import type { C3FangRoom_W3Model } from '#models';
import { Tips } from '#names';
import type { UISpine } from '../../../widgets/movements/UISpine';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** 方纺's third wall: guitars, games, and half a heart of sugar that the rain has not reached. */
export class C3FangRoom_W3Ctrl extends C3Ctrl<C3FangRoom_W3Model> {
    OnShow() {
        const { ElectricGuitarSpine, WoodGuitarSpine } = this.ViewModel;
        this.OnClick('ElectricGuitarBtn', () => this.Pluck(ElectricGuitarSpine, 'ElectricGuitarWhispers'));
        this.OnClick('WoodGuitarBtn', () => this.Pluck(WoodGuitarSpine, 'WoodGuitarHums'));
        this.OnClick('RepairBoxBtn', () => C3.OpenNear('C3FangRoom_W3RepairBox'));
        this.OnClick('PCBtn', () => C3.OpenNear('C3FangRoom_W3PC'));
        this.OnClick('DrawerBtn', () => C3.OpenNear('C3FangRoom_W3DrawerLock'));
        this.OnClick('CDBtn', () => C3.OpenNear('C3FangRoom_W3MusicBox'));
        this.OnClick('SheetBtn', () => C3.ShowPicture('FangRoomW3Sheet'));
        this.OnClick('HeartBtn', () => C3.Tip('HalfOfHeartIsWet'));
        this.OnClick('LeftPosterBtn', () => C3.Tip('PixelHeroJumps'));
        this.OnClick('RightPosterBtn', () => C3.Tip('PixelCatStares'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { RepairSwitch, Wrench, DrawerSwitch, MusicSwitch, Trickle, Puddle, Duck } = this.ViewModel;
        const isDry = C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED');
        RepairSwitch.State = C3.Has('FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED');
        Wrench.Active = !C3.Picked('GuitarWrench');
        DrawerSwitch.State = C3.Has('FANGROOM_W3_DRAWER_UNLOCK');
        MusicSwitch.State = C3.Has('FANGROOM_W3_CD_HAS_UNLOCK');
        Trickle.Active = !isDry;
        Puddle.Node.Active = !isDry;
        Duck.Remark = isDry ? Tips.DuckKeepsPlace : Tips.DuckOwnsPuddle;
    }

    private Pluck(guitar: UISpine, remark: keyof typeof Tips) {
        guitar.SetAnimation('trigger');
        C3.Tip(C3.IsSelected('GuitarWrench') ? 'GuitarsAreInTune' : remark);
    }
}

export const C3FangRoom_W3 = DefineView(UIKeys.C3FangRoom_W3, C3FangRoom_W3Ctrl);
