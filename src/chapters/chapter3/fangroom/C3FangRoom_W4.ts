import type { C3FangRoom_W4Model } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** 方纺's fourth wall: what she collects looks back at whoever knows her. */
export class C3FangRoom_W4Ctrl extends C3Ctrl<C3FangRoom_W4Model> {
    OnShow() {
        this.OnClick('Cube1Btn', () => C3.OpenNear('C3FangRoom_W4MagicCube', 1));
        this.OnClick('Cube2Btn', () => C3.OpenNear('C3FangRoom_W4MagicCube', 2));
        this.OnClick('BookBtn', () => C3.OpenNear('C3FangRoom_W4GuitarBook'));
        this.OnClick('TapeBtn', () => C3.OpenNear('C3FangRoom_W4Tape'));
        this.OnClick('BoxBtn', () => C3.OpenNear('C3FangRoom_W4Cabinet'));
        this.OnClick('EmptyBtn', () => C3.Tip('WallIsJustPretty'));
        this.OnClick('SwitchBtn', () => C3.Tip('ConsoleIsBrandNew'));
        this.OnRow(this.ViewModel.ElectricBtnGroup.Group, () => C3.Tip('FangHasManyGadgets'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { TapeBtn, GlassNode, CloseBoxSprite } = this.ViewModel;
        TapeBtn.Node.Active = !C3.Picked('EyelidTape');
        GlassNode.Active = !C3.Used('GuitarWrench');
        CloseBoxSprite.Node.Active = !C3.Used('LighterBoxKey');
    }
}

export const C3FangRoom_W4 = DefineView(UIKeys.C3FangRoom_W4, C3FangRoom_W4Ctrl);
