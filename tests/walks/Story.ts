import { BrokenOff, type Player } from '../player/Play';
import { BetweenChapters } from './BetweenChapters';
import { Chapter1 } from './Chapter1';
import { Chapter2 } from './Chapter2';
import { Chapter3 } from './Chapter3';
import { Chapter4 } from './Chapter4';
import { Chapter5 } from './Chapter5';
import { clues } from './Clues';
import { Ending } from './Ending';
import { manners } from './Manners';
import { Prologue } from './Prologue';
import type { Rule } from './Rule';

/** What is played, in this order. */
export const chapters = { Prologue, Chapter1, Chapter2, Chapter3, Chapter4, Chapter5, Ending };

export type Chapter = keyof typeof chapters;

/** The turns of the story. Each is also the name of a save, made when its time has come. */
export const turns = {
    ...Prologue,
    ...Chapter1,
    ...Chapter2,
    ...Chapter3,
    ...Chapter4,
    ...Chapter5,
    ...Ending,
    ...BetweenChapters,
};

export type Turn = keyof typeof turns;

const story: Readonly<Record<Turn, Rule>> = turns;

/** Nothing follows it. */
const last: Turn = 'ReadCredits';

/** Seconds without anything that speaks to the player, after which they think of something themselves. */
const Calm = 1;
/** Seconds without a step, after which something must be in the way. */
const Lost = 10;
/** Longer than any scene in which the player has nothing to do. */
const Quiet = 12;
/** Whoever has done so much for one turn, and it is still the same, goes round in circles. */
const Limit = 3000;

/**
 * Plays on by the rules, from wherever the player stands, until that turn of the story begins. Gives up when nothing
 * is left to do.
 */
export async function PlayOn(player: Player, goal: Turn, onTurn?: (turn: Turn) => Promise<void>) {
    let turn: Turn | undefined;
    let begun = 0;
    const known = new Set<Turn>();
    const follow = async (due: Turn) => {
        if (!known.has(due)) await clues[due]?.(player);
        known.add(due);
        await story[due].Do(player);
    };
    for (let quiet = 0; quiet < Math.max(Quiet, player.Patience); quiet += 0.1) {
        await player.Wait(0.1);
        const wish = await player.FirstInReach(manners);
        const due = wish || quiet < Calm ? undefined : await FindDue(player);
        const steps = player.story.length;
        if (due && due !== turn) {
            turn = due;
            begun = steps;
            await onTurn?.(due);
            if (due === goal) return;
        }
        let isLost = quiet > Lost;
        if (wish) await Attempt(player, () => player.Tap(wish));
        else if (due) isLost ||= await Attempt(player, () => follow(due));
        if (isLost) await FindWayOut(player);
        if (player.story.length > steps) quiet = 0;
        if (steps - begun > Limit) player.Fail(`${Limit} steps, and ${turn} is still what comes next`);
    }
    player.Fail(`nothing is left to do at ${turn ?? 'the title'}, which is not yet ${goal}`);
}

export function BeginningOf(chapter: Chapter) {
    const [first] = Object.keys(chapters[chapter]) as Turn[];
    if (!first) throw new Error(`${chapter} has no turns`);
    return first;
}

/** Where the next chapter begins, or the game ends. */
export function EndOf(chapter: Chapter): Turn {
    const names = Object.keys(chapters) as Chapter[];
    const next = names[names.indexOf(chapter) + 1];
    return next ? BeginningOf(next) : last;
}

/** A later turn goes first: its screen may lie over that of an earlier one. At the title none is due. */
async function FindDue(player: Player) {
    if (await player.Sees('LoginView')) return undefined;
    // Asked once: most turns wait for their hint, and a browser takes its time to answer.
    const hint = await player.AskHint();
    for (const turn of (Object.keys(story) as Turn[]).reverse()) if (await story[turn].IsDue(player, hint)) return turn;
    return undefined;
}

/** Lets go of it when something else comes between, or nothing comes for long; then the player is lost. */
async function Attempt(player: Player, act: () => Promise<void>) {
    let [steps, waits] = [0, 0];
    const isLost = () => waits > Lost * 10;
    player.IsDistracted = async () => {
        waits = player.story.length === steps ? waits + 1 : 0;
        steps = player.story.length;
        return isLost() || (await player.FirstInReach(manners)) !== undefined;
    };
    try {
        await act();
        return false;
    } catch (error) {
        if (!(error instanceof BrokenOff)) throw error;
        return isLost();
    } finally {
        player.IsDistracted = null;
    }
}

/** Closes what a player has opened who did not know where it leads. */
async function FindWayOut(player: Player) {
    const exits = (await player.LookForButtons()).filter((name) => /Close|Back/.test(name));
    const exit = exits.at(-1);
    if (exit) await Attempt(player, () => player.Tap(exit));
}
