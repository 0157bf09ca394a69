import type { Browser, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Hang, OpenBrowser } from '../../tools/browser';

let server: ViteDevServer;
let browser: Browser;
let page: Page;

async function openPage(refused = '') {
    const opened = await browser.newPage();
    opened.setDefaultTimeout(Hang);
    await opened.route('**/blank', (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
    if (refused) await opened.route(refused, (route) => route.abort());
    await opened.goto(`${server.resolvedUrls?.local[0]}blank`);
    await opened.addScriptTag({ type: 'module', url: '/tests/SoundPage.ts' });
    await opened.waitForFunction('window.sound');
    return opened;
}

beforeAll(async () => {
    server = await createServer({ configFile: false, logLevel: 'error', server: { host: '127.0.0.1', port: 0 } });
    await server.listen();
    browser = await OpenBrowser();
    page = await openPage();
});

afterAll(async () => {
    await browser?.close();
    await server?.close();
});

/** Twelve steps of one second, each 300 Hz higher: the pitch tells the place. */
const stairs = Array.from({ length: 12 }, (_, i) => `sine ${300 * (i + 1)} at ${i} rise 0.01 stay 0.98 fall 0.01`);

const level = () => page.evaluate('hear().level') as Promise<number>;

/**
 * The sound is where the voice says that it is. On a busy machine the loudspeaker may begin up to a second late, so
 * the tests jump and wait much farther than that.
 */
async function expectInStep() {
    const listen = async () => {
        const { hertz, time, heard } = (await page.evaluate(
            '({ ...hear(), time: voice.time, heard: voice.heard })',
        )) as { hertz: number; time: number; heard?: number };
        const step = hertz / 300 - 1;
        const behind = time - step;
        // What reaches the ear it knows exactly: each step lasts a second.
        const into = (heard ?? Number.NaN) - step;
        const isInStep = behind > -0.1 && behind < 2 && into > -0.1 && into < 1.2;
        return isInStep ? 'in step' : `${hertz} Hz at ${time} s, said to be at ${heard} s`;
    };
    await expect.poll(listen).toBe('in step');
}

test('what plays before the first touch is heard from its place afterwards', async () => {
    await page.evaluate(`prepare(${JSON.stringify(stairs.join('\n'))}).then((clip) => {
        window.clip = clip;
        window.ends = 0;
        window.voice = sound.Play(clip, { volume: 1, loop: false, ended: () => window.ends++ });
        voice.time = 4;
        return wait(300);
    })`);
    expect(await level()).toBe(0);
    await page.mouse.click(10, 10);
    await expectInStep();
});

test('behind a hidden page a voice stands still, and then goes on where it was', async () => {
    const before = await page.evaluate(`voice.time = 3, events.Emit('hide'), voice.time`);
    await page.evaluate('wait(2500)');
    const after = await page.evaluate(`events.Emit('show'), voice.time`);
    expect(after).toBe(before);
    await expectInStep();
});

test('a voice jumps, pauses, changes its volume, and ends by itself only', async () => {
    await page.evaluate('voice.time = 6.1');
    await expectInStep();
    const loud = await level();
    await page.evaluate('voice.volume = 0.25');
    await expect.poll(async () => (await level()) / loud).toBeCloseTo(0.25, 1);
    await page.evaluate('voice.Pause()');
    await expect.poll(level).toBeLessThan(0.001);
    await page.evaluate('voice.time = 11.8, voice.Resume()');
    await page.waitForFunction('ends === 1');
    await page.evaluate(`window.voice = sound.Play(clip, { volume: 1, loop: false, ended: () => window.ends++ }),
        voice.time = 11.8, voice.Stop(), wait(500)`);
    expect(await page.evaluate('ends')).toBe(1);
});

test('voices that began together run on the same sample, also when one joins late', async () => {
    await page.evaluate('window.at = clock.Elapsed, window.voice = sound.Play(clip, { volume: 1, loop: false, at })');
    await page.waitForFunction('hear().level > 0.05');
    await page.evaluate('sound.Play(clip, { volume: -1, loop: false, at })');
    // Not because both are over.
    await page.waitForFunction('hear().level < 0.001 && voice.time < 11');
});

test('where no worker starts, sounds are rendered all the same', async () => {
    const poor = await openPage('**/RenderWorker*');
    await poor.mouse.click(10, 10);
    await poor.evaluate(`prepare('sine 500 stay 20').then((clip) => sound.Play(clip, { volume: 1, loop: false }))`);
    await poor.waitForFunction('hear().hertz > 450');
});

test.each([
    ['a browser has no sound', 'delete window.AudioContext, delete window.AudioBuffer'],
    ['memory is too short', 'window.AudioBuffer = class { constructor() { throw new RangeError(); } }'],
])('where %s, nobody waits for it, and the game keeps the time', async (_, lack) => {
    const mute = await openPage();
    await mute.evaluate(lack);
    await mute.evaluate(`prepare('sine 500 stay 20').then((clip) => sound.Await(clip, () => {
        const voice = sound.Play(clip, { volume: 1, loop: false });
        setInterval(() => { window.place = voice.heard ?? voice.time; }, 50);
    }))`);
    await mute.waitForFunction('window.place > 0.2');
});
