import type { Timer } from '../../../core/Timer';
import { stage } from '../../../engine/Engine';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { FindControl } from '../../../game/systems/guidance/FindControl';
import { GuidancePause } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { GuidanceDataMgr, NewGameGuideStep as Stage } from '../../../state/GuidanceDataMgr';
import { UIMgr } from '../../../view/UIMgr';
import { ChapterBusiness } from '../../ChapterBusiness';
import { C1 } from '../C1';
import { PointAt } from './PointAt';

type Step = keyof typeof GuidanceStepDefine;

/** What the tutorial shows in each stage, and after how many seconds in which the player has not got on. */
const lessons: Partial<Record<Stage, readonly [step: Step, seconds: number]>> = {
    [Stage.BEGIN]: ['DOOR', 45],
    [Stage.BACK]: ['BACK', 20],
    [Stage.LEFT_FAR]: ['LEFT', 60],
    [Stage.COAT_HANDLER]: ['COAT_HANGER', 120],
    [Stage.TASK]: ['TASK', 0],
    [Stage.TIP]: ['TIP', 90],
};

/** Seconds between two looks at the player. */
const Beat = 0.25;

/** Seconds in which whoever has touched something still looks at what came of it. */
const Rest = 12;

/**
 * The tutorial in the bedroom. New players find their way themselves; it is shown only to who has not got on for a
 * good while, and steps aside at any touch, which goes where it was aimed. What it explains comes when it matters.
 */
export class NewcomerBusiness extends ChapterBusiness {
    private _stage = Stage.BEGIN;
    private _sinceProgress = 0;
    private _sinceTouch = 0;
    private _isShown = false;
    private _watch?: Timer;

    override OnEnable() {
        this.OnEvent('GUIDANCE_STEP_COMPLETED', this.OnStepCompleted);
        this.OnEvent('GUIDANCE_COMPLETED', this.OnCompleted);
        this.OnEvent('C1_PROGRESS_CHANGED', this.Restart);
        this.OnEvent('ITEMS_CHANGED', this.Restart);
        UIMgr.Instance.Root.On('touch-start', this.OnTouch, this, true);
        this._watch = this.Timer.AddLooperTimer(Beat * 1000, this.Look, this);
        this.Restart();
    }

    override OnDisable() {
        UIMgr.Instance.Root.OffOwner(this);
        this._watch?.Cancel();
    }

    private Look() {
        const { NewGameStep } = GuidanceDataMgr.Instance;
        if (this._stage !== NewGameStep) this.Restart();
        this._stage = NewGameStep;
        this._sinceProgress += Beat;
        this._sinceTouch += Beat;
        const [step, patience] = lessons[NewGameStep] ?? [];
        if (!step || patience === undefined || this._isShown) return;
        if (this._sinceProgress < patience || this._sinceTouch < Math.min(patience, Rest) || !IsInReach(step)) return;
        this._isShown = true;
        PointAt(step);
    }

    private Restart() {
        this._sinceProgress = 0;
        this._isShown = false;
    }

    private OnTouch(event: TouchEvent) {
        this._sinceTouch = 0;
        if (!this._isShown || this._stage >= Stage.TASK) return;
        GuidancePause(GuidanceDefine.NEW_GAME);
        event.PassThrough = true;
        this.Restart();
    }

    private OnStepCompleted(tutorial: number, step: number) {
        if (tutorial !== GuidanceDefine.NEW_GAME) return;
        const guidance = GuidanceDataMgr.Instance;
        if (step === GuidanceStepDefine.TASK) {
            C1.Raise('TargetExpand', false);
            return;
        }
        // Each of the others waits for its own moment.
        GuidancePause(GuidanceDefine.NEW_GAME);
        if (step === GuidanceStepDefine.TASK_DETAILS) {
            guidance.NewGameStepSetup(Stage.TIP);
            C1.Raise('TARGET_FOLD');
        } else if (step === GuidanceStepDefine.TIP) {
            guidance.NewGameStepSetup(Stage.IDOL);
        }
    }

    private OnCompleted(tutorial: number) {
        if (tutorial === GuidanceDefine.NEW_GAME) GuidanceDataMgr.Instance.NewGameStepForceSetup(Stage.END);
    }
}

/** Nobody is shown what lies behind something else at the moment. */
function IsInReach(step: Step) {
    const control = FindControl(GuidanceStepDefine[step]);
    return control !== undefined && stage.Pointer.Reaches(control);
}
