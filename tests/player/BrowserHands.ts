import type { Browser, BrowserContext, Page, PageScreenshotOptions } from 'playwright-core';
import type { Onlooker } from '../../src/browser/Onlooker';
import type { Point } from '../../src/engine/DisplayNode';
import type { MemoryStore } from '../../src/engine/headless/HeadlessHost';
import { Hang, OpenBrowser } from '../../tools/browser';
import { ServePage } from '../../tools/ServePage';
import type { Hands } from './Hands';
import { Player } from './Play';

declare global {
    const onlooker: Onlooker;
}

/** Plays in a real browser, with a real pointer. The game's clock is in the test's hand, or runs by itself. */
export class BrowserHands implements Hands {
    /** A busy machine takes its time to load and paint. */
    readonly Patience = 40;
    readonly errors: string[] = [];

    private constructor(
        private readonly _server: Awaited<ReturnType<typeof ServePage>>,
        private readonly _browser: Browser,
        readonly context: BrowserContext,
        readonly page: Page,
        private readonly _query: string,
        private readonly _isLive: boolean,
    ) {
        page.on('pageerror', (error) => this.errors.push(String(error.stack)));
        page.on('console', (line) => {
            if (line.text().includes('Content Security Policy')) this.errors.push(line.text());
        });
    }

    /**
     * `query`: what the page's address asks for, such as "&overlays". `isLive`: in real time, for what the browser
     * does by itself; `isShown`: in a window on this desktop; `prepare`: what the page finds there before its first
     * script. A small picture is painted fast.
     */
    static async Start({
        query = '',
        width = 560,
        height = 252,
        density = 1,
        isLive = false,
        isShown = false,
        prepare = async (_page: Page) => {},
    } = {}) {
        const server = await ServePage(process.env.PAGE ?? 'dist');
        const browser = await OpenBrowser(isShown);
        const context = await browser.newContext({ viewport: { width, height }, deviceScaleFactor: density });
        context.setDefaultTimeout(Hang);
        const hands = new BrowserHands(server, browser, context, await context.newPage(), query, isLive);
        await prepare(hands.page);
        await hands.Restart();
        return { hands, player: new Player(hands) };
    }

    /** What the page has loaded so far, compressed. */
    get Served() {
        return this._server.served;
    }

    /** Begins anew with a save of another run in the browser's store. */
    async Remember({ Texts }: MemoryStore) {
        await this.page.evaluate((saved) => {
            for (const [key, text] of Object.entries(saved)) localStorage.setItem(`evening/${key}`, text);
        }, Texts);
        await this.Restart();
    }

    async Pass(seconds: number) {
        if (this._isLive) await this.page.waitForTimeout(seconds * 1000);
        else await this.page.evaluate((time) => onlooker.Pass(time), seconds);
    }

    LookFor(part: string) {
        return this.page.evaluate((name) => onlooker.LookFor(name), part);
    }

    FirstInReach(parts: readonly string[]) {
        return this.page.evaluate((names) => onlooker.FirstInReach(names), parts);
    }

    IsSeen(part: string) {
        return this.page.evaluate((name) => onlooker.IsSeen(name), part);
    }

    ReadTexts(part?: string) {
        return this.page.evaluate((name) => onlooker.ReadTexts(name), part);
    }

    AskHint() {
        return this.page.evaluate(() => onlooker.AskHint());
    }

    Describe() {
        return this.page.evaluate(() => onlooker.Describe());
    }

    Buttons() {
        return this.page.evaluate(() => onlooker.ButtonsInReach());
    }

    async Down(at: Point) {
        await this.Move(at);
        await this.page.mouse.down();
    }

    async Move(at: Point) {
        const { x, y } = await this.page.evaluate((place) => onlooker.ToPage(place), at);
        await this.page.mouse.move(x, y);
    }

    async Up(at: Point) {
        await this.Move(at);
        await this.page.mouse.up();
    }

    /** A picture of the page, once the game has risen out of the dark: a busy machine takes its time for that. */
    async Photograph(wishes: PageScreenshotOptions = {}) {
        await this.page.waitForSelector('#dusk', { state: 'detached' });
        return this.page.screenshot(wishes);
    }

    async Type(text: string) {
        await this.page.keyboard.press('ControlOrMeta+A');
        await this.page.keyboard.insertText(text);
        await this.page.keyboard.press('Enter');
    }

    async Restart() {
        await this.page.goto(`${this._server.address}?play${this._isLive ? '' : '=held'}${this._query}`);
        await this.page.waitForFunction(() => 'onlooker' in window);
    }

    async Close() {
        await this._browser.close();
        this._server.Close();
    }
}
