import type { AsyncGroup } from '../core/async/AsyncGroup';

/** The moments in a screen's life. A controller has a method for those that matter to it. */
export interface CtrlHooks {
    /** Before each showing: the screen waits for all that is added to `group`. */
    OnPreShow?(group: AsyncGroup, data: unknown): void;
    /** `data` is what the screen was opened with. The same controller is shown again and again. */
    OnShow?(data: unknown): void;
    /** Shown while a fade runs: the screen should keep still until `OnTransitionEnd`. */
    OnTransitioning?(): void;
    /** No fade is running, or it has ended 200 ms ago. */
    OnTransitionEnd?(): void;
    /** Each frame while the screen is open; `dt` in seconds. */
    OnUpdate?(dt: number): void;
    OnLateUpdate?(dt: number): void;
    OnHide?(): void;
}
