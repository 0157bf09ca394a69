import type { C4Studio_W2ProjectorModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { AskForFilter, ChangeFilter, LoadedFilter, Shine } from './Lights';

/** Where the card box stands on its rail, and the seconds from one end to the other. */
const Open = 170;
const Shut = 10;
const SlideTime = 0.2;

/** The projector from near: a lever lifts its card box, and three filters lie in the cabinet below. */
export class C4Studio_W2ProjectorCtrl extends C4Ctrl<C4Studio_W2ProjectorModel> {
    OnShow() {
        this.OnClick('SwitchBtn', this.OnLever);
        this.OnClick('CardBoxBtn', ChangeFilter);
        this.OnClick('CabinetLockBtn', () => C4.OpenNear('C4Studio_W2ProjectorLock'));
        this.OnClick('CardBtn1', () => C4.Pick('PinkFilter'));
        this.OnClick('CardBtn2', () => C4.Pick('GreenFilter'));
        this.OnClick('CardBtn3', () => C4.Pick('PurpleFilter'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Opened, Closed, CardBtn1, CardBtn2, CardBtn3, CardSwitch, LightSpine, Beam } = this.ViewModel;
        const { SwitchBtn, SwitchSprite, CardBox, CardBoxBtn } = this.ViewModel;
        const isUnlocked = C4.Has('STUDIO_W2_PROJECTOR_UNLOCKED');
        const isOut = C4.Has('PROJECTOR_SWITCH_OPEN_CARD_BOX');
        Opened.Active = isUnlocked;
        Closed.Active = !isUnlocked;
        CardBtn1.Node.Active = !C4.Picked('PinkFilter');
        CardBtn2.Node.Active = !C4.Picked('GreenFilter');
        CardBtn3.Node.Active = !C4.Picked('PurpleFilter');
        SwitchSprite.Angle = isOut ? -90 : 0;
        SwitchBtn.Interactable = !this.IsMoving;
        CardBoxBtn.Node.Active = isOut && !this.IsMoving;
        if (!this.IsMoving) CardBox.X = isOut ? Open : Shut;
        CardSwitch.SetSprite(LoadedFilter());
        Shine(LightSpine, Beam);
    }

    private OnLever() {
        const { CardBox } = this.ViewModel;
        const isOut = C4.Has('PROJECTOR_SWITCH_OPEN_CARD_BOX');
        C4.Sound('ProjectorClicks');
        this.Perform(this.Tween(CardBox).To(SlideTime, { X: isOut ? Shut : Open }, 'quadOut'));
        if (isOut) C4.Forget('PROJECTOR_SWITCH_OPEN_CARD_BOX');
        else C4.Add('PROJECTOR_SWITCH_OPEN_CARD_BOX');
        if (isOut && LoadedFilter() < 0) AskForFilter();
    }
}

export const C4Studio_W2Projector = DefineView(UIKeys.C4Studio_W2Projector, C4Studio_W2ProjectorCtrl);
