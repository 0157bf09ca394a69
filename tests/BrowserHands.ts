import type { Browser, BrowserContext, Page } from 'playwright-core';
import type { Onlooker } from '../src/browser/Onlooker';
import type { Point } from '../src/engine/DisplayNode';
import type { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { OpenBrowser } from '../tools/browser';
import { ServePage } from '../tools/ServePage';
import { type Hands, Player } from './Play';

declare global {
    const onlooker: Onlooker;
}

/** Plays in a real browser, with a real pointer and in real time. */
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
    ) {
        page.on('pageerror', (error) => this.errors.push(String(error.stack)));
    }

    /** `query`: what the page's address asks for, such as "&overlays". */
    static async Start({ query = '', width = 1120, height = 504, density = 1 } = {}) {
        const server = await ServePage(process.env.PAGE ?? 'dist');
        const browser = await OpenBrowser();
        const context = await browser.newContext({ viewport: { width, height }, deviceScaleFactor: density });
        const hands = new BrowserHands(server, browser, context, await context.newPage(), query);
        await hands.Restart();
        return { hands, player: new Player(hands) };
    }

    /** What the page has loaded so far, compressed. */
    get Served() {
        return this._server.served;
    }

    /** Lays a save of another run into the browser's store. */
    async Remember(store: MemoryStore) {
        const texts = store.Keys().map((key) => [`evening/${key}`, store.Get(key) ?? ''] as const);
        await this.page.evaluate((saved) => {
            for (const [key, text] of saved) localStorage.setItem(key, text);
        }, texts);
    }

    async Pass(seconds: number) {
        await this.page.waitForTimeout(seconds * 1000);
    }

    LookFor(part: string) {
        return this.page.evaluate((name) => onlooker.LookFor(name), part);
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

    async Type(text: string) {
        await this.page.keyboard.press('ControlOrMeta+A');
        await this.page.keyboard.insertText(text);
        await this.page.keyboard.press('Enter');
    }

    async Restart() {
        await this.page.goto(`${this._server.address}?play${this._query}`);
        await this.page.waitForFunction(() => 'onlooker' in window, undefined, { timeout: 60_000 });
    }

    async Close() {
        await this._browser.close();
        this._server.Close();
    }
}
