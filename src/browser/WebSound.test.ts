import type { Browser, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { OpenBrowser } from '../../tools/browser';

vi.setConfig({ testTimeout: 30_000 });

let server: ViteDevServer;
let browser: Browser;
let page: Page;

async function openPage(refused = '') {
    const opened = await browser.newPage();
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
}, 60_000);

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
    await page.waitForFunction('hear().level > 0.01');
    // What the ear holds may be half from before.
    await page.evaluate('wait(150)');
    const { hertz, time, heard } = (await page.evaluate(
        '({ ...hear(), time: voice.time, heard: voice.heard })',
    )) as Record<string, number>;
    const step = (hertz ?? 0) / 300 - 1;
    const behind = (time ?? 0) - step;
    expect(behind > -0.1 && behind < 2, `${hertz} Hz at ${time} s`).toBe(true);
    // What reaches the ear it knows exactly: each step lasts a second.
    const into = (heard ?? 0) - step;
    expect(into > -0.1 && into < 1.2, `${hertz} Hz, said to be at ${heard} s`).toBe(true);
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
    await page.evaluate('wait(250)');
    await expectInStep();
});

test('behind a hidden page a voice stands still, and then goes on where it was', async () => {
    const before = await page.evaluate(`events.Emit('hide'), voice.time`);
    await page.evaluate('wait(2500)');
    const after = await page.evaluate(`events.Emit('show'), voice.time`);
    expect(after).toBe(before);
    await page.evaluate('wait(250)');
    await expectInStep();
});

test('a voice jumps, pauses, changes its volume, and ends by itself only', async () => {
    await page.evaluate('voice.time = 9.1, wait(200)');
    await expectInStep();
    const loud = await level();
    await page.evaluate('voice.volume = 0.25, wait(200)');
    expect((await level()) / loud).toBeCloseTo(0.25, 1);
    await page.evaluate('voice.Pause(), wait(200)');
    expect(await level()).toBeLessThan(0.001);
    await page.evaluate('voice.time = 11.8, voice.Resume()');
    await page.waitForFunction('ends === 1');
    await page.evaluate(`window.voice = sound.Play(clip, { volume: 1, loop: false, ended: () => window.ends++ }),
        voice.time = 11.8, voice.Stop(), wait(500)`);
    expect(await page.evaluate('ends')).toBe(1);
});

test('voices that began together run on the same sample, also when one joins late', async () => {
    const levels = (await page.evaluate(`(async () => {
        const at = clock.Elapsed;
        const first = sound.Play(clip, { volume: 1, loop: false, at });
        await wait(300);
        const alone = hear().level;
        const opposite = sound.Play(clip, { volume: -1, loop: false, at });
        await wait(300);
        const both = hear().level;
        first.Stop();
        opposite.Stop();
        return { alone, both };
    })()`)) as { alone: number; both: number };
    expect(levels.alone).toBeGreaterThan(0.05);
    expect(levels.both).toBeLessThan(0.001);
});

test('where no worker starts, sounds are rendered all the same', async () => {
    const poor = await openPage('**/RenderWorker*');
    await poor.mouse.click(10, 10);
    await poor.evaluate(`prepare('sine 500 stay 20').then((clip) => sound.Play(clip, { volume: 1, loop: false }))`);
    await poor.waitForFunction('hear().hertz > 450');
});
