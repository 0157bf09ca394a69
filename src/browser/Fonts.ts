import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { host } from '../engine/Engine';
import type { TextRun } from '../engine/text/Layout';
import { SceneKeys } from '../view/SceneKeys';
import { AssetsPlace } from './AssetsPlace';

/** Milliseconds for which a text stays unseen: after that, boxes in place of some characters are better than nothing. */
const Patience = 2000;

/** Milliseconds after which a new scene has all that it begins with, and the line is free. */
const Settled = 1000;

/** Each slice of the font comes in two weights. */
const Weights = 2;

/** How many slices a scene and the next one need; all from the end of the first chapter on. */
const slices: Readonly<Record<string, number>> = {
    [SceneKeys.UpdateScene]: 1,
    [SceneKeys.LoginScene]: 2,
    [SceneKeys.OpeningScene]: 3,
    [SceneKeys.Chapter1Scene]: 3,
};

/** Says which characters lie in which slice. */
let sheet: Promise<unknown> = Promise.resolve();

/** Runs that have waited for their slices to the end, also when one cannot be had. */
const awaited = new Set<string>();

/** A text has waited in vain: until something comes, all are drawn as well as it goes. */
let isSlow = false;

/** Brings the font of the title, and later what each scene leads to. */
export function LoadFonts() {
    const link = document.createElement('link');
    link.rel = 'stylesheet';
    link.href = `${AssetsPlace}/fonts/fonts.css`;
    sheet = new Promise((pass) => {
        link.onload = link.onerror = pass;
        document.head.append(link);
    });
    void sheet.then(() => load(1));
    FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_ADD_END, null, (scene) => {
        host.clock.After(Settled, () => load(slices[scene]));
    });
}

/** The sheet names the slices in the order in which a player needs them. */
function load(count = Number.POSITIVE_INFINITY) {
    void Promise.allSettled([...document.fonts].slice(0, count * Weights).map((face) => face.load()));
}

export function FontOf({ bold, serif, size }: TextRun) {
    return `${bold || serif ? 'bold' : 'normal'} ${size}px Evening, sans-serif`;
}

/**
 * Whether a text can be drawn now. What it lacks is on its way from then on, and `redraw` is called when it has come or
 * takes too long.
 */
export function HasFont(runs: readonly TextRun[], redraw: () => void) {
    const missing = runs.filter((run) => !isThere(run));
    if (!missing.length) return true;
    const giveUp = () => {
        isSlow = true;
        redraw();
    };
    const late = isSlow ? 0 : window.setTimeout(giveUp, Patience);
    void bring(missing).then(() => {
        window.clearTimeout(late);
        isSlow = false;
        redraw();
    });
    return isSlow;
}

function isThere(run: TextRun) {
    const font = FontOf(run);
    // Before the sheet has come, a browser takes the plain font for the right one.
    return (document.fonts.size > 0 && document.fonts.check(font, run.text)) || awaited.has(font + run.text);
}

async function bring(runs: readonly TextRun[]) {
    await sheet;
    await Promise.allSettled(runs.map((run) => document.fonts.load(FontOf(run), run.text)));
    for (const run of runs) awaited.add(FontOf(run) + run.text);
}
