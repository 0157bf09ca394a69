import type { C5Corridor_MainModel } from '#models';
import { RunPage } from '../../../game/flow/Navigation';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { C5Corridor_MainStoryCtrl } from './C5Corridor_MainStory';

/** Seconds until the detector smells the smoke, and from the first wisp until the guards have heard the siren. */
const SmellTime = 1.2;
const GuardTime = 4.1;

/** Behind the stage: an alarm that is switched off, and a guard who is only gone for a moment. */
export class C5Corridor_MainCtrl extends C5Ctrl<C5Corridor_MainModel> {
    OnShow() {
        this.OnClick('SoilBtn', () => C5.OpenNear('C5Corridor_MainSoilPopup'));
        this.OnClick('SmokeDetectionBtn', this.OnDetector);
        this.OnClick('AlarmBtn', this.OnPlant);
        this.OnClick('GroundBtn', this.OnGround);
        this.OnClick('GotoStageBtn', this.GoToStage);
        this.OnClick('StarBtn', () => C5.Tip('WallKeepsMyStar'));
        this.Draw(this.Refresh);
        if (this.IsRinging) C5.OpenNear('C5Corridor_ChaseGame');
    }

    OnHide() {
        C5.Hush('SirenWails');
    }

    private get IsRinging() {
        return C5.Has('HAS_RING_CORRIDOR_ALARM') && !C5.Has('C5_CHASE_COMPLETED');
    }

    private Refresh() {
        const { SoilSprite, DryIceMachineNode, SmokeSpine, GreenLighNode, AlarmSpine } = this.ViewModel;
        const { PlantSpine, StrayLeaves } = this.ViewModel;
        const isSmoking = C5.Used('SmokeMachine');
        SoilSprite.Active = !C5.Picked('JellyfishFood');
        DryIceMachineNode.Active = isSmoking;
        SmokeSpine.Node.Active = isSmoking;
        if (isSmoking && !SmokeSpine.Current) SmokeSpine.SetAnimation('animation', true);
        if (C5.Has('HAS_HIDE_FAR_ALARM_LEAVES') && PlantSpine.Current === 'animation') PlantSpine.Play('animation2');
        StrayLeaves.Active = !C5.Has('HAS_HIDE_ALARM_LEAVES');
        AlarmSpine.Node.Active = this.IsRinging && !this.IsMoving;
        GreenLighNode.Active = C5.Has('HAS_OPEN_CORRIDOR_ALARM') && !AlarmSpine.Node.Active;
    }

    private OnDetector() {
        if (C5.Has('HAS_RING_CORRIDOR_ALARM')) return;
        if (!C5.IsSelected('SmokeMachine')) C5.Tip('SmokeDetectorHangsHigh');
        else if (!C5.Has('HAS_OPEN_CORRIDOR_ALARM')) C5.Tip('AlarmIsStillOff');
        else C5.Tip('DetectorWantsSmokeMachine');
    }

    /** First the leaves make way, then one sees what they hide. Two spring back, and are pushed aside from near. */
    private OnPlant() {
        if (C5.Has('HAS_HIDE_FAR_ALARM_LEAVES')) {
            C5.OpenNear('C5Corridor_MainAlarm');
            return;
        }
        const { PlantSpine } = this.ViewModel;
        PlantSpine.SetAnimation('trigger', false, () => PlantSpine.Play('animation2'));
        C5.Add('HAS_HIDE_FAR_ALARM_LEAVES');
    }

    private OnGround() {
        if (!C5.IsSelected('SmokeMachine')) {
            C5.Sound('WoodIsTouched');
            return;
        }
        if (!C5.Has('HAS_OPEN_CORRIDOR_ALARM')) {
            C5.Tip('AlarmIsStillOff');
            return;
        }
        const { SmokeSpine } = this.ViewModel;
        C5.Use('SmokeMachine');
        C5.Add('HAS_RING_CORRIDOR_ALARM');
        C5.Sound('DryIceSmokes');
        SmokeSpine.Node.Active = true;
        SmokeSpine.SetAnimation('kaishi', false, () => SmokeSpine.SetAnimation('animation', true));
        this.Perform(this.After(SmellTime, () => C5.Sound('SirenWails')));
        this.Context.UI.DrawAhead(UIKeys.C5Corridor_ChaseGame);
        this.After(GuardTime, () => {
            C5.Hush('SirenWails');
            C5.OpenNear('C5Corridor_ChaseGame');
        });
    }

    private GoToStage() {
        C5.Fade(() => {
            const app = AppDataMgr.Instance;
            if (app.News.includes(PageKeys.C5Stage)) app.ClearRedDot();
            return RunPage(PageKeys.C5Stage, UIKeys.C5Stage_Main);
        });
    }
}

export const C5Corridor_Main = DefineView(UIKeys.C5Corridor_Main, C5Corridor_MainCtrl, C5Corridor_MainStoryCtrl);
