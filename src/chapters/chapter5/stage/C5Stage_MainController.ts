import type { C5Stage_MainControllerModel } from '#models';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { UISwitch } from '../../../widgets/buttons/UISwitch';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The lighting desk: lamps, flames, a ladder, and four wheels behind glass. What it switches, the stage shows. */
export class C5Stage_MainControllerCtrl extends C5Ctrl<C5Stage_MainControllerModel> {
    OnShow() {
        const { LightBtnSwitch, FireSwitch, UIClickLock } = this.ViewModel;
        this.Draw(this.Refresh);
        this.OnNode(LightBtnSwitch.Node, UISwitch.EventType.StateChanged, () => this.TurnLights(LightBtnSwitch.State));
        this.OnNode(FireSwitch.Node, UISwitch.EventType.StateChanged, () => this.TurnFlames(FireSwitch.State));
        this.OnClick('SwitchBtn', this.PullLever);
        this.OnClick('PaperBtn', () => C5.Tip('ShapesMeanDigits'));
        this.OnClick('WheelBtn', this.OnWheels);
        // Whoever goes to count the next lamps finds the other digits as they were; no save keeps them.
        this.OnLock(UIClickLock, UIClickLock.IndexArray, () => this.CheckSoon(this.TryOpen));
    }

    private Refresh() {
        const { WheelBtn, PaperBtn, GlassSpriteNode, LightBtnSwitch, FireSwitch, Switch, LightSwitch } = this.ViewModel;
        const isOpen = C5.Has('HAS_UNLOCK_STAGE_CONTROLLER');
        WheelBtn.Node.Active = !C5.Picked('Wheels');
        SetItemButtonTransition(WheelBtn, isOpen);
        PaperBtn.Node.Active = !isOpen;
        GlassSpriteNode.Active = !isOpen || this.IsMoving;
        this.ViewModel.UIClickLock.Interactive = !isOpen;
        LightBtnSwitch.State = C5.Has('HAS_PRESS_STAGE_CONTROLLER_LIGHT_BTN');
        FireSwitch.State = C5.Has('HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN');
        LightSwitch.State = C5.Has('HAS_FALL_DOWN_STAGE_LADDER');
        Switch.State = !LightSwitch.State;
    }

    private TurnLights(isOn: boolean) {
        if (!isOn) {
            // They open like a hand each time that they are switched on.
            C5.Forget('HAS_WATCH_STAGE_LIGHT_SHOW');
            C5.Forget('HAS_PRESS_STAGE_CONTROLLER_LIGHT_BTN');
            return;
        }
        if (!C5.Has('HAS_PRESS_FIRST_STAGE_CONTROLLER_LIGHT_BTN')) C5.Tip('LightsAreDazzling');
        C5.Add('HAS_PRESS_FIRST_STAGE_CONTROLLER_LIGHT_BTN');
        C5.Add('HAS_PRESS_STAGE_CONTROLLER_LIGHT_BTN');
    }

    private TurnFlames(isOn: boolean) {
        if (isOn) C5.Add('HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN');
        else C5.Forget('HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN');
    }

    /** The stage hears of each pull, and shows the ladder come down. */
    private PullLever() {
        C5.Progress.Add(C5.Flags.HAS_FALL_DOWN_STAGE_LADDER);
    }

    private OnWheels() {
        if (C5.Has('HAS_UNLOCK_STAGE_CONTROLLER')) C5.Pick('Wheels');
        else C5.Sound('GlassIsTouched');
    }

    private TryOpen() {
        const { UIClickLock } = this.ViewModel;
        if (C5.Has('HAS_UNLOCK_STAGE_CONTROLLER')) return;
        if (!C5.Fits('C5_STAGE_MAIN_CONTROLLER_ID', UIClickLock.Result)) {
            this.StaysShut(UIClickLock);
            return;
        }
        C5.Sound('GlassSlidesAway');
        C5.Add('HAS_UNLOCK_STAGE_CONTROLLER');
        this.Perform(this.Tween(this.ViewModel.GlassSpriteNode).To(1, { Opacity: 0 }));
    }
}

export const C5Stage_MainController = DefineView(UIKeys.C5Stage_MainController, C5Stage_MainControllerCtrl);
