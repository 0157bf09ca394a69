import { readFileSync } from 'node:fs';
import { afterEach, expect, test, vi } from 'vitest';
import { Dialogues, Items } from '#names';
import { AudioDefine } from '#numbers';
import { chapters } from '../src/app/Chapters';
import { GameAudioMgr } from '../src/audio/GameAudioMgr';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import type { Box, DisplayNode, Point } from '../src/engine/DisplayNode';
import { stage } from '../src/engine/Engine';
import { Sprite } from '../src/engine/Sprite';
import { C2DataMgr } from '../src/state/C2DataMgr';
import { EC2ProgressDefine } from '../src/state/C2Progress';
import { C5DataMgr } from '../src/state/C5DataMgr';
import { EC5ProgressDefine } from '../src/state/C5Progress';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { SavedData } from '../src/state/SavedData';
import type { UIKey } from '../src/view/UIKey';
import { UIMgr } from '../src/view/UIMgr';
import { MatrixOf } from '../tools/Boxes';
import { ReadComponents } from '../tools/drawing/Components';
import { CompileDrawing } from '../tools/drawing/Drawing';
import { Apply } from '../tools/drawing/Matrix';
import { Library } from '../tools/drawing/Source';
import type { Player } from './player/Play';
import { StartIn } from './player/StartIn';
import { manners } from './walks/Manners';

const exits = ['BackBtn', 'PhoneMainView/CloseBtn'];

/** There it is dark, and one only listens. */
const empty = ['C5Room_W1'];

/** The game with the cups is looked at before it is played, and who has cut the wires is on the way out. */
const quiet = ['C5Room_W1Box/Cat2', 'C5Room_W1Box/Pick0', 'C5Room_W2Lock/paint2'];

/** Called with each answer that a touch has: a remark, a sound of its own, another screen. */
const heard = vi.fn();

afterEach(() => vi.restoreAllMocks());

/** Larger than a detail, and smaller than a wall. */
const isThing = ({ width, height }: Pick<Box, 'width' | 'height'>) =>
    Math.min(width, height) > 40 && Math.max(width, height) < 900;

const shares = [0.5, 0.25, 0.75];
const placesIn = ({ x, y, width, height }: Box): Point[] =>
    shares.flatMap((right) => shares.map((up) => ({ x: x + right * width, y: y + up * height })));

const touchedAt = ({ x, y }: Point) =>
    Math.abs(x) < 840 && Math.abs(y) < 378 ? stage.Pointer.At(x, y)?.target : undefined;

/** A way to touch a thing, while it is there and nothing lies over it. */
type Thing = readonly [name: string, Place: (wall: DisplayNode) => Point | undefined];

/**
 * Things are drawn around their own foot, and placed. Those that are mere paint get a name here, so that they have a
 * box; light and shadow are no things.
 */
