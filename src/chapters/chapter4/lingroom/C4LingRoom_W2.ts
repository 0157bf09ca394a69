import type { C4LingRoom_W2Model } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { IsWallDark } from '../PowerCutBusiness';

/** From one good on the shelf to the next. */
const GoodsStep = 64;

/** 绫花's second wall: skin care before a paper lamp, and a poster that shows more in the dark. */
export class C4LingRoom_W2Ctrl extends C4Ctrl<C4LingRoom_W2Model> {
    OnShow() {
        this.OnClick('TuberackBtn', () => C4.Pick('TestTubeRack'));
        this.OnClick('DrawerBtn', () => C4.OpenNear('C4LingRoom_W2Drawer'));
        this.OnClick('BeautyEquipBtn', () => C4.OpenNear('C4LingRoom_W2HuarongView'));
        this.OnClick('PosterBtn', () => C4.OpenNear('C4LingRoom_W2Poster'));
        this.OnClick('HandcartBtn', () => C4.OpenNear('C4LingRoom_W2Handcart'));
        this.OnClick('ShelfBtn', () => C4.OpenNear('C4LingRoom_W2Shelf'));
        this.OnClick('ManualBtn', () => C4.ShowPicture('C4LingRoomManual'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { TuberackBtn, BeautyEquipBtn, BeautyEquipTwinkle, BeautyEquipLock, DarkNode } = this.ViewModel;
        const { DrawerOpen, HandcartOpen } = this.ViewModel;
        TuberackBtn.Node.Active = !C4.Picked('TestTubeRack');
        BeautyEquipBtn.Node.Active = !C4.Has('LINGROOM_BOOKCASE_UNLOCKED') && !C4.Picked('BeautyLamp');
        BeautyEquipTwinkle.Node.Active = BeautyEquipBtn.Node.Active && C4.Has('LINGROOM_POWER_DISCONNECT');
        BeautyEquipLock.Active = !C4.Has('LINGROOM_HUARONG_UNLOCKED');
        DrawerOpen.Active = C4.Has('LINGROOM_DRAWER_UNLOCKED');
        HandcartOpen.Active = C4.Has('LINGROOM_HANDCART_UNLOCKED');
        this.SetOutGoods();
        DarkNode.Active = IsWallDark();
    }

    private SetOutGoods() {
        const { Product1, Product2, Product3, Product4, Product5, Product6, Product7 } = this.ViewModel;
        const goods = [Product1, Product2, Product3, Product4, Product5, Product6, Product7];
        for (const [place, good] of C4.Progress.ShelfGoods.entries()) {
            const node = goods[good];
            if (node) node.X = place * GoodsStep;
        }
        Product3.Active = C4.Used('Sunscreen');
        Product7.Active = C4.Used('FaceSerum');
    }
}

export const C4LingRoom_W2 = DefineView(UIKeys.C4LingRoom_W2, C4LingRoom_W2Ctrl);
