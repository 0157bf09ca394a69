import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { SceneKeys } from '../view/SceneKeys';
import { SceneMgr } from '../view/SceneMgr';

/** Milliseconds in which the game appears. */
const Rise = 700;

/** Frames in which even a weak phone gets its first picture done; the rise would jump over that time. */
const Calm = 5;

/** The first screen that stays: what the game shows before the title only passes by. */
export function AwaitTitle() {
    return new Promise<void>((stands) => {
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.UI_OPENED, null, () => {
            if (SceneMgr.Instance.FocusScene === SceneKeys.LoginScene) stands();
        });
    });
}

/** The page itself shows the title's lantern while the code is on its way. What is in `place` now appears over it. */
export async function EndDusk(place: HTMLElement) {
    for (let frame = 0; frame < Calm; frame++) await new Promise((drawn) => requestAnimationFrame(drawn));
    const rise = place.animate({ opacity: [0, 1] }, { duration: Rise, fill: 'forwards' });
    await rise.finished;
    document.getElementById('dusk')?.remove();
    rise.cancel();
}