function PaintOf({ key }: UIKey): Thing[] {
    const isPaint = /^ {2}<(?:g|use)(?![^>]* id=)(?=[^>]* transform="translate)/;
    const isLight = /^[^>]*(?:#(?:light|pool|shade)"|(?:><g [^>]*)?pointer-events)/;
    let count = 0;
    const library = new Library((path) => {
        const lines = readFileSync(`assets/${path}`, 'utf8').split('\n');
        const name = (line: string) =>
            isPaint.test(line) && !isLight.test(line)
                ? line.replace(/<\w+/, (tag) => `${tag} id="paint${++count}"`)
                : line;
        return (path === `${key}.svg` ? lines.map(name) : lines).join('\n');
    });
    const { root } = CompileDrawing(library.Open(`${key}.svg`), library, ReadComponents()).data;
    const painted = (root.children ?? []).filter(({ name, size: [width, height] }) => {
        return /^paint\d/.test(name) && isThing({ width, height });
    });
    return painted.map((part) => {
        const { size, anchor } = part;
        const own = { x: -anchor[0] * size[0], y: (anchor[1] - 1) * size[1], width: size[0], height: size[1] };
        const places = placesIn(own).map(({ x, y }): Point => {
            const [right, down] = Apply(MatrixOf(part), [x, y]);
            return { x: right, y: -down };
        });
        return [part.name, (wall) => places.find((place) => touchedAt(place)?.IsInside(wall))];
    });
}

/** What the drawing gives a name, as far as it is shown at first. */
function PartsOf(wall: DisplayNode): Thing[] {
    const parts = wall.Branch().filter((node) => {
        const isSeen = node.GetComponent(Sprite) || node.Hears('touch-start') || node.Hears('touch-end');
        return node !== wall && node.Name && node.IsShown && isSeen;
    });
    return parts
        .filter((node) => isThing(node.WorldBox))
        .map(({ Name }) => [
            Name,
            (now) => {
                const part = now.Find(Name);
                return part?.IsShown ? placesIn(part.WorldBox).find((at) => touchedAt(at)?.IsInside(part)) : undefined;
            },
        ]);
}

function listen() {
    const play = GameAudioMgr.prototype.PlaySound;
    vi.spyOn(GameAudioMgr.prototype, 'PlaySound').mockImplementation(function (this: GameAudioMgr, id, isOneShot) {
        // Every touch clicks.
        if (id !== AudioDefine.AUDIO_3) heard();
        return play.call(this, id, isOneShot);
    });
    for (const way of ['New', 'Open'] as const) {
        const open = UIMgr.prototype[way] as (...args: unknown[]) => unknown;
        vi.spyOn(UIMgr.prototype, way).mockImplementation(function (this: UIMgr, ...args: unknown[]) {
            heard();
            return open.apply(this, args) as never;
        });
    }
}

/** First it is tapped; what does not answer that may want to be pulled. */
async function Answers(player: Player, { x, y }: Point) {
    heard.mockReset();
    const { Changes } = SavedData;
    const hasAnswered = () => heard.mock.calls.length > 0 || SavedData.Changes !== Changes;
    for (const way of [0, -60, 60]) {
        if (hasAnswered()) return true;
        stage.Pointer.Down(1, x, y);
        for (let step = 1; step <= 4; step++) {
            stage.Pointer.Move(1, x + (way * step) / 4, y + (way * step) / 4);
            await player.Wait(0.02);
        }
        stage.Pointer.Up(1, x + way, y + way);
        await player.Wait(0.3);
    }
    return hasAnswered();
}

/** Reads and watches what there is, and comes back to the wall. */
async function Settle(player: Player, isThere: () => boolean) {
    for (let [calm, waited] = [0, 0]; waited < 600 && (calm < 5 || !isThere()); calm++, waited++) {
        const wish = await player.FirstInReach([...manners, ...exits]);
        if (wish) await player.Tap(wish);
        await player.Wait(0.1);
        if (wish) calm = 0;
    }
}

const rooms = chapters.flatMap(({ type, rooms }) => rooms.map(({ page, walls }) => ({ type, page, walls })));

const told = Object.values(Dialogues).map((one) => (typeof one === 'number' ? `${one}` : one.Key));

function past() {
    C5DataMgr.Instance.Progress.Add(EC5ProgressDefine.HAS_INTO_COMPUTER_VIEW);
    // Somebody stands behind the wardrobe's door.
    C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.ANW1_DOOR_UNLOCK);
    C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.ANW1_DOOR_IN_LEFT);
}

/** What stood in front of other things is gone, and what is brought to a room stands there. */
function useEverything() {
    for (const item of Object.values(Items)) {
        ItemDataMgr.Instance.Add(item);
        ItemDataMgr.Instance.Remove(item);
    }
}

/** Who has just come, who has heard all that there is to hear, and who has done everything. */
const visitors = [
    { told: [] },
    { told, past },
    {
        told,
        past: () => {
            past();
            useEverything();
        },
    },
];

test.each(rooms)('$page: whatever is drawn as a thing on a wall answers a touch', async ({ type, page, walls }) => {
    listen();
    const silent = new Set<string>();
    const reached = new Set<UIKey>();
    for (const wall of walls) {
        for (const visitor of visitors) {
            const find = () => stage.Root.Find(wall.name) ?? stage.Root;
            const isThere = () => touchedAt({ x: 0, y: 0 })?.IsInside(find()) === true;
            const enter = async () => {
                const player = await StartIn(type, page, { wall, ...visitor });
                await Settle(player, isThere);
                EventSingle.Instance.On(EventDefine.TIP, heard, heard);
                return player;
            };
            let player = await enter();
            for (const [name, placeOn] of [...PaintOf(wall), ...PartsOf(find())]) {
                const place = placeOn(find());
                if (!place) continue;
                reached.add(wall);
                if (!(await Answers(player, place))) silent.add(`${wall.name}/${name}`);
                try {
                    await Settle(player, isThere);
                    await player.See(wall.name, 0.5);
                } catch {
                    // It has led somewhere else.
                    await player.Close();
                    player = await enter();
                }
            }
            await player.Close();
        }
    }
    expect([...silent].filter((name) => !quiet.includes(name))).toEqual([]);
    expect(walls.filter((wall) => !reached.has(wall) && !empty.includes(wall.name))).toEqual([]);
});
