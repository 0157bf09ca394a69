import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { stage } from '../src/engine/Engine';
import { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { NodeContext } from '../src/view/NodeContext';
import { UIKeys } from '../src/view/UIKeys';
import { BrowserHands } from '../tests/player/BrowserHands';
import { HeadlessHands } from '../tests/player/HeadlessHands';
import type { Player } from '../tests/player/Play';
import { LeaveCredits } from '../tests/walks/Ending';
import { PlayOn } from '../tests/walks/Story';
import { PhoneHands } from './PhoneHands';
import { Print } from './Print';

/**
 * Prints how fast, how small and how lean the game is: one figure a line, with its name and unit. The figures of a
 * machine that is busy with something else mean nothing.
 */
function tell(name: string, value: number, unit: string) {
    Print(`${name.padEnd(40)} ${value.toFixed(value < 10 ? 2 : 0).padStart(8)} ${unit}`);
}

function middle(values: number[], part = 0.5) {
    return [...values].sort((a, b) => a - b)[Math.floor(values.length * part)] ?? 0;
}

/** Script time until a wall stands there whose drawing has loaded: made anew, and again as it was kept. */
async function benchOpening(player: Player) {
    const wall = UIKeys.C1Bedchamber_W2;
    const [made, kept]: [number[], number[]] = [[], []];
    for (let count = 0; count < 200; count++) {
        const context = new NodeContext();
        context.UI.PreloadAsync(wall);
        await player.Wait(0.1);
        for (const times of [made, kept]) {
            const began = performance.now();
            context.UI.OpenAsync(wall);
            times.push(performance.now() - began);
            context.UI.Close(wall);
        }
        context.Dispose();
    }
    tell('a wall opens, script time', middle(made), 'ms');
    tell('a wall opens again, script time', middle(kept), 'ms');
}

/** Plays into the bedroom without a screen, and leaves a save that stands there. */
async function benchHeadless(store: MemoryStore) {
    const player = await HeadlessHands.Start(store);
    await player.See('LoginView');
    const prescribed = (stage.Frames * 1000) / 60;
    await PlayOn(player, 'PowerUp');
    await player.Wait(2);
    const frames = 20_000;
    const began = performance.now();
    for (let frame = 0; frame < frames; frame++) stage.Frame(1 / 60);
    tell('headless play in the bedroom', (frames * 1000) / (performance.now() - began), 'frames/s');
    await benchOpening(player);
    await player.Close();
    return prescribed;
}

/** The second visit of a new browser, whose own first start of WebGL is not the game's; nothing is cached. */
async function benchStart(hands: BrowserHands, prescribed: number) {
    await hands.Restart();
    const [time, bytes] = await hands.page.evaluate(async () => {
        const title = await onlooker.Await('LoginView');
        const [loaded] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
        const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
        // What the test itself brings is no part of the game.
        const asked = files.filter(({ startTime, name }) => startTime < title && !name.includes('Onlooker'));
        const sent = [loaded, ...asked].reduce((sum, file) => sum + (file?.encodedBodySize ?? 0), 0);
        return [title - (loaded?.responseStart ?? 0), sent] as const;
    });
    tell('first byte to the title, without waits', time - prescribed, 'ms');
    tell('waits that the game prescribes', prescribed, 'ms');
    tell('sent up to the title', bytes / 1024, 'kB');
}

/** First visits of a weak phone on a slow line, as far as this machine can play them; one alone says little. */
async function benchWeakPhone() {
    const { hands, player } = await BrowserHands.Start({ width: 844, height: 390, density: 3, isLive: true });
    const devtools = await hands.context.newCDPSession(hands.page);
    const line = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 50_000 };
    await devtools.send('Network.emulateNetworkConditions', line);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const [pictures, titles]: [number[], number[]] = [[], []];
    for (let visit = 0; visit < 5; visit++) {
        await hands.Restart();
        const [picture, title] = await hands.page.evaluate(async () => {
            const seen = await onlooker.Await('LoginView');
            return [performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN, seen] as const;
        });
        pictures.push(picture);
        titles.push(title);
    }
    tell('weak phone, slow line: first picture', middle(pictures), 'ms');
    tell('weak phone, slow line: title', middle(titles), 'ms');
    await player.Close();
}

