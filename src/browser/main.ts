import 'pixi.js/unsafe-eval';
import { StartGame } from '../app/StartGame';
import { StartEngine } from '../engine/Engine';
import { BrowserHost } from './BrowserHost';
import { IsClosedPage, ShowClosedPage } from './ClosedPage';
import { AwaitTitle, EndDusk } from './Dusk';
import { LoadFonts } from './Fonts';
import { RunFrames } from './Frames';
import { Screen } from './Screen';
import { SetTrouble } from './Trouble';

/**
 * Starts the game in its place on the page. `?play` lets a test look on, and `?play=held` gives it the clock too. For
 * developers `?drawing=…` shows a drawing alone, and `?overlays` calls all that may appear over a scene.
 */
async function start(place: HTMLElement) {
    const wishes = new URLSearchParams(location.search);
    const host = new BrowserHost();
    let screen: Screen | null = null;
    const clock = wishes.get('play') === 'held' ? new (await import('./HeldClock')).HeldClock(host) : null;
    // These words are known when the page is built: a released one has nothing behind them.
    const isForDevelopers = import.meta.env.DEV || import.meta.env.VITE_PANEL;
    const drawing = isForDevelopers && wishes.get('drawing');
    let title = Promise.resolve();
    if (drawing) {
        StartEngine(host);
        void (await import('../devtools/ShowDrawing')).ShowDrawing(drawing);
    } else {
        // The game loads its tables while the browser gets ready to draw.
        StartGame(host);
        title = AwaitTitle();
    }
    if (isForDevelopers && !drawing) {
        if (wishes.has('overlays')) (await import('../devtools/OverlayDesk')).OpenOverlayDesk();
        if (!wishes.has('play') || wishes.has('panel')) (await import('../devtools/cheat/Panel')).BringPanel();
    }
    if (clock) clock.AwaitCode();
    else RunFrames(() => screen?.Draw());
    LoadFonts();
    const opened = await Screen.Open(place, host.pictures);
    screen = opened;
    host.overlay.Open(place, opened.ToPage);
    void title.then(() => EndDusk(place));
    if (wishes.has('play')) (await import('./Onlooker')).LetLookOn(opened, clock);
}

SetTrouble('waiting', false);
const place = document.getElementById('game');
if (place && IsClosedPage()) {
    ShowClosedPage(place);
    void EndDusk(place);
} else if (place) {
    start(place).catch((error) => {
        console.error('The game cannot be shown:', error);
        SetTrouble('picture', true);
    });
}
