import type { C2AnRoom_W4EatCakeModel } from '#models';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { FrameOfCake } from './Recipes';

/** 安婕 from near, eating for the first time in a year. It closes by itself. */
export class C2AnRoom_W4EatCakeCtrl extends C2Ctrl<C2AnRoom_W4EatCakeModel> {
    OnShow() {
        const { EatCakeAnimation, CakeMultiSprite, Piece } = this.ViewModel;
        for (const cake of [CakeMultiSprite, Piece]) cake.Index = FrameOfCake(C2.Progress.GetCakeItemId);
        this.OnNode(EatCakeAnimation.Node, UIAnimation.EventFinished, () => {
            C2.Add('ANW4_EAT_CAKE_COMPLETED');
            this.Close();
        });
        EatCakeAnimation.Play('eat');
    }
}

export const C2AnRoom_W4EatCake = DefineView(UIKeys.C2AnRoom_W4EatCake, C2AnRoom_W4EatCakeCtrl);
