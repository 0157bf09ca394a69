import { AskHint, ButtonsInReach, Describe, FirstInReach, IsSeen, LookFor, ReadTexts } from '../devtools/Look';
import { stage } from '../engine/Engine';
import { ResProxy } from '../res/ResProxy';
import type { HeldClock } from './HeldClock';
import type { Painter } from './Painter';
import type { Screen } from './Screen';

/** What a test in a real browser may see; its clicks are real ones. */
export function LetLookOn(screen: Screen, painter: Painter, clock: HeldClock | null) {
    /** Lets the game run for so many of its seconds, and shows where it has come to. */
    const Pass = async (seconds: number) => {
        await clock?.Pass(seconds);
        screen.Draw();
    };

    /** Answers with the page's time at the first frame in which a part is seen. */
    const Await = (part: string) =>
        new Promise<number>((seen) => {
            const look = () => (IsSeen(part) ? seen(performance.now()) : requestAnimationFrame(look));
            // After the frame has been drawn.
            requestAnimationFrame(look);
        });

    const nextFrame = () => new Promise((drawn) => requestAnimationFrame(drawn));

    /** Shows one drawing after the other and keeps them all, as a room does; answers with the bytes of all pictures. */
    const PassBy = async (drawings: readonly string[]) => {
        const res = new ResProxy();
        for (const drawing of drawings) {
            const load = res.LoadPrefabAsync(drawing);
            while (!load.IsCompleted) await nextFrame();
            const node = load.GetResult();
            if (!node) continue;
            stage.Root.Add(node);
            for (let frame = 0; frame < 3; frame++) await nextFrame();
            node.Active = false;
        }
        return painter.Memory;
    };

    const look = { IsSeen, LookFor, FirstInReach, ReadTexts, ButtonsInReach, Describe, AskHint, ToPage: screen.ToPage };
    const onlooker = { ...look, Pass, Await, PassBy };
    Object.assign(window, { onlooker });
    return onlooker;
}

export type Onlooker = ReturnType<typeof LetLookOn>;
