import { StartGame } from '../app/StartGame';
import { StartEngine } from '../engine/Engine';
import { BrowserHost } from './BrowserHost';
import { IsClosedPage, ShowClosedPage } from './ClosedPage';
import { RunFrames } from './Frames';
import { Screen } from './Screen';

/**
 * Starts the game in its place on the page. `?drawing=…` shows a drawing alone, `?overlays` calls all that may appear
 * over a scene, `?play` lets a test look on, and `?play=held` gives it the clock too.
 */
async function start(place: HTMLElement) {
    const wishes = new URLSearchParams(location.search);
    const host = new BrowserHost();
    let screen: Screen | null = null;
    const clock = wishes.get('play') === 'held' ? new (await import('./HeldClock')).HeldClock(host) : null;
    const drawing = wishes.get('drawing');
    if (drawing) {
        StartEngine(host);
        const { ShowDrawing } = await import('./ShowDrawing');
        ShowDrawing(drawing);
    } else {
        // The game loads its tables while the browser gets ready to draw.
        StartGame(host);
        if (wishes.has('overlays')) (await import('../devtools/OverlayDesk')).OpenOverlayDesk();
    }
    if (clock) clock.AwaitCode();
    else RunFrames(() => screen?.Draw());
    const fonts = ['normal', 'bold'].map((weight) => document.fonts.load(`${weight} 30px Evening`, '开始游戏'));
    // Words in a plain font are better than no picture.
    const [opened] = await Promise.all([Screen.Open(place, host.pictures), Promise.allSettled(fonts)]);
    screen = opened;
    host.typing.Over(place, opened);
    host.films.Over(place, opened);
    if (wishes.has('play')) (await import('./Onlooker')).LetLookOn(opened, host.pictures, clock);
}

const place = document.getElementById('game');
if (place && IsClosedPage()) ShowClosedPage(place);
else if (place) void start(place);
