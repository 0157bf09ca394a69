import { readFileSync } from 'node:fs';
import { afterEach, expect, test, vi } from 'vitest';
import { Dialogues } from '#names';
import { chapters } from '../src/app/Chapters';
import { AudioDefine } from '../src/audio/AudioDefine';
import { GameAudioMgr } from '../src/audio/GameAudioMgr';
import { EventDefine } from '../src/core/EventDefine';
import { EventSingle } from '../src/core/EventSingle';
import { IsSeen } from '../src/devtools/Look';
import type { DisplayNode, Point } from '../src/engine/DisplayNode';
import { stage } from '../src/engine/Engine';
import { Sprite } from '../src/engine/Sprite';
import { SavedData } from '../src/state/SavedData';
import type { UIKey } from '../src/view/UIKey';
import { UIMgr } from '../src/view/UIMgr';
import { MatrixOf } from '../tools/Boxes';
import { ReadComponents } from '../tools/drawing/Components';
import { CompileDrawing } from '../tools/drawing/Drawing';
import { Apply } from '../tools/drawing/Matrix';
import { Library } from '../tools/drawing/Source';
import type { Player } from './Play';
import { StartIn } from './StartIn';
import { manners } from './walks/Manners';

interface Thing {
    readonly name: string;
    readonly places: readonly Point[];
}

const heard = vi.fn();

afterEach(() => vi.restoreAllMocks());

/** What a touch may bring: a remark, a sound of its own, another screen, or anything that is remembered. */
function listen() {
    heard.mockReset();
    EventSingle.Instance.On(EventDefine.TIP, heard, heard);
    const play = GameAudioMgr.prototype.PlaySound;
    vi.spyOn(GameAudioMgr.prototype, 'PlaySound').mockImplementation(function (this: GameAudioMgr, id, isOneShot) {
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

/** Things are drawn around their own foot, and placed: those without a name get one here, so that they have a box. */
function ThingsOn({ key }: UIKey): Thing[] {
    let count = 0;
    const nameless = /^ {2}<(?:g|use)(?![^>]* id=)(?![^>]*pointer-events)(?=[^>]* transform="translate)/gm;
    const library = new Library((path) => {
        const text = readFileSync(`assets/${path}`, 'utf8');
        return path === `${key}.svg` ? text.replace(nameless, (start) => `${start} id="thing${++count}"`) : text;
    });
    const { data } = CompileDrawing(library.Open(`${key}.svg`), library, ReadComponents('.'));
    return (data.root.children ?? []).flatMap((part) => {
        const { name = '', size, anchor } = part;
        const [width, height] = size;
        const isThing = /^thing\d+$/.test(name) && Math.min(width, height) > 40 && Math.max(width, height) < 900;
        if (!isThing) return [];
        const matrix = MatrixOf(part);
        const places = [0.5, 0.25, 0.75].flatMap((right) =>
            [0.5, 0.25, 0.75].map((up) => {
                const [x, y] = Apply(matrix, [(right - anchor[0]) * width, (anchor[1] - up) * height]);
                return { x, y: -y };
            }),
        );
        return [{ name, places }];
    });
}

/** What the drawing gives a name: shown at the moment, and no larger than a thing. */
function PartsOf(wall: DisplayNode): Thing[] {
    return [...wall.Branch()].flatMap((node) => {
        const { x, y, width, height } = node.WorldBox;
        const isThing = Math.min(width, height) > 40 && Math.max(width, height) < 900;
        if (!isThing || !node.Name || !node.GetComponent(Sprite) || !IsSeen(node.Name)) return [];
        const places = [0.5, 0.25, 0.75].flatMap((right) =>
            [0.5, 0.25, 0.75].map((up) => ({ x: x + right * width, y: y + up * height })),
        );
        return [{ name: node.Name, places }];
    });
}

function IsOnWall({ x, y }: Point, wall: DisplayNode) {
    return Math.abs(x) < 840 && Math.abs(y) < 378 && stage.Pointer.At(x, y)?.target.IsInside(wall) === true;
}

async function Settle(player: Player) {
    for (let calm = 0; calm < 10; calm++) {
        const wish = await player.FirstInReach(manners);
        if (wish) await player.Tap(wish);
        await player.Wait(0.1);
        if (wish) calm = 0;
    }
    await player.PutAway();
}

async function Answers(player: Player, { x, y }: Point) {
    heard.mockReset();
    const { Changes } = SavedData;
    stage.Pointer.Down(1, x, y);
    await player.Wait(0.05);
    stage.Pointer.Up(1, x, y);
    await player.Wait(0.3);
    return heard.mock.calls.length > 0 || SavedData.Changes !== Changes;
}

const rooms = chapters.flatMap(({ type, rooms }) => rooms.map(({ page, walls }) => ({ type, page, walls })));
const told = Object.values(Dialogues).map((one) => (typeof one === 'number' ? `${one}` : one.Key));

test.each(rooms)('$page: whatever is drawn as a thing on a wall answers a touch', async ({ type, page, walls }) => {
    const silent: string[] = [];
    for (const wall of walls) {
        let player = await StartIn(type, page, { wall, told });
        listen();
        await Settle(player);
        const root = stage.Root.Find(wall.name);
        for (const { name, places } of [...ThingsOn(wall), ...(root ? PartsOf(root) : [])]) {
            if (!(await player.Sees(wall.name))) {
                await player.Close();
                player = await StartIn(type, page, { wall, told });
                await Settle(player);
            }
            const node = stage.Root.Find(wall.name);
            const reached = places.filter((at) => node && IsOnWall(at, node));
            let answers = reached.length === 0;
            for (const at of reached.slice(0, 3)) answers ||= await Answers(player, at);
            if (!answers) silent.push(`${wall.name}: ${name} at ${JSON.stringify(places[0])}`);
            await Settle(player);
        }
        await player.Close();
        vi.restoreAllMocks();
    }
    expect(silent).toEqual([]);
});
