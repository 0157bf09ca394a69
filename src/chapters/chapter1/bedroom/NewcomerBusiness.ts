import type { Timer } from '../../../core/time/Timer';
import { stage } from '../../../engine/Engine';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { FindControl } from '../../../game/systems/guidance/FindControl';
import { GuidanceContinue, GuidancePause } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep as Stage } from '../../../state/GuidanceDataMgr';
import { UIMgr } from '../../../view/UIMgr';
import { ChapterBusiness } from '../../ChapterBusiness';
import { C1 } from '../C1';
import { PointAt } from './PointAt';

interface Lesson {
    readonly step: keyof typeof GuidanceStepDefine;
    /** Seconds in which the player has not got on. */
    readonly after: number;
    /** It is read before anything else; the others step aside at any touch. */
    readonly isCard?: boolean;
}

const bedroom: Partial<Record<Stage, Lesson>> = {
    [Stage.BEGIN]: { step: 'DOOR', after: 45 },
    [Stage.BACK]: { step: 'BACK', after: 20 },
    [Stage.LEFT_FAR]: { step: 'LEFT', after: 60 },
    [Stage.COAT_HANDLER]: { step: 'COAT_HANGER', after: 120 },
    [Stage.TASK]: { step: 'TASK', after: 0, isCard: true },
    [Stage.TIP]: { step: 'TIP', after: 90 },
};

/** Sooner, for there is nothing else to do. */
const corridor: Partial<Record<CorridorGuideStep, Lesson>> = {
    [CorridorGuideStep.PHONE]: { step: 'PHONE_ENTRY', after: 8 },
    [CorridorGuideStep.MAP]: { step: 'MAP_ENTRY', after: 8 },
};

/** Seconds between two looks at the player. */
const Beat = 0.25;

/** Seconds in which whoever has touched something still looks at what came of it. */
const Rest = 12;

/**
 * The tutorial in the bedroom and outside its door. New players find their way themselves; it is shown only to who has
 * not got on for a good while, and steps aside at any touch, which goes where it was aimed.
 */
export class NewcomerBusiness extends ChapterBusiness {
    private _lesson?: Lesson;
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
        const { NewGameStep, CorridorStep } = GuidanceDataMgr.Instance;
        const lesson = bedroom[NewGameStep] ?? corridor[CorridorStep];
        if (this._lesson !== lesson) this.Restart();
        this._lesson = lesson;
        this._sinceProgress += Beat;
        this._sinceTouch += Beat;
        if (!lesson || this._isShown) return;
        const { step, after } = lesson;
        if (this._sinceProgress < after || this._sinceTouch < Math.min(after, Rest) || !IsInReach(step)) return;
        this._isShown = true;
        PointAt(step, this.Tutorial);
    }

    private get Tutorial() {
        const isOutside = GuidanceDataMgr.Instance.NewGameStep === Stage.END;
        return isOutside ? GuidanceDefine.CORRIDOR : GuidanceDefine.NEW_GAME;
    }

    private Restart() {
        this._sinceProgress = 0;
        this._isShown = false;
    }

    private OnTouch(event: TouchEvent) {
        this._sinceTouch = 0;
        if (!this._isShown || this._lesson?.isCard) return;
        if (this._lesson?.step === 'TIP') GuidanceContinue({ Step: GuidanceStepDefine.TIP });
        else GuidancePause(this.Tutorial);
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
function IsInReach(step: Lesson['step']) {
    const control = FindControl(GuidanceStepDefine[step]);
    return control !== undefined && stage.Pointer.Reaches(control);
}
