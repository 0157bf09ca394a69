import { Singleton } from '../core/Singleton';

/** Knows whether a fade or a slide between walls is running. */
export class TransitionDataMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(TransitionDataMgr);
    }

    IsTransitioning = false;
    /** Whether a fade runs: another one would not be heard, but the screen may be changed without one. */
    InShady = false;
}
