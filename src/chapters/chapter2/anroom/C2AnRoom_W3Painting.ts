import type { C2AnRoom_W3PaintingModel } from '#models';
import type { Tween } from '../../../engine/Tween';
import type { UIGroupActiveController } from '../../../widgets/buttons/UIGroupActiveController';
import type { UIGroupSerialize } from '../../../widgets/buttons/UIGroupSerialize';
import type { UIMultiSprite } from '../../../widgets/pictures/UIMultiSprite';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The strips that make a whole mountain. */
const Whole = [2, 0, 3];

/** Three strips of a mountain from near. Nothing is tested here: whoever makes it whole reads the lamps. */
export class C2AnRoom_W3PaintingCtrl extends C2Ctrl<C2AnRoom_W3PaintingModel> {
    OnShow() {
        const { FirstBtnGroup, FirstPainting, FirstLightGroup } = this.ViewModel;
        const { SecondBtnGroup, SecondPainting, SecondLightGroup } = this.ViewModel;
        const { ThirdBtnGroup, ThirdPainting, ThirdLightGroup } = this.ViewModel;
        const rows = [
            this.BindRow(FirstBtnGroup, FirstPainting, FirstLightGroup),
            this.BindRow(SecondBtnGroup, SecondPainting, SecondLightGroup),
            this.BindRow(ThirdBtnGroup, ThirdPainting, ThirdLightGroup),
        ];
        // The wall shows it so, too, once it has served.
        if (C2.Has('HAS_UNLOCK_ANW1_BOX')) for (const [row, choose] of rows.entries()) choose(Whole[row] ?? 0);
        this.OnClick('CloseBtn', this.Close);
    }

    /** A lamp takes a moment to warm up. */
    private BindRow(lamps: UIGroupSerialize, strips: UIMultiSprite, lights: UIGroupActiveController) {
        let warming: Tween<UIGroupActiveController> | undefined;
        const choose = (chosen: number) => {
            for (const [place, { Node: lamp }] of lamps.Group.entries()) {
                const [mark] = lamp.Children;
                if (mark) mark.Active = place === chosen;
            }
            strips.Index = chosen;
            warming?.Stop();
            warming = this.Tween(lights)
                .Delay(0.1)
                .Call(() => {
                    lights.Index = chosen;
                })
                .Start();
        };
        this.OnRow(lamps.Group, choose);
        return choose;
    }
}

export const C2AnRoom_W3Painting = DefineView(UIKeys.C2AnRoom_W3Painting, C2AnRoom_W3PaintingCtrl);
