import { Clips } from '../../engine/clips/Clips';
import { KGUIEvent } from '../KGUIEvent';

/**
 * The movements of a screen. Its node raises `EventFinished` with the clip's name when one has played to its end,
 * and `EventStop` when one is stopped before.
 */
export class UIAnimation<Clip extends string = string> extends Clips<Clip> {
    static readonly EventFinished = 'clip-finished';
    static readonly EventStop = 'clip-stopped';

    readonly FrameEventListener = new KGUIEvent<[value: unknown]>();

    /** For whoever wants to tell the listeners of a moment within a clip. */
    OnFrameEvent(value: unknown) {
        this.FrameEventListener.dispatch(value);
    }

    override Stop() {
        const clip = this.Current;
        super.Stop();
        if (clip) this.Node.Emit(UIAnimation.EventStop, clip);
    }
}
