import type { C4Studio_W1Model } from '#models';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { C4Studio_W1StoryCtrl } from './C4Studio_W1Story';
import { IsProjecting, LoadedFilter, ReadableFilm } from './Lights';

/** The studio's first wall: an umbrella in chains, a trunk, and a curtain that takes any colour. */
export class C4Studio_W1Ctrl extends C4Ctrl<C4Studio_W1Model> {
    OnShow() {
        this.OnClick('BoxBtn', () => C4.OpenNear('C4Studio_W1Box'));
        this.OnClick('Shoes', () => C4.Tip('SomebodyWaitsBehindCurtain'));
        this.OnClick('LockBtn', () => C4.OpenNear('C4Studio_W1SliderGame'));
        this.OnClick('LightBtn', this.OnUmbrella);
        this.OnSignal(this.ViewModel.CurtainSwitch.OnSwitch, this.OnCurtain);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { LockBtn, LightBtn, SoftLight, CurtainSwitch, ProjectionCtrl } = this.ViewModel;
        const { CaughtBalloon, OpenLid } = this.ViewModel;
        const isFree = C4.Has('STUDIO_W1_LIGHT_UNLOCKED');
        OpenLid.Active = C4.Has('STUDIO_W1_BOX_UNLOCKED');
        CaughtBalloon.Active = !OpenLid.Active;
        LockBtn.Node.Active = !isFree;
        LightBtn.Node.Active = !C4.Picked('SoftLightUmbrella');
        SoftLight.Active = !C4.Picked('SoftLightUmbrella');
        SetItemButtonTransition(LightBtn, isFree);
        CurtainSwitch.Init(C4.Progress.CurtainIndex);
        if (IsProjecting()) ProjectionCtrl.Show(LoadedFilter(), ReadableFilm());
        else ProjectionCtrl.Hide();
    }

    private OnUmbrella() {
        if (C4.Has('STUDIO_W1_LIGHT_UNLOCKED')) C4.Pick('SoftLightUmbrella');
        else C4.Tip('UmbrellaIsChained');
    }

    private OnCurtain(curtain: number) {
        C4.Progress.CurtainIndex = curtain;
        if (C4.Has('STUDIO_W2_BLACK_BOX_UNLOCKED')) C4.Tip('FilmHasTold');
    }
}

export const C4Studio_W1 = DefineView(UIKeys.C4Studio_W1, C4Studio_W1Ctrl, C4Studio_W1StoryCtrl);
