import { Clock } from '../../src/engine/Clock';
import { MemoryFiles, type MemoryStore } from '../../src/engine/headless/HeadlessHost';
import { BeginningOf, type Chapter, type Turn } from '../walks/Story';
import { HeadlessHands } from './HeadlessHands';
import { BrokenOff, Player } from './Play';
import { SaveAt, StartAt, TurnsOf } from './Saves';

/** Where a tap ends the game that is to be finished. */
const fatal = ['StartBtn'];

/** Kills the program once in every situation: from then on the player goes on from the title. */
export function KillEverywhere(player: Player) {
    const situations = new Set<string>();
    player.AfterStep = async () => {
        const situation = await player.LookRound();
        if (situations.has(situation)) return;
        situations.add(situation);
        await player.Kill();
        throw new BrokenOff('killed');
    };
    return situations;
}

/** Milliseconds between a file and the next that it needs. */
const Settling = 200;

/** Somebody who waits for what is on its way; nobody waits for sounds. */
class CalmHands extends HeadlessHands {
    override readonly Patience = 60;
    private _clock = new Clock();
    private _loadedAt = 0;

    /** On a device where each file comes up to so many seconds late, always in the same way. */
    constructor(store: MemoryStore, seconds: number) {
        const dice = new Clock();
        super(store, ({ clock, files }) => {
            this._clock = clock;
            this._loadedAt = 0;
            if (!(files instanceof MemoryFiles)) return;
            files.Delay = (path) => {
                const delay = seconds * 1000 * dice.Random();
                if (!path.endsWith('.sound')) this._loadedAt = Math.max(this._loadedAt, clock.Elapsed + delay);
                return delay;
            };
        });
    }

    override async Pass(seconds: number) {
        await super.Pass(seconds);
        // What has come may ask for more.
        while (this._loadedAt + Settling >= this._clock.Elapsed) await super.Pass(0.1);
    }
}

/** Goes on from that turn of the story on a slow device. */
export async function StartLate(turn: Turn, seconds: number, tell?: (step: string) => void) {
    const hands = new CalmHands(await SaveAt(turn), seconds);
    await hands.Restart();
    return new Player(hands, tell);
}

/** Steps for which somebody strays. */
const Wandering = 150;

/**
 * Somebody who begins anywhere in the chapter and does not stay with what is sensible, but touches and pulls whatever
 * is there, and is killed now and then. After a while they come to their senses and play on to the chapter's end. The
 * same seed strays in the same way.
 */
export async function Stray(chapter: Chapter, seed: number) {
    const turns = await TurnsOf(chapter);
    const player = await StartAt(turns[seed % turns.length] ?? BeginningOf(chapter));
    const dice = new Clock();
    dice.Seed(seed);
    player.AfterStep = async () => {
        if (player.story.length > Wandering) player.AfterStep = null;
        if (dice.Random() < 0.5) return;
        for (let more = dice.Random() * 8; more > 0; more--) await Blunder(player, dice, (seed % 6) / 100);
        throw new BrokenOff('strayed');
    };
    return player;
}

async function Blunder(player: Player, dice: Clock, danger: number) {
    const chance = dice.Random();
    if (chance < danger) {
        // Not everything is saved by now.
        await player.Restart();
    } else {
        const parts = (await player.LookForButtons()).filter((name) => !fatal.includes(name));
        const part = parts[Math.floor(dice.Random() * parts.length)];
        if (part && chance < 0.85) await player.Tap(part);
        else if (part) await player.Drag(part, { x: dice.Random() * 400 - 200, y: dice.Random() * 400 - 200 });
    }
    await player.Wait(dice.Random());
}
