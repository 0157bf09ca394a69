import type { TipDefine } from '#numbers';
import { BaseBusiness } from '../../../core/BaseBusiness';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Log } from '../../../core/Log';
import { Platform } from '../../../core/Platform';
import { GuidanceStepTableRepository, GuidanceTableRepository } from '../../../data/tables/GuidanceTables';
import { UIKeys } from '../../../view/UIKeys';
import type { GuidanceContinueIntent, GuidanceIntent } from './Guidance';
import type { GuidanceDefine, GuidanceStepDefine } from './GuidanceDefine';
import type { GuidanceViewIntent } from './GuidanceView';

/**
 * Runs one tutorial at a time. Each chapter's scene has this business. What a tutorial has reached ends with the
 * scene: the rooms start it again where `GuidanceDataMgr` says.
 */
export class GuidanceBusiness extends BaseBusiness {
    private _id?: GuidanceDefine;
    /** What follows the current step. */
    private _steps: readonly GuidanceStepDefine[] = [];
    private _step?: GuidanceStepDefine;
    private _pause = false;
    private _shown?: GuidanceViewIntent;

    override OnEnable() {
        this.Listen(EventDefine.GUIDANCE_OPEN, this.OnOpen);
        this.Listen(EventDefine.GUIDANCE_NEXT, this.OnNext);
        this.Listen(EventDefine.GUIDANCE_PAUSE, this.OnPause);
    }

    override OnDisable() {
        this.Clear();
        this.Close();
    }

    private OnOpen({ Id, Step, OutTip, CloseKeys = [] }: GuidanceIntent) {
        if (this._id !== undefined && this._id > Id) return;
        this._pause = false;
        if (this._id !== Id) {
            this.Clear();
            this._id = Id;
            this._steps = StepsOf(Id);
        }
        if (Step === undefined || Step !== this._step) {
            const index = Step === undefined ? 0 : this._steps.indexOf(Step);
            if (!this._steps[index]) {
                // What another tutorial has shown must not stay without it.
                if (this._step === undefined) this.Close();
                return;
            }
            this._step = this._steps[index];
            this._steps = this._steps.slice(index + 1);
        }
        for (const key of CloseKeys) this.Context.UI.CloseAll(key);
        this.Show(OutTip);
    }

    private OnNext({ Step, OutTip }: GuidanceContinueIntent) {
        const id = this._id;
        if (id === undefined || Step !== this._step) return;
        this._pause = false;
        EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_STEP_COMPLETED, id, Step);
        // Who heard it may have started something else.
        if (this._id !== id || this._step !== Step) return;
        const [next, ...rest] = this._steps;
        if (next) {
            this._step = next;
            this._steps = rest;
            this.Show(OutTip);
        } else {
            this.Clear();
            this.Close();
            EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_COMPLETED, id);
        }
    }

    private OnPause(id: GuidanceDefine) {
        if (id !== this._id) return;
        this._pause = true;
        this.Close();
    }

    private Clear() {
        this._id = undefined;
        this._steps = [];
        this._step = undefined;
        this._pause = false;
    }

    private Show(Tip?: TipDefine) {
        if (this._pause || this._step === undefined) return;
        const StepTable = GuidanceStepTableRepository.Instance.GetByPk(this._step);
        if (!StepTable) {
            Log.Error(`the tutorial's step ${this._step} is in no table`);
            return;
        }
        const intent: GuidanceViewIntent = { StepTable, Tip, Layer: StepTable.Layer };
        this._shown = intent;
        const { UI } = this.Context;
        if (UI.IsOpened(UIKeys.GuidanceView)) {
            EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_VIEW_UPDATE, intent);
            return;
        }
        // While the screen was on its way, the tutorial may have gone on.
        UI.OpenAsync(UIKeys.GuidanceView, intent, intent.Layer)?.On(() => {
            if (this._shown && this._shown !== intent) {
                EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_VIEW_UPDATE, this._shown);
            }
        });
    }

    private Close() {
        if (!this._shown) return;
        this._shown = undefined;
        this.Context.UI.Close(UIKeys.GuidanceView);
    }
}

/** The desktop shell has no hearts, and so no steps that explain them. */
function StepsOf(id: GuidanceDefine): readonly GuidanceStepDefine[] {
    const steps = GuidanceTableRepository.Instance.GetByPk(id)?.Steps ?? [];
    if (!Platform.IsSteam) return steps;
    return steps.filter((step) => GuidanceStepTableRepository.Instance.GetByPk(step)?.SteamEnable);
}
