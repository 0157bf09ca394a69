import { StartGame } from '../app/StartGame';
import { StartEngine } from '../engine/Engine';
import { BrowserHost } from './BrowserHost';
import { IsClosedPage, ShowClosedPage } from './ClosedPage';
import { RunFrames } from './Frames';
import { Screen } from './Screen';

/**
 * Starts the game in its place on the page. `?drawing=…` shows a drawing alone, `?overlays` calls all that may appear
 * over a scene, `?play` lets a test look on.
 */
async function start(place: HTMLElement) {
    const wishes = new URLSearchParams(location.search);
    const host = new BrowserHost();
    const drawing = wishes.get('drawing');
    const [screen] = await Promise.all([
        Screen.Open(place, host.pictures),
        document.fonts.load('30px Evening', '几何少女'),
    ]);
    if (drawing) {
        StartEngine(host);
        const { ShowDrawing } = await import('./ShowDrawing');
        ShowDrawing(drawing);
    } else {
        StartGame(host);
        if (wishes.has('overlays')) (await import('../devtools/OverlayDesk')).OpenOverlayDesk();
    }
    if (wishes.has('play')) (await import('./Onlooker')).LetLookOn(screen);
    RunFrames(() => screen.Draw());
}

const place = document.getElementById('game');
if (place && IsClosedPage()) ShowClosedPage(place);
else if (place) void start(place);
