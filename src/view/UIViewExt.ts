import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import type { Timer } from '../core/time/Timer';
import { TimerMgr } from '../core/time/TimerMgr';
import { TransitionDataMgr } from './TransitionDataMgr';
import { UIView } from './UIView';

/** How long after a fade the screen begins. */
const Pause = 200;

/** A screen that begins only when no fade is running: a dialogue must not speak behind a veil. */
export class UIViewExt extends UIView {
    private _holdsInput = false;
    private _pause?: Timer;

    override Show(data: unknown) {
        super.Show(data);
        EventSingle.Instance.On(EventDefine.TRANSITION_END, this, this.OnFadeEnded);
        if (TransitionDataMgr.Instance.IsTransitioning) {
            this._holdsInput = true;
            this.Context.UI.BlockInput.Block();
            this.Tell('OnTransitioning');
        } else {
            this.Tell('OnTransitionEnd');
        }
    }

    override Hide() {
        super.Hide();
        EventSingle.Instance.Off(EventDefine.TRANSITION_END, this, this.OnFadeEnded);
        this._pause?.Cancel();
        this._pause = undefined;
        this.ReleaseInput();
    }

    private OnFadeEnded() {
        if (this._pause || !this._holdsInput) return;
        this._pause = TimerMgr.Instance.AddDelayTimer(Pause, () => {
            this._pause = undefined;
            this.ReleaseInput();
            this.Tell('OnTransitionEnd');
        });
    }

    private ReleaseInput() {
        if (this._holdsInput) this.Context.UI.BlockInput.Unblock();
        this._holdsInput = false;
    }

    private Tell(hook: 'OnTransitioning' | 'OnTransitionEnd') {
        for (const controller of this._controllers) this.Guard(controller, hook, () => controller[hook]?.());
    }
}
