import {
    existsSync,
    mkdirSync,
    readdirSync,
    readFileSync,
    renameSync,
    statSync,
    utimesSync,
    writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { MemoryStore } from '../../src/engine/headless/HeadlessHost';
import type { Rule } from '../walks/Rule';
import { type Chapter, chapters, EndOf, PlayOn, type Turn, turns } from '../walks/Story';
import { HeadlessHands } from './HeadlessHands';

const root = join(import.meta.dirname, '../..');
/** Beside the assets, where the developer panel reads them; no index lists them, and no release takes them along. */
const folder = join(root, 'build/assets/Cheat/Saves');

/** What a game is made of: a save that is older than any of it is played anew. */
const sources = ['src', 'build/assets', 'tests/walks'];

/** The device of a player who has come to that turn of the story. The walks play there once, and leave a save at each. */
export async function SaveAt(turn: Turn) {
    if (!IsFresh(turn)) await PlayTo(turn);
    return ReadSave(turn);
}

function ReadSave(turn: Turn) {
    return new MemoryStore(JSON.parse(readFileSync(pathOf(turn), 'utf8')) as Record<string, string>);
}

/** Somebody who has come to that turn of the story, and goes on from there; `tell` hears of each step. */
export async function StartAt(turn: Turn, tell?: (step: string) => void) {
    const player = await HeadlessHands.Start(await SaveAt(turn), tell);
    await player.Continue();
    return player;
}

/** The turns that the walk through a chapter comes to today, in their order. */
export async function TurnsOf(chapter: Chapter) {
    await SaveAt(EndOf(chapter));
    const changed = LastChange();
    return (Object.keys(chapters[chapter]) as Turn[]).filter((turn) => IsFresh(turn, changed));
}

/** Plays on to that turn from the furthest save there is, and keeps one of each turn on the way. */
async function PlayTo(goal: Turn) {
    let age = Date.now();
    const changed = LastChange();
    const saved = (Object.keys(turns) as Turn[]).filter((turn) => IsFresh(turn, changed));
    const [last] = saved.sort((a, b) => statSync(pathOf(b)).mtimeMs - statSync(pathOf(a)).mtimeMs);
    const store = last ? ReadSave(last) : new MemoryStore();
    const player = await HeadlessHands.Start(store);
    await PlayOn(player, goal, async (turn) => {
        // What has changed is saved within a second.
        await player.Wait(1.1);
        Keep(turn, store, ++age);
    });
    await player.Close();
}

/** Leaves the saves of all turns that can be played today, and a list of them. */
export async function WriteSaves() {
    const names = Object.keys(chapters) as Chapter[];
    const last = names.at(-1);
    // A way that is being rebuilt still leads to where it ends.
    if (last) await SaveAt(EndOf(last)).catch((error) => console.error(String(error)));
    const list = names.flatMap((chapter) =>
        Object.entries(chapters[chapter]).map(([name, { hint }]: [string, Rule]) => ({ name, chapter, hint })),
    );
    const played = list.filter(({ name }) => existsSync(pathOf(name as Turn)));
    writeFileSync(join(folder, 'index.json'), JSON.stringify(played));
}

/**
 * Others may read or write the same save at this moment. It is as old as the walk that made it: who edits meanwhile
 * would find the second half of the way fresh, and never come to the first.
 */
function Keep(turn: Turn, store: MemoryStore, age: number) {
    mkdirSync(folder, { recursive: true });
    const draft = `${pathOf(turn)}.${process.pid}`;
    writeFileSync(draft, JSON.stringify(store.Texts, null, 4));
    utimesSync(draft, age / 1000, age / 1000);
    renameSync(draft, pathOf(turn));
}

function pathOf(turn: Turn) {
    return join(folder, `${turn}.json`);
}

function IsFresh(turn: Turn, changed = LastChange()) {
    const save = statSync(pathOf(turn), { throwIfNoEntry: false });
    return !!save && save.mtimeMs > changed;
}

/** When anything of the game was last written. */
function LastChange() {
    const files = sources.flatMap((source) =>
        readdirSync(join(root, source), { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile()),
    );
    const game = files.filter((file) => file.parentPath !== folder && !file.name.endsWith('.test.ts'));
    return Math.max(...game.map((file) => statSync(join(file.parentPath, file.name)).mtimeMs));
}
