import { host, stage } from '../engine/Engine';

/** Milliseconds: a screen with more than 100 frames a second shows every second or third, evenly. */
const Shortest = 9.5;

/** Runs the stage with the browser's frames, and lets it stand still while the page is hidden. */
export function RunFrames(draw: () => void) {
    let last = performance.now();
    let next = 0;

    const frame = (now: number) => {
        next = requestAnimationFrame(frame);
        const passed = now - last;
        if (passed < Shortest) return;
        last = now;
        // The device's clock may be set right while the game runs.
        host.clock.Now = Date.now() - passed;
        stage.Frame(passed / 1000);
        draw();
    };

    const run = () => {
        last = performance.now();
        next = requestAnimationFrame(frame);
    };

    document.addEventListener('visibilitychange', () => {
        if (document.hidden) {
            cancelAnimationFrame(next);
            stage.Pointer.CancelAll();
            host.system.events.Emit('hide');
        } else {
            host.clock.Now = Date.now();
            host.system.events.Emit('show');
            run();
        }
    });
    if (!document.hidden) run();
}
