import type { AsyncResult } from '../core/async/AsyncResult';

export interface SDKRecorderListener {
    /** Something came between: nothing is recorded any more. */
    onBroken(): void;
    /** `clip` is the platform's name for what was recorded. */
    onFilmed(clip: string): void;
}

/** Films the game's picture, so that players can show it around. */
export interface ISDKRecorder {
    /** Whether the player allows it. Who has refused before is led to the settings, and presses again. */
    Allow(): AsyncResult<boolean>;
    Start(longest: number): void;
    Stop(): void;
    /** What fails has its `Error` in words for the player. */
    Share(clip: string): AsyncResult<boolean>;
    /** Who hears of it; the one before hears no more. */
    Listen(listener: SDKRecorderListener): void;
}
