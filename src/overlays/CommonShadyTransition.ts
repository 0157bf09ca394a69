import type { CommonShadyTransitionModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';
import { ToError } from '../core/ToError';
import { Tween } from '../engine/Tween';
import { DefineView } from '../view/DefineView';
import type { ShadyTransitionIntent } from '../view/ShadyTransition';
import { TransitionDataMgr } from '../view/TransitionDataMgr';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** Fades to dark, lets the asker change what lies behind, waits for it, and fades back. */
export class CommonShadyTransitionCtrl extends UIBaseCtrl<CommonShadyTransitionModel> {
    OnShow(intent: ShadyTransitionIntent = {}) {
        const duration = intent.duration && intent.duration > 0 ? intent.duration : 1000;
        const quarter = duration / 4000;
        const { DarkOpacity: dark } = this.ViewModel;
        EventSingle.Instance.Dispatch(EventDefine.TRANSITION_START);
        dark.Opacity = 0;
        const brighten = new Tween(dark)
            .Delay(quarter * 2)
            .To(quarter, { Opacity: 0 })
            .Call(() => this.End(intent));
        new Tween(dark)
            .To(quarter, { Opacity: 255 })
            .Call(() => {
                const change = Try('ready', () => intent.onReady?.call(intent.thisArg));
                if (change) change.On(() => brighten.Start());
                else brighten.Start();
            })
            .Start();
    }

    OnHide() {
        TransitionDataMgr.Instance.InShady = false;
        EventSingle.Instance.Dispatch(EventDefine.TRANSITION_END);
    }

    private End({ onCompleted, thisArg, eventId, eventArgs = [] }: ShadyTransitionIntent) {
        Try('completed', () => onCompleted?.call(thisArg));
        if (eventId !== undefined) EventSingle.Instance.Dispatch(eventId, ...eventArgs);
        this.Close();
    }
}

/** Whatever goes wrong in the dark, it becomes light again. */
function Try<T>(step: string, run: () => T) {
    try {
        return run();
    } catch (thrown) {
        const { message, stack } = ToError(thrown);
        Log.Error(`Shady ${step} error: ${message}\nstack: ${stack}`);
        return undefined;
    }
}

export const CommonShadyTransition = DefineView(UIKeys.CommonShadyTransition, CommonShadyTransitionCtrl);
