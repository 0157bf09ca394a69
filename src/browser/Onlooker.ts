import { IsSeen, LookFor, ReadTexts } from '../devtools/Look';
import { host, stage } from '../engine/Engine';
import type { Screen } from './Screen';

/** What a test in a real browser may see; its clicks are real ones. */
export function LetLookOn(screen: Screen) {
    const onlooker = { IsSeen, LookFor, ReadTexts, ToPage: screen.ToPage, Elapsed: () => host.clock.Elapsed, stage };
    Object.assign(window, { onlooker });
    return onlooker;
}

export type Onlooker = ReturnType<typeof LetLookOn>;
