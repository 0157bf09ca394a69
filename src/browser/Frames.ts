import { host, stage } from '../engine/Engine';

/** Some screens show 144 frames a second; the game is content with about 60. */
const Shortest = 1000 / 61 - 2;

/** Runs the stage with the browser's frames, and lets it stand still while the page is hidden. */
export function RunFrames(draw: () => void) {
    let last = performance.now();
    let hiddenAt = Date.now();
    let next = 0;

    const frame = (now: number) => {
        next = requestAnimationFrame(frame);
        const passed = now - last;
        if (passed < Shortest) return;
        last = now;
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
            hiddenAt = Date.now();
            stage.Pointer.CancelAll();
            host.system.events.Emit('hide');
        } else {
            host.clock.Now += Date.now() - hiddenAt;
            host.system.events.Emit('show');
            run();
        }
    });
    if (!document.hidden) run();
}
