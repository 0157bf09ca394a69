import { AskHint, ButtonsInReach, Describe, FirstInReach, IsSeen, LookFor, ReadTexts } from '../devtools/Look';
import type { HeldClock } from './HeldClock';
import type { Screen } from './Screen';

/** What a test in a real browser may see; its clicks are real ones. */
export function LetLookOn(screen: Screen, clock: HeldClock | null) {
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

    const look = { IsSeen, LookFor, FirstInReach, ReadTexts, ButtonsInReach, Describe, AskHint, ToPage: screen.ToPage };
    const onlooker = { ...look, Pass, Await };
    Object.assign(window, { onlooker });
    return onlooker;
}

export type Onlooker = ReturnType<typeof LetLookOn>;
