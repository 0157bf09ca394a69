import { afterAll, beforeAll, expect, test } from 'vitest';
import { BrowserHands } from './player/BrowserHands';

let browser: Awaited<ReturnType<typeof BrowserHands.Start>>;
beforeAll(async () => {
    browser = await BrowserHands.Start({ width: 1120, height: 504, isLive: true });
    await signIn();
});
afterAll(() => browser?.player.Close());

/** The title is asleep while it signs the player in. */
async function signIn() {
    while (!(await browser.player.CanTap('StartBtn'))) await browser.player.Wait(0.2);
}

/** How many pixels of the start button have the colour of its words. */
async function countInk() {
    const { page } = browser.hands;
    const seen = await browser.hands.LookFor('StartBtn');
    if (!seen.at) throw new Error(seen.why);
    const { x, y } = await page.evaluate((at) => onlooker.ToPage(at), seen.at);
    const clip = { x: x - 40, y: y - 10, width: 80, height: 20 };
    const picture = (await page.screenshot({ clip })).toString('base64');
    return page.evaluate(async (png) => {
        const image = new Image();
        image.src = `data:image/png;base64,${png}`;
        await image.decode();
        const context = new OffscreenCanvas(image.width, image.height).getContext('2d');
        context?.drawImage(image, 0, 0);
        const { data = [] } = context?.getImageData(0, 0, image.width, image.height) ?? {};
        let count = 0;
        for (let i = 0; i < data.length; i += 4) {
            const far = [0x4a, 0x24, 0x38].some((tone, channel) => Math.abs(tone - (data[i + channel] ?? 0)) > 30);
            if (!far) count++;
        }
        return count;
    }, picture);
}

test('the title can be read in a window of any size', async () => {
    for (const width of [1400, 1320, 1010]) {
        await browser.hands.page.setViewportSize({ width, height: width / 2 });
        // The picture of before, stretched, could be read as well.
        await browser.player.Wait(1);
        await expect.poll(countInk, { message: `${width} pixels wide` }).toBeGreaterThan(100);
    }
});

const isTroubled = () => browser.hands.page.locator('#trouble').isVisible();

test('the picture comes back when the graphics card was lost, and the player is not left in the dark', async () => {
    const lost = await browser.hands.page.evaluateHandle(() =>
        document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context'),
    );
    await lost.evaluate((card) => card?.loseContext());
    expect(await isTroubled()).toBe(false);
    await browser.hands.page.getByText('画面没有回来').waitFor();
    await lost.evaluate((card) => card?.restoreContext());
    await expect.poll(countInk).toBeGreaterThan(100);
    expect(await isTroubled()).toBe(false);
});

test('a silent font costs the letters their shape, not the player the game', async () => {
    const { page } = browser.hands;
    await page.route(/fonts/, () => {});
    await page.goto(page.url(), { waitUntil: 'commit' });
    await page.waitForFunction(() => 'onlooker' in window);
    await browser.player.See('LoginView');
    await page.unroute(/fonts/);
});

test('a room that cannot be fetched is spoken of, and opens as soon as it can', async () => {
    const { page } = browser.hands;
    await signIn();
    await page.route(/code|Opening/, (route) => route.abort());
    await browser.player.Tap('StartBtn');
    await page.getByText('游戏会自己继续').waitFor();
    await page.unroute(/code|Opening/);
    await browser.player.See('OpeningViewNew');
    expect(await isTroubled()).toBe(false);
});

test('where not even the game itself arrives, the page says so, and can be loaded again', async () => {
    const { page } = browser.hands;
    await page.route('**/code/*.js', (route) => route.abort());
    await page.reload();
    await page.getByText('请重新载入').waitFor();
    await page.unroute('**/code/*.js');
    await page.getByRole('link').click();
    await page.waitForFunction(() => 'onlooker' in window);
    await browser.player.See('LoginView');
    expect(browser.hands.errors).toEqual([]);
});
