import { IsSeen, LookFor, ReadTexts } from '../devtools/Look';
import { stage } from '../engine/Engine';
import type { Screen } from './Screen';

/** What a test in a real browser may see; its clicks are real ones. */
export function LetLookOn(screen: Screen) {
    /** Answers with the page's time at the first frame in which a part is seen. */
    const Await = (part: string) =>
        new Promise<number>((seen) => {
            const look = () => (IsSeen(part) ? seen(performance.now()) : requestAnimationFrame(look));
            // After the frame has been drawn.
            requestAnimationFrame(look);
        });

    /** Script time of so many frames, in milliseconds each. */
    const TimeFrames = (count: number) =>
        Array.from({ length: count }, () => {
            const began = performance.now();
            stage.Frame(1 / 60);
            screen.Draw();
            return performance.now() - began;
        });

    const onlooker = { IsSeen, LookFor, ReadTexts, ToPage: screen.ToPage, Await, TimeFrames };
    Object.assign(window, { onlooker });
    return onlooker;
}

export type Onlooker = ReturnType<typeof LetLookOn>;
