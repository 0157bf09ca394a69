import { Async } from '../../core/async/Async';
import { AsyncGroup } from '../../core/async/AsyncGroup';
import { Tween } from '../../engine/Tween';
import type { UIKey } from '../../view/UIKey';
import type { UIProxy } from '../../view/UIProxy';

/** Units from a wall to the next on the strip, and units a second. */
const Distance = 1680;
const Speed = 6000;

/**
 * Walls that stand side by side, from left to right, pass the player like a strip: from the first to the last, or back.
 * In the end only the wall that was meant is open; when it could not be opened, only the one before.
 */
export function SlideFars(ui: UIProxy, strip: readonly UIKey[], toTheRight: boolean) {
    const slide = new Async();
    const walls = toTheRight ? strip : strip.toReversed();
    const way = (walls.length - 1) * Distance;
    const place = (passed: number) => {
        for (const [i, wall] of walls.entries()) {
            const node = ui.GetOpenedNode(wall);
            if (node) node.X = (toTheRight ? 1 : -1) * (i * Distance - passed);
        }
    };
    const end = () => {
        place(way);
        const [start, target] = [walls[0], walls.at(-1)];
        const stays = target && ui.IsOpened(target) ? target : start;
        for (const wall of walls) {
            const node = ui.GetOpenedNode(wall);
            if (node) node.X = 0;
            if (wall !== stays) ui.Close(wall);
        }
        if (stays !== target) slide.Error = new Error(`${target?.name} cannot be reached`);
        slide.Completed();
    };
    const opening = new AsyncGroup();
    for (const wall of walls) {
        // Each waits beside the screen until all are there.
        if (!ui.IsOpened(wall)) opening.AddAsync(ui.OpenAsync(wall)?.On(() => place(0)));
    }
    opening.On(() =>
        new Tween(slide)
            .Run(way / Speed, (part) => place(part * way))
            .Call(end)
            .Start(),
    );
    opening.End();
    return slide;
}
