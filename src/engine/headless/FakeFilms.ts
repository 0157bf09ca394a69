import type { Clock, Pending } from '../Clock';
import type { DisplayNode } from '../DisplayNode';
import type { Film, FilmNews, FilmPort } from '../Host';

/** Every film is there at once and lasts `Duration`; one whose address says "lost" cannot be had. */
export class FakeFilms implements FilmPort {
    Duration = 5;

    constructor(private readonly _clock: Clock) {}

    Open(url: string, _over: DisplayNode, tell: (news: FilmNews) => void): Film {
        const clock = this._clock;
        const duration = this.Duration;
        let end: Pending | null = null;
        let open = true;
        const say = (news: FilmNews) => {
            if (open) tell(news);
        };
        const halt = () => {
            end?.Cancel();
            end = null;
        };
        clock.After(0, () => {
            if (url.includes('lost')) return say('error');
            say('meta-loaded');
            say('ready-to-play');
        });
        return {
            time: 0,
            duration,
            volume: 1,
            Play: () => {
                halt();
                end = clock.After(duration * 1000, () => say('completed'));
                say('playing');
            },
            Pause: () => {
                halt();
                say('paused');
            },
            Stop: () => {
                halt();
                say('stopped');
            },
            Close: () => {
                halt();
                open = false;
            },
        };
    }
}
