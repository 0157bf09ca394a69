import type { DisplayNode, Point } from '../engine/DisplayNode';
import { stage } from '../engine/Engine';
import { isInPolygon } from '../engine/Polygon';
import { Text } from '../engine/text/Text';
import { HintMgr } from '../game/systems/hints/HintMgr';
import { AppDataMgr } from '../state/AppDataMgr';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep } from '../state/GuidanceDataMgr';
import { SceneKeys } from '../view/SceneKeys';
import { UIPanel } from '../view/UIPanel';
import { UIDiggingHole } from '../widgets/pictures/UIDiggingHole';

/** What a player would say of a part: where to touch it, or why that is not possible. */
export type Seen = { at: Point; why?: undefined } | { at?: undefined; why: string };

/** Nobody presses what is fainter: it is dimmed because it does nothing, or it is still coming. */
const Awake = 0.45;

/**
 * Looks for a part by its name, or by "Screen/Part" where several bear one name, and for a place on it that a
 * finger reaches. The front-most part of that name counts.
 */
export function LookFor(name: string): Seen {
    const parts = partsCalled(name);
    if (!parts.length) return { why: `there is no ${name}` };
    const shown = parts.filter(isSeen);
    const part = shown.at(-1);
    if (!part) return { why: `${name} is hidden` };
    if (strengthOf(part) < Awake) return { why: `${name} looks asleep` };
    let cover = '';
    for (const at of placesOn(part)) {
        const touched = [...touchedAt(at)];
        const hears = touched.some(
            ({ target, listener }) => (listener.IsInside(part) || part.IsInside(listener)) && touches(target, part),
        );
        if (hears) return { at };
        const [found] = touched;
        cover ||= found ? found.target.Name || `a part of ${found.listener.Name}` : 'nothing that listens';
    }
    return { why: `${name} is covered by ${cover}` };
}

/** The first of these parts that a finger would reach. */
export function FirstInReach(names: readonly string[]) {
    const shown = new Set<string>();
    gatherNames(stage.Root, shown);
    return names.find((name) => shown.has(name.replace(/.*\//, '')) && LookFor(name).at);
}

function gatherNames(branch: DisplayNode, names: Set<string>) {
    if (!branch.Active) return;
    names.add(branch.Name);
    for (const child of branch.Children) gatherNames(child, names);
}

/** Whether the player sees a part of that name. */
export function IsSeen(name: string) {
    return partsCalled(name).some(isSeen);
}

/** All that can be read now, from the back to the front; or only what stands on a part. */
export function ReadTexts(part?: string) {
    const texts: string[] = [];
    const roots = part ? partsCalled(part).filter(isSeen).slice(-1) : [stage.Root];
    for (const node of roots.flatMap((root) => root.Branch())) {
        const text = node.GetComponent(Text);
        if (!text?.Enabled || !isSeen(node)) continue;
        const words = text.Layout.runs.map((run) => run.text).join('');
        if (words.trim()) texts.push(words);
    }
    return texts;
}

/** The names of all that a finger could press or pull now; a screen or a veil that only stops touches is none. */
export function ButtonsInReach() {
    return seenButtons().filter((name) => name && LookFor(name).at);
}

/** All that there is to read and to press. Two moments in which it is the same are hardly different. */
export function Describe() {
    // It folds and unfolds by itself, and clocks and counters run on.
    const target = new Set(ReadTexts('CommonTopView'));
    const texts = ReadTexts().filter((text) => !target.has(text) && !/^\d\d([:.]\d\d)*$|^\d+(,\d{3})+$/.test(text));
    return [...texts, ...seenButtons().filter((name) => !name.startsWith('Task'))].join(' ');
}

function seenButtons() {
    const names = new Set<string>();
    for (const node of stage.Root.Branch()) {
        const isVeil = node.Parent === stage.Root || node.GetComponent(UIPanel);
        if (!isVeil && (node.Hears('touch-start') || node.Hears('touch-end')) && isSeen(node)) names.add(node.Name);
    }
    return [...names];
}

/** The number of the hint that would help now; none while a tutorial leads the player, or between two chapters. */
export function AskHint() {
    if (AppDataMgr.Instance.Scene === SceneKeys.ChapterTransitionScene) return undefined;
    const { NewGameStep, CorridorStep } = GuidanceDataMgr.Instance;
    const isLed = NewGameStep < NewGameGuideStep.TIP;
    const isLedOut = CorridorStep !== CorridorGuideStep.BEGIN && CorridorStep !== CorridorGuideStep.END;
    return isLed || isLedOut ? undefined : HintMgr.Instance.GetFirstHint(0);
}

function partsCalled(name: string) {
    const steps = name.split('/');
    return nodesCalled(steps.pop(), stage.Root, []).filter((node) => {
        const above = [...steps];
        for (let up = node.Parent; up && above.length; up = up.Parent) if (up.Name === above.at(-1)) above.pop();
        return above.length === 0;
    });
}

/** A plain search: a player without a screen looks round a thousand times a second. */
function nodesCalled(name: string | undefined, branch: DisplayNode, found: DisplayNode[]) {
    if (branch.Name === name) found.push(branch);
    for (const child of branch.Children) nodesCalled(name, child, found);
    return found;
}

/** How much of it shows through, 0 to 1. */
function strengthOf(part: DisplayNode): number {
    return (part.Opacity / 255) * (part.Parent ? strengthOf(part.Parent) : 1);
}

function isSeen(part: DisplayNode) {
    for (let node: DisplayNode | null = part; node; node = node.Parent) {
        if (!node.Active || node.Opacity === 0 || node.ScaleX === 0 || node.ScaleY === 0) return false;
    }
    return true;
}

/** What feels a finger there: the front-most thing, and through the hole of a tutorial what lies beneath. */
function* touchedAt(at: Point) {
    let found: ReturnType<typeof stage.Pointer.Behind> = stage.Pointer.At(at.x, at.y);
    while (found) {
        yield found;
        if (!found.target.GetComponent(UIDiggingHole)?.LetsThrough(at)) return;
        found = stage.Pointer.Behind(found.target, at.x, at.y);
    }
}

/** A part is touched on itself or on what belongs to it, not on the wall behind it. */
function touches(target: DisplayNode, part: DisplayNode) {
    return target.IsInside(part) || part.IsInside(target);
}

/** Whether a window above the part, such as that of a list, does not show this place. */
function isCutOff(part: DisplayNode, at: Point): boolean {
    const { Parent: above } = part;
    return above !== null && ((above.Crops && !above.Contains(above.ToLocal(at))) || isCutOff(above, at));
}

/** The middle first, then places all over the part: it may be half covered. */
function* placesOn(part: DisplayNode): Generator<Point> {
    const { x, y, width, height } = part.Box;
    for (const [right, up] of [0.5, 0.25, 0.75, 0.1, 0.9].flatMap((a) =>
        [0.5, 0.25, 0.75, 0.1, 0.9].map((b) => [a, b]),
    )) {
        const local = { x: x + width * (right ?? 0), y: y + height * (up ?? 0) };
        if (part.Outline && !isInPolygon(local, part.Outline)) continue;
        const world = part.ToWorld(local);
        if (Math.abs(world.x) < 840 && Math.abs(world.y) < 378 && !isCutOff(part, world)) yield world;
    }
}