async function benchRoom(hands: BrowserHands, player: Player) {
    const { Served } = hands;
    const before = Served.bytes;
    await hands.Restart();
    await player.Tap('ContinueBtn');
    await player.See('CommonLeftRightView');
    await player.Wait(2);
    tell('sent up to the first room', (Served.bytes - before) / 1024, 'kB');
    const frames = await timeFrames(hands, () => player.Wait(20));
    tell('script time a frame, median', middle(frames), 'ms');
    tell('script time a frame, 99 of 100', middle(frames, 0.99), 'ms');
}

/** What the frames cost meanwhile, by the clock of the page's own thread: without waits for others or for a slow card. */
async function timeFrames({ page, context }: BrowserHands, act: () => Promise<void>) {
    const browser = context.browser();
    await browser?.startTracing(page, { categories: ['devtools.timeline'] });
    await act();
    const trace: { traceEvents: { name: string; tdur?: number }[] } = JSON.parse(String(await browser?.stopTracing()));
    return trace.traceEvents.flatMap(({ name, tdur }) => (name === 'FireAnimationFrame' && tdur ? [tdur / 1000] : []));
}

/** The walls as one turns to the right, from the one where the walk ends. */
const toTheRight = ['W2', 'W1', 'W4', 'W3'];

async function benchTurns({ page, context }: BrowserHands, player: Player) {
    const devtools = await context.newCDPSession(page);
    const memory = async () => {
        await devtools.send('HeapProfiler.collectGarbage');
        return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1024 / 1024;
    };
    const turns: number[] = [];
    for (let count = 1; count <= 100; count++) {
        const next = `C1Bedchamber_${toTheRight[count % 4]}`;
        await page.evaluate((wall) => {
            window.addEventListener(
                'pointerup',
                ({ timeStamp }) => {
                    document.documentElement.dataset.turn = '';
                    void onlooker.Await(wall).then((seen) => {
                        document.documentElement.dataset.turn = String(seen - timeStamp);
                    });
                },
                { once: true },
            );
        }, next);
        await player.Tap('RightBtn');
        const turn = await page.waitForFunction(() => document.documentElement.dataset.turn);
        turns.push(Number(await turn.jsonValue()));
        await player.Wait(0.4);
        if (count === 10) tell('memory after 10 turns', await memory(), 'MB');
    }
    tell('memory after 100 turns', await memory(), 'MB');
    tell('a turn to the next wall', middle(turns), 'ms');
}

/** Whole games, one after the other on the same device: what pictures take there, and whether a game leaves anything. */
async function benchGames() {
    setFlagsFromString('--expose-gc');
    const collect: () => void = runInNewContext('gc');
    const { hands, player } = await PhoneHands.Open();
    // The first one brings all code.
    for (const game of ['first', 'second', 'third']) {
        await PlayOn(player, 'PowerUp');
        await player.Wait(2);
        player.story.length = 0;
        collect();
        const memory = process.memoryUsage().heapUsed / 1024 / 1024;
        if (game !== 'first') tell(`memory in the first room, ${game} game`, memory, 'MB');
        if (game === 'third') break;
        await PlayOn(player, 'ReadCredits');
        if (game === 'first') {
            tell('pictures at most, on a phone', hands.Most / 1024 / 1024, 'MB');
            tell('pictures that came late, weak phone', hands.Late.Count, '');
            tell('the longest wait for one', hands.Late.Longest, 'frames');
        }
        await LeaveCredits(player);
        await player.Tap('StartBtn');
        await player.Tap('Alert/LeftBtn');
        await player.See('OpeningViewNew');
    }
    await player.Close();
}

const store = new MemoryStore();
const prescribed = await benchHeadless(store);
const { hands, player } = await BrowserHands.Start({ width: 1680, height: 756, isLive: true });
await benchStart(hands, prescribed);
await hands.Remember(store);
await benchRoom(hands, player);
await benchTurns(hands, player);
await player.Close();
await benchWeakPhone();
await benchGames();
process.exit();
