import type { C4Studio_W2Model } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { Shine } from './Lights';
import { IsHalfTaken, TakeHalf } from './Pliers';

/** The studio's second wall: the screen that waits for somebody, and much to fill the gap with. */
export class C4Studio_W2Ctrl extends C4Ctrl<C4Studio_W2Model> {
    OnShow() {
        this.OnClick('FlowerBtn', () => C4.Pick('FakeBouquet'));
        this.OnClick('PliersBtn', () => TakeHalf('BluePliersHalf'));
        this.OnClick('PropsBoxBtn', () => {
            if (C4.Picked('BalloonBoxKey')) this.GiveWay(this.ViewModel.PropsBoxBtn, 'WoodIsTouched');
            else C4.OpenNear('C4Studio_W2Clock');
        });
        this.OnClick('ProjectorBtn', () => C4.OpenNear('C4Studio_W2Projector'));
        this.OnClick('ScreenBtn', () => C4.OpenNear('C4Studio_W2Screen'));
        this.OnClick('BlackBoxBtn', () => C4.OpenNear('C4Studio_W2BlackBox'));
        this.OnClick('PicBtn', () => C4.OpenNear('C4Studio_W2Pic'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { FlowerBtn, VeilNode, PliersBtn, ProjectorSprite, ProjectorSpine, Beam } = this.ViewModel;
        const { StandIn, Wait } = this.ViewModel;
        FlowerBtn.Node.Active = !C4.Picked('FakeBouquet');
        VeilNode.Active = !C4.Picked('Veil');
        PliersBtn.Node.Active = !IsHalfTaken('BluePliersHalf');
        ProjectorSprite.Angle = C4.Has('PROJECTOR_SWITCH_OPEN_CARD_BOX') ? -90 : 0;
        Shine(ProjectorSpine, Beam);
        StandIn.Active = C4.Has('STUDIO_CAMERA_FLASH_END');
        Wait.Active = !StandIn.Active;
    }
}

export const C4Studio_W2 = DefineView(UIKeys.C4Studio_W2, C4Studio_W2Ctrl);
