import type { C5Stage_MainModel } from '#models';
import { Sounds, Tips } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { Tween } from '../../../engine/Tween';
import { UISpine } from '../../../widgets/movements/UISpine';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { C5Stage_MainStoryCtrl } from './C5Stage_MainStory';

/** Seconds from one flame to the next, and until the ladder has come to rest. */
const FlameTime = 1.333;
const LadderTime = 0.9;

/** The stage, and the whole hall before it. Its desk switches lamps, flames and a ladder. */
export class C5Stage_MainCtrl extends C5Ctrl<C5Stage_MainModel> {
    private _fire?: Tween;
    private _next = 0;

    OnShow() {
        this.OnClick('CircleBtn', () => C5.OpenNear('C5Stage_MainBasement'));
        this.OnClick('ControllerBtn', () => C5.OpenNear('C5Stage_MainController'));
        this.OnClick('DryIceMachineBtn', () => C5.OpenNear('C5Stage_MainDryIce'));
        this.OnClick('LadderBtn', () => C5.OpenNear('C5Stage_Ceiling'));
        this.OnClick('GroundBtn', this.OnFloor);
        this.OnClick('GhostBtn', () => C5.Tip('MiddleLightStaysOn'));
        this.OnClick('BreakLightBtn', () => C5.Tip('LampRigIsBroken'));
        this.OnFlag('HAS_FALL_DOWN_STAGE_LADDER', this.DropLadder);
        this.OnFlag('HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN', this.LightFlames);
        this.OnEvent('NEAR_VIEW_CLOSED', this.BeginShow);
        this.Draw(this.Refresh);
        this.BeginShow();
    }

    OnHide() {
        C5.Hush('StageFlameShootsUp');
    }

    private get IsLit() {
        return C5.Has('HAS_PRESS_STAGE_CONTROLLER_LIGHT_BTN');
    }

    private Refresh() {
        const { BreakSwitch, StrandedCat, DryIceMachineBtn, MachineWheels, BgSwitch, FlameGroup } = this.ViewModel;
        const { OnLadderAnimation, OffLadderAnimation, LadderBtn } = this.ViewModel;
        const isDown = C5.Has('HAS_FALL_DOWN_STAGE_LADDER');
        BreakSwitch.State = C5.Has('C5_CHASE_COMPLETED');
        StrandedCat.Active = !C5.Has('HAS_RESCUE_CAT');
        BgSwitch.State = this.IsLit;
        DryIceMachineBtn.Node.Active = !C5.Picked('SmokeMachine');
        MachineWheels.Active = C5.Used('Wheels');
        OnLadderAnimation.Node.Active = isDown;
        OffLadderAnimation.Node.Active = isDown;
        LadderBtn.Node.Active = isDown && !this.IsMoving;
        FlameGroup.Node.Active = C5.Has('HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN');
        if (!FlameGroup.Node.Active) this.PutOutFlames();
    }

    /** For whoever has come back from the desk: from its beginning, so that nothing is missed. */
    private BeginShow() {
        if (C5.Has('C5_CHASE_COMPLETED')) return;
        if (C5.Has('HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN')) this.LightFlames();
        if (!this.IsLit) return;
        const { LightSpine } = this.ViewModel;
        LightSpine.Node.Active = true;
        if (C5.Has('HAS_WATCH_STAGE_LIGHT_SHOW')) {
            if (!LightSpine.Current) LightSpine.Play('animation');
            return;
        }
        C5.Add('HAS_WATCH_STAGE_LIGHT_SHOW');
        LightSpine.SetAnimation('kaishi', false, () => LightSpine.Play('animation'));
    }

    /** One after the other, then all at once: the hatch wants them in this order. */
    private LightFlames() {
        this.PutOutFlames();
        this._next = 0;
        this._fire = this.Tween(this)
            .Delay(FlameTime)
            .Call(() => this.Burst())
            .Repeat()
            .Start();
    }

    private Burst() {
        const flames = this.Flames;
        const burning = this._next < flames.length ? flames.slice(this._next, this._next + 1) : flames;
        this._next = (this._next + 1) % (flames.length + 1);
        for (const flame of burning) {
            flame.Node.Active = true;
            flame.SetAnimation('animation', false, () => {
                flame.Node.Active = false;
            });
        }
        C5.Hush('StageFlameShootsUp');
        GameAudioMgr.Instance.PlaySound(Sounds.StageFlameShootsUp, false);
    }

    private PutOutFlames() {
        if (!this._fire?.IsRunning) return;
        this._fire.Stop();
        C5.Hush('StageFlameShootsUp');
        for (const { Node } of this.Flames) Node.Active = false;
    }

    private get Flames() {
        return this.ViewModel.FlameGroup.Group.flatMap(({ Node }) => Node.GetComponent(UISpine) ?? []);
    }

    private DropLadder() {
        const { OnLadderAnimation, OffLadderAnimation } = this.ViewModel;
        C5.CloseNear('C5Stage_MainController');
        C5.Sound('LadderComesDown');
        (this.IsLit ? OnLadderAnimation : OffLadderAnimation).Play('fall');
        this.Perform(this.After(LadderTime));
    }

    private OnFloor() {
        C5.ShowPicture('C5StageGround', { tipId: Tips.TubesAreJumbled, needFrame: true, frameColor: '#0C0054' });
    }
}

export const C5Stage_Main = DefineView(UIKeys.C5Stage_Main, C5Stage_MainCtrl, C5Stage_MainStoryCtrl);
