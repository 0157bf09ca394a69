import { type Clock, Guard } from './Clock';
import type { Tween } from './Tween';

/** All tweens that run; the stage moves them on once a frame. */
export class Tweens {
    private readonly _running = new Map<Tween, number>();

    constructor(private readonly _clock: Clock) {}

    Update(seconds: number) {
        for (const [tween, start] of [...this._running]) {
            // One that started within this frame has not lived through the frame's time.
            const lived = Math.min(seconds, (this._clock.Elapsed - start) / 1000);
            if (this._running.has(tween)) Guard('tween', () => tween.Update(lived));
            if (!tween.IsRunning) this._running.delete(tween);
        }
    }

    /** Called by a tween that starts. */
    Add(tween: Tween) {
        this._running.set(tween, this._clock.Elapsed);
    }

    /** Stops all tweens of a node, or of whatever else they move. */
    StopAll(target: object) {
        for (const tween of this._running.keys()) if (tween.Target === target) tween.Stop();
    }
}
