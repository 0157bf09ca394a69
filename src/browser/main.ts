import { StartEngine } from '../engine/Engine';
import { BrowserHost } from './BrowserHost';
import { IsClosedPage, ShowClosedPage } from './ClosedPage';
import { RunFrames } from './Frames';
import { Screen } from './Screen';
import { ShowDrawing } from './ShowDrawing';

async function start(place: HTMLElement) {
    const host = new BrowserHost();
    StartEngine(host);
    const screen = new Screen(place, host.pictures);
    await screen.Open();
    RunFrames(() => screen.Draw());
    const drawing = new URLSearchParams(location.search).get('drawing');
    if (drawing) ShowDrawing(drawing);
}

const place = document.getElementById('game');
if (place && IsClosedPage()) ShowClosedPage(place);
else if (place) void start(place);
