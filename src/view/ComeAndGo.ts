import type { Async } from '../core/async/Async';
import type { DisplayNode, Point } from '../engine/DisplayNode';
import { host, stage } from '../engine/Engine';
import { ComeFrom, Guise, LeaveTo } from '../engine/Guise';
import { DesignWidth } from '../engine/Stage';
import { TransitionDataMgr } from './TransitionDataMgr';

/** What stands here was opened by a touch on something, and seems to lie in it. */
const layers: ReadonlySet<string> = new Set(['Near', 'Normal', 'Middle', 'High']);

/** Seconds. A close-up is gone sooner than it came: the player wants to go on. */
const GrowTime = 0.2;
const ShrinkTime = 0.13;
const PassTime = 0.25;
/** Milliseconds. */
const Moment = 300;

/** Raised at the stage's root when a window has opened: a screen, an app, or a part that has a way back of its own. */
export const WindowOpened = 'window-opened';

const origins = new WeakMap<DisplayNode, Point>();

/** The eye sees a screen that has just been shown when its pictures are there, or after a moment without them. */
export function ShowWhole(screen: DisplayNode, pictures: Async) {
    stage.Root.Emit(WindowOpened);
    if (pictures.IsCompleted) return Grow(screen);
    const unseen = Object.assign(new Guise(), { Opacity: 0 });
    screen.Guise = unseen;
    const show = () => {
        if (screen.Guise !== unseen) return;
        screen.Guise = null;
        Grow(screen);
    };
    pictures.On(show);
    host.clock.After(Moment, show);
}

/** It grows out of the thing that was touched. */
function Grow(screen: DisplayNode) {
    const at = layers.has(screen.Parent?.Name ?? '') ? stage.Pointer.JustTouched : null;
    origins.delete(screen);
    if (!at || TransitionDataMgr.Instance.IsTransitioning) return;
    origins.set(screen, at);
    ComeFrom(cardOf(screen), GrowTime, smallAt(at, 0.5));
    if (cardOf(screen) !== screen) ComeFrom(screen, GrowTime, { Opacity: 0 });
}

/** One that has just been hidden goes back where it came from. */
export function Shrink(screen: DisplayNode) {
    const at = origins.get(screen);
    if (!at || TransitionDataMgr.Instance.IsTransitioning) return;
    LeaveTo(screen, ShrinkTime, cardOf(screen) === screen ? smallAt(at, 0.7) : { Opacity: 0 });
}

/** Where a card stands before a veil, the veil keeps its place. */
function cardOf(screen: DisplayNode) {
    return screen.Children.find(({ Name }) => Name === 'Dialog') ?? screen;
}

function smallAt({ x, y }: Point, scale: number) {
    return { X: x * (1 - scale), Y: y * (1 - scale), Scale: scale, Opacity: 0 };
}

/** The player turns: the wall before leaves on one side while the next comes from the other. `step`: 1 to the right. */
export function PassWalls(before: DisplayNode, now: DisplayNode, step: number) {
    LeaveTo(before, PassTime, { X: -step * DesignWidth }, 'quadOut');
    ComeFrom(now, PassTime, { X: step * DesignWidth }, 'quadOut');
}
